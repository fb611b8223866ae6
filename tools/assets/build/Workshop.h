#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

namespace assets {

/// Something that is made in one piece: its files, and everything that decides what is in them.
struct Product {
  std::vector<std::string> files;              // in the build folder
  std::vector<std::filesystem::path> sources;  // files it reads
  std::string settings;                        // all else that it depends on
  /// The contents of `files`, in their order. Called on any thread.
  std::function<std::vector<std::string>()> make;
};

/// Makes products on all cores, and of those made before only what has changed. It remembers what
/// it made in a file of the build folder, and removes the files of products that are gone.
class Workshop {
 public:
  /// `program` is the running program: another one may make other products.
  Workshop(std::filesystem::path buildFolder, std::string memory,
           const std::filesystem::path& program);

  void add(Product product) { products_.push_back(std::move(product)); }

  /// Makes everything it can, then throws std::runtime_error if something failed. Gives the number
  /// of products made.
  int run();

  /// The files below a folder, with that ending, that no product reads.
  std::vector<std::filesystem::path> unusedSources(const std::filesystem::path& folder,
                                                   const std::string& extension) const;

 private:
  std::string fingerprint(const Product& product);
  std::string sourcePrint(const std::filesystem::path& source);  // of its content

  std::filesystem::path folder_;
  std::filesystem::path memory_;
  std::string program_;
  std::vector<Product> products_;
  std::mutex guard_;
  std::map<std::filesystem::path, std::string> sourcePrints_;  // sources that products share
};

}  // namespace assets
