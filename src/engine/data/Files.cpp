#include "engine/data/Files.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <cstdlib>
#include <cstring>

#include "engine/data/LostFolder.h"
#include "engine/log/Log.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

constexpr std::string_view kUnfinished = ".unfinished";

[[noreturn]] void Fail(const char* what, const fs::path& file) {
  const std::string reason = std::strerror(errno);
  throw FileError(fmt::format("Can't {} {}: {}", what, file.string(), reason));
}

class OpenFile {
 public:
  OpenFile(const fs::path& file, int flags)
      : m_File(::open(file.c_str(), flags | O_CLOEXEC, 0666)) {}
  ~OpenFile() { Close(); }
  OpenFile(const OpenFile&) = delete;
  operator int() const { return m_File; }

  bool Close() { return m_File < 0 || ::close(std::exchange(m_File, -1)) == 0; }

 private:
  int m_File;
};

bool WriteAll(OpenFile& file, std::string_view content, Survives survives) {
  while (!content.empty()) {
    const ssize_t count = ::write(file, content.data(), content.size());
    if (count < 0 && errno != EINTR) return false;
    if (count > 0) content.remove_prefix(count);
  }
  return (survives == Survives::EndOfProgram || ::fsync(file) == 0) && file.Close();
}

bool Replace(const fs::path& file, const fs::path& by, Survives survives) {
#ifdef RENAME_EXCHANGE
  // Some file systems write the new file to the disk before it may take the place of another: that
  // costs frames. Two files may change places at once.
  const auto exchange = [&] {
    return ::renameat2(AT_FDCWD, by.c_str(), AT_FDCWD, file.c_str(), RENAME_EXCHANGE) == 0;
  };
  if (survives == Survives::EndOfProgram && exchange()) {
    if (::unlink(by.c_str()) == 0) return true;
    exchange();  // it was a folder
    return false;
  }
#endif
  return ::rename(by.c_str(), file.c_str()) == 0;
}

// Only then a power cut can't bring the old file back. Not every file system offers it.
void SyncFolderOf(const fs::path& file) {
  const fs::path folder = file.parent_path();
  const OpenFile open(folder.empty() ? "." : folder, O_RDONLY | O_DIRECTORY);
  if (open >= 0) ::fsync(open);
}

fs::path UserDataFolder() {
  const char* data = std::getenv("XDG_DATA_HOME");
  if (data && *data == '/') return data;
  const char* home = std::getenv("HOME");
  return home && *home ? fs::path(home) / ".local/share" : fs::temp_directory_path();
}

bool s_IsDataFolderLost = false;

fs::path& DataFolderSetting() {
  static fs::path folder = UserDataFolder() / "velmora-slots";
  return folder;
}

}  // namespace

std::string ReadFile(const fs::path& path) {
  OpenFile file(path, O_RDONLY);
  struct stat info;
  if (file < 0 || ::fstat(file, &info) != 0) Fail("read", path);
  std::string content(info.st_size + 1, '\0');  // one more, to see the end
  size_t size = 0;
  while (true) {
    if (size == content.size()) content.resize(size + 4096);
    const ssize_t count = ::read(file, content.data() + size, content.size() - size);
    if (count == 0) break;
    if (count < 0 && errno != EINTR) Fail("read", path);
    if (count > 0) size += count;
  }
  content.resize(size);
  return content;
}

std::string ReadText(const fs::path& path) {
  std::string text = ReadFile(path);
  if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
  return text;
}

void WriteFile(const fs::path& path, std::string_view content, Survives survives) {
  std::error_code ignored;  // opening the file gives the reason
  if (path.has_parent_path()) fs::create_directories(path.parent_path(), ignored);
  const fs::path unfinished = path.string() + std::string(kUnfinished);
  OpenFile file(unfinished, O_WRONLY | O_CREAT | O_TRUNC);
  if (file < 0) Fail("write", path);
  if (!WriteAll(file, content, survives) || !Replace(path, unfinished, survives)) {
    const int reason = errno;
    ::unlink(unfinished.c_str());
    errno = reason;
    Fail("write", path);
  }
  if (survives == Survives::PowerCut) SyncFolderOf(path);
}

std::vector<fs::path> ListFiles(const fs::path& folder) {
  std::vector<fs::path> files;
  std::error_code error;
  for (fs::directory_iterator entry(folder, error), end; !error && entry != end;
       entry.increment(error)) {
    if (entry->is_regular_file() && entry->path().extension() != kUnfinished) {
      files.push_back(entry->path());
    }
  }
  if (error && error != std::errc::no_such_file_or_directory) {
    throw FileError(fmt::format("Can't list {}: {}", folder.string(), error.message()));
  }
  std::ranges::sort(files);
  return files;
}

const fs::path& DataFolder() { return DataFolderSetting(); }

void SetDataFolder(const fs::path& folder) {
  DataFolderSetting() = fs::absolute(folder);
  s_IsDataFolderLost = false;
}

bool IsDataFolderLost() { return s_IsDataFolderLost; }

const fs::path& EnterDataFolder() {
  fs::path& folder = DataFolderSetting();
  std::error_code error;
  fs::create_directories(folder, error);
  // What lies in it can only be asked for by who may enter it.
  if (fs::is_directory(folder / ".", error)) return folder;
  std::string other = fs::temp_directory_path() / "velmora-slots-XXXXXX";
  if (!::mkdtemp(other.data())) Fail("make", other);
  LogError("Can't enter {}: {}. This run begins anew and keeps nothing", folder.string(),
           error.message());
  s_IsDataFolderLost = true;
  return folder = other;
}

const fs::path& GameFolder() {
  // The program lies in build/KIND.
  static const fs::path folder =
      fs::read_symlink("/proc/self/exe").parent_path().parent_path().parent_path();
  return folder;
}

}  // namespace engine
