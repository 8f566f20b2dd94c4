#pragma once

#include <stdlib.h>
#include <unistd.h>

#include <filesystem>
#include <stdexcept>

// An empty folder that goes at the end of its scope.
class TestFolder {
 public:
  TestFolder() {
    // In memory where there is such a place: waiting for a disk proves nothing.
    const std::filesystem::path memory = "/dev/shm";
    const bool hasMemory = ::access(memory.c_str(), W_OK) == 0;
    const auto parent = hasMemory ? memory : std::filesystem::temp_directory_path();
    std::string name = (parent / "velmora-test-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("Can't make a folder for tests");
    m_Path = name;
  }
  ~TestFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(m_Path, ignored);
  }
  TestFolder(const TestFolder&) = delete;

  const std::filesystem::path& Path() const { return m_Path; }
  std::filesystem::path operator/(const char* name) const { return m_Path / name; }

 private:
  std::filesystem::path m_Path;
};
