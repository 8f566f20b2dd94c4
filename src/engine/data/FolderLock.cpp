#include "engine/data/FolderLock.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

#include "engine/data/Files.h"

namespace engine {

FolderLock::FolderLock(const std::filesystem::path& folder) {
  std::error_code ignored;
  std::filesystem::create_directories(folder, ignored);
  m_Folder = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  if (m_Folder >= 0 && ::flock(m_Folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
    ::close(m_Folder);
    throw FileError(
        fmt::format("The game is running already with the data in {}", folder.string()));
  }
}

FolderLock::~FolderLock() {
  if (m_Folder >= 0) ::close(m_Folder);
}

}  // namespace engine
