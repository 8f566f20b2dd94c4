#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

// Whole files, and the folders that the game knows. std::filesystem does the rest: creating,
// deleting, asking.
namespace engine {

// Names the file and the reason: "Can't read /home/a/shop.json: Permission denied".
class FileError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

std::string ReadFile(const std::filesystem::path& file);
// The same without the mark that some editors put in front of a text.
std::string ReadText(const std::filesystem::path& file);

// What a written file survives. To be safe from a power cut it must wait for the disk, some
// milliseconds; otherwise that happens later, and until then a power cut may leave an empty file.
enum class Survives { PowerCut, EndOfProgram };

// Replaces the whole file or, when that fails, none of it; a reader never meets half a file. Makes
// its folder.
void WriteFile(const std::filesystem::path& file, std::string_view content,
               Survives survives = Survives::PowerCut);

// The files right in a folder, by name; none when there is no such folder.
std::vector<std::filesystem::path> ListFiles(const std::filesystem::path& folder);

// Where the player's data lives; by default below the user's own data folder. The program sets it
// once, before anything asks.
const std::filesystem::path& DataFolder();
void SetDataFolder(const std::filesystem::path& folder);
// Makes it if need be. If it can't be entered, which is logged, a new one takes its place until the
// program ends.
const std::filesystem::path& EnterDataFolder();

// The folder that the game came in, with `content` and `build` in it.
const std::filesystem::path& GameFolder();

}  // namespace engine
