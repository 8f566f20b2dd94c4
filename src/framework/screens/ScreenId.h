#pragma once

#include <string>

#include "engine/object/Object.h"

namespace velmora {

// A screen's class as a value. Tests false when it stands for no screen.
class ScreenType {
 public:
  ScreenType() = default;
  ScreenType(const std::type_info& type) : m_Type(&type) {}
  template <typename TScreen>
  static ScreenType Of() {
    ScreenType type(typeid(TScreen));
    type.m_Fits = [](const engine::Object& screen) {
      return dynamic_cast<const TScreen*>(&screen) != nullptr;
    };
    return type;
  }

  explicit operator bool() const { return m_Type != nullptr; }
  std::string Name() const { return m_Type ? engine::ClassName(*m_Type) : "none"; }

  // Whether the screen is of this class or a derived one.
  bool Fits(const engine::Object& screen) const {
    return m_Fits ? m_Fits(screen) : m_Type && typeid(screen) == *m_Type;
  }

  friend bool operator==(ScreenType a, ScreenType b) {
    return a.m_Type == b.m_Type || (a.m_Type && b.m_Type && *a.m_Type == *b.m_Type);
  }

 private:
  const std::type_info* m_Type = nullptr;
  bool (*m_Fits)(const engine::Object&) = nullptr;
};

// Names a screen for its holder: by its class, and by a key where several templates serve one
// class. Every screen class has one without key:
//
//   holder->Show(ShopScreen::ID);
//   holder->Show(FeatureStartScreen::ID.WithPrefabKey("Orchard"), freeSpins);
//
// TData is what the screen must be given to be shown.
template <typename TScreen, typename TData = void>
class ScreenId {
 public:
  const std::string& PrefabKey() const { return m_PrefabKey; }
  ScreenId WithPrefabKey(std::string key) const {
    ScreenId id;
    id.m_PrefabKey = std::move(key);
    return id;
  }
  operator ScreenType() const { return ScreenType::Of<TScreen>(); }
  bool operator==(const ScreenId&) const = default;

 private:
  std::string m_PrefabKey;
};

}  // namespace velmora
