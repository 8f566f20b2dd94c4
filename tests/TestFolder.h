#pragma once

#include <stdlib.h>

#include <filesystem>
#include <stdexcept>

// An empty folder that goes at the end of its scope.
class TestFolder {
 public:
  TestFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "velmora-test-XXXXXX").string();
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
