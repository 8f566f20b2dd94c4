#include "platform/LocalDatabase.h"

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"

namespace velmora {

using engine::Task;
using engine::Variant;

namespace {

// The place that a path names: in a changeable tree it is made, in a constant one it may be null.
template <typename Tree>
Tree& At(Tree& root, std::string_view path) {
  Tree* place = &root;
  while (!path.empty()) {
    const size_t end = std::min(path.find('/'), path.size());
    place = &(*place)[path.substr(0, end)];
    path.remove_prefix(std::min(end + 1, path.size()));
  }
  return *place;
}

}  // namespace

LocalDatabase::LocalDatabase(std::filesystem::path file) : m_File(std::move(file)) {
  if (!std::filesystem::exists(m_File)) return;
  try {
    m_Root = engine::FromJson<Variant>(engine::ReadText(m_File), m_File.string());
  } catch (const std::exception& error) {
    engine::LogWarning("The local database starts anew. {}", error.what());
  }
}

Task<> LocalDatabase::Reach(Call call, std::string path) {
  const int purges = m_Purges;
  if (onCall) co_await onCall(call, path);
  if (call != Call::Read && purges != m_Purges) throw std::runtime_error("The write was purged");
}

Task<Variant> LocalDatabase::Read(std::string path) {
  co_await Reach(Call::Read, path);
  co_return At(std::as_const(m_Root), path);
}

Task<> LocalDatabase::Update(std::string path, Variant::Map children) {
  co_await Reach(Call::Update, path);
  Variant& place = At(m_Root, path);
  for (auto& [key, value] : children) {
    if (value.IsNull()) {
      place.Erase(key);
    } else {
      place[key] = std::move(value);
    }
  }
  Save();
  if (onCall) co_await onCall(Call::Updated, path);
}

Task<> LocalDatabase::Replace(std::string path, Variant value) {
  co_await Reach(Call::Replace, path);
  At(m_Root, path) = std::move(value);
  Save();
}

void LocalDatabase::Save() const {
  engine::WriteFile(m_File, engine::ToJson(m_Root), engine::Survives::EndOfProgram);
}

PlatformService<IRealtimeDatabase>& RealtimeDatabase() {
  static PlatformService<IRealtimeDatabase> service(
      engine::Make<LocalDatabase>(engine::DataFolder() / "Platform/Database.json"));
  return service;
}

}  // namespace velmora
