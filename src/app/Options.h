#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace velmora {

// What the player or a developer says on the command line.
struct Options {
  static const char* const kHelp;

  int width = 1920, height = 1080;
  bool fullScreen = false;
  bool isOffline = false;
  bool showsStatistics = false;
  std::string scene = "first";
  std::filesystem::path dataFolder;
  std::filesystem::path stepsFile;
  std::filesystem::path soundFile;
  bool wantsHelp = false;

  // Throws std::invalid_argument with a sentence for the user.
  static Options Parse(const std::vector<std::string>& arguments);
};

}  // namespace velmora
