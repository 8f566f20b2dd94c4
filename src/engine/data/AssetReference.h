#pragma once

#include "engine/data/AssetStore.h"

namespace engine {

enum class LoadStatus { None, Running, Success, Failure };

// Names an asset, a template or another thing that data finds by name, to be loaded when it is
// needed. A field of this type is the name as text.
//
//   std::shared_ptr<Template> popup = co_await m_Popup.Load<Template>();   // null: there is none
//   m_Popup.Release();                                                     // once for each Load
class AssetReference {
 public:
  AssetReference() = default;
  explicit AssetReference(std::string key) : m_Key(std::move(key)) {}
  // A copy names the same but has loaded nothing.
  AssetReference(const AssetReference& other) : m_Key(other.m_Key) {}
  AssetReference(AssetReference&&) noexcept = default;
  AssetReference& operator=(AssetReference other) noexcept;

  const std::string& Key() const { return m_Key; }
  bool HasKey() const { return !m_Key.empty(); }

  // All who ask share one load, and hold the result until each has called Release.
  template <typename T>
  Task<std::shared_ptr<T>> Load() {
    if (m_Users++ == 0) m_Load = Start<T>(m_Key);
    return ResultAs<T>(m_Load);
  }
  void Release();

  LoadStatus Status() const;
  std::shared_ptr<Object> Loaded() const;  // null before and after

  static std::optional<AssetReference> Parse(std::string_view key);
  const std::string& ToText() const { return m_Key; }

 private:
  template <typename T>
  static Task<std::shared_ptr<Object>> Start(std::string key) {
    if constexpr (requires { T::LoadByName(key); }) {
      co_return co_await T::LoadByName(key);
    } else if constexpr (FoundByName<T>) {
      co_return T::FindByName(key);
    } else {
      co_return co_await AssetStore::Main().LoadInBackground(key);
    }
  }
  template <typename T>
  static Task<std::shared_ptr<T>> ResultAs(Task<std::shared_ptr<Object>> load) {
    co_return std::dynamic_pointer_cast<T>(co_await load);
  }

  std::string m_Key;
  Task<std::shared_ptr<Object>> m_Load;
  int m_Users = 0;
};

}  // namespace engine
