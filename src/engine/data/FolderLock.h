#pragma once

#include <filesystem>

namespace engine {

// Keeps a folder for this program as long as it lives. Two that write the same files would undo
// each other's work.
class FolderLock {
 public:
  // Throws FileError when another program has it. Makes the folder; one that can't be had at all is
  // no obstacle, as nobody can write there.
  explicit FolderLock(const std::filesystem::path& folder);
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;

 private:
  int m_Folder;
};

}  // namespace engine
