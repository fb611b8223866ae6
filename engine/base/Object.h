#pragma once

#include <memory>
#include <utility>

namespace engine {

/// Base of everything that is called back later or is built in steps that subclasses fill in.
///
/// Objects are made with make<T>(...) alone: the constructor only stores what it is given, then
/// init() builds, so that overridable steps reach the subclass. A subclass that overrides init()
/// calls its base's init() first. Parents own their children; nothing owns upwards.
class Object : public std::enable_shared_from_this<Object> {
 public:
  virtual ~Object() = default;
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  /// Nothing calls a destroyed object back, however long its memory stays: it needs no taking off
  /// signals, clocks and timers.
  bool isDestroyed() const { return destroyed_; }

 protected:
  Object() = default;
  virtual void init() {}

  /// For classes that end before their memory goes: the last step of their destroy().
  void markDestroyed() { destroyed_ = true; }

 private:
  friend struct ObjectMaker;
  bool destroyed_ = false;
};

/// The two phases of make() apart, for what must be known to others before it builds (see
/// Services).
struct ObjectMaker {
  template <class T, class... Arguments>
  static std::shared_ptr<T> construct(Arguments&&... arguments) {
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
  }
  static void build(Object& object) { object.init(); }
};

template <class T, class... Arguments>
std::shared_ptr<T> make(Arguments&&... arguments) {
  auto object = ObjectMaker::construct<T>(std::forward<Arguments>(arguments)...);
  ObjectMaker::build(*object);
  return object;
}

/// Another owner of an object that was made with make(); not to be used in a constructor.
template <class T>
std::shared_ptr<T> share(T* object) {
  return std::static_pointer_cast<T>(object->shared_from_this());
}

}  // namespace engine
