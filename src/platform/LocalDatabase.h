#pragma once

#include <filesystem>
#include <functional>

#include "engine/object/Object.h"
#include "platform/IRealtimeDatabase.h"

namespace velmora {

// A realtime database that is a JSON file.
class LocalDatabase final : public engine::Object, public IRealtimeDatabase {
 public:
  explicit LocalDatabase(std::filesystem::path file);

  engine::Task<engine::Variant> Read(std::string path) override;
  engine::Task<> Update(std::string path, engine::Variant::Map children) override;
  engine::Task<> Replace(std::string path, engine::Variant value) override;
  void PurgeOutstandingWrites() override { ++m_Purges; }

  // Each call waits for the task that this gives, and fails with it: so tests make the database
  // slow, broken or silent. An update asks again when it has arrived, before it answers.
  enum class Call { Read, Update, Updated, Replace };
  std::function<engine::Task<>(Call call, const std::string& path)> onCall;

 private:
  engine::Task<> Reach(Call call, std::string path);
  void Save() const;

  std::filesystem::path m_File;
  engine::Variant m_Root;
  int m_Purges = 0;
};

}  // namespace velmora
