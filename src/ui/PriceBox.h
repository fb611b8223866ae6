#pragma once

#include <string>

#include "engine/display/Sprite.h"
#include "resources/MyMovieCreator.h"

namespace engine {
class Image;
class TextField;
}  // namespace engine

namespace tarso {

/// A small box with what something costs. It is placed by its top left corner.
class PriceBox : public engine::Sprite {
 public:
  PriceBox(std::string priceString, MyMovieCreator movieCreator)
      : priceString_(std::move(priceString)), movieCreator_(std::move(movieCreator)) {}

  /// Of the box alone: a long text makes it wider, an icon beside it does not.
  virtual double getWidth() const;
  static constexpr double getHeight() { return HEIGHT; }

 protected:
  static constexpr double HEIGHT = 30;

  void init() override;
  virtual void drawBg();
  virtual void drawContent();

  /// Before there is a box to measure.
  virtual double getDefaultWidth() const;
  virtual std::shared_ptr<engine::Image> getBgBox() const;
  virtual engine::Colour getTextColour() const;
  /// Stands before the text; empty: none.
  virtual std::string getIconName() const { return {}; }
  virtual double getIconGap() const { return 4; }
  virtual void makeRoomFor(engine::TextField& text);

  const MyMovieCreator& movieCreator() const { return movieCreator_; }
  const std::string& priceString() const { return priceString_; }

 private:
  const std::string priceString_;
  const MyMovieCreator movieCreator_;
  std::shared_ptr<engine::Image> box_;
};

/// Coins.
class PriceBoxCoin : public PriceBox {
 public:
  using PriceBox::PriceBox;

 protected:
  std::shared_ptr<engine::Image> getBgBox() const override;
  engine::Colour getTextColour() const override;
  std::string getIconName() const override { return "CoinOutline"; }
  /// The coin leaves room for three figures.
  double getDefaultWidth() const override;
};

/// The jigsaw edition's, a little narrower.
class PriceBox_MQ : public PriceBox {
 public:
  using PriceBox::PriceBox;

 protected:
  double getDefaultWidth() const override;
};

/// The player's level that opens something.
class PriceBoxLevel : public PriceBox_MQ {
 public:
  PriceBoxLevel(int requiredLevel, MyMovieCreator movieCreator);

  double getWidth() const override { return getDefaultWidth(); }

 protected:
  void drawBg() override;
  double getDefaultWidth() const override;
  std::string getIconName() const override { return "IconLock2"; }
  void makeRoomFor(engine::TextField& text) override;
};

}  // namespace tarso
