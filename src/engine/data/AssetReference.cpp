#include "engine/data/AssetReference.h"

namespace engine {

AssetReference& AssetReference::operator=(AssetReference other) noexcept {
  m_Key = std::move(other.m_Key);
  m_Load = std::move(other.m_Load);
  m_Users = other.m_Users;
  return *this;
}

void AssetReference::Release() {
  if (m_Users > 0 && --m_Users == 0) m_Load = {};
}

LoadStatus AssetReference::Status() const {
  if (m_Users == 0) return LoadStatus::None;
  if (!m_Load.IsFinished()) return LoadStatus::Running;
  return Loaded() ? LoadStatus::Success : LoadStatus::Failure;
}

std::shared_ptr<Object> AssetReference::Loaded() const {
  if (m_Users == 0 || !m_Load.IsFinished() || m_Load.HasFailed()) return nullptr;
  const auto shared = m_Load;  // a task's only holder would take the value out of it
  return shared.Result();
}

std::optional<AssetReference> AssetReference::Parse(std::string_view key) {
  return AssetReference(std::string(key));
}

}  // namespace engine
