#pragma once

#include <unordered_map>

#include "slots/outcome/SlotComponentSettings.h"

namespace velmora {

// Owns the components of one slot and finds each by the settings that made it.
class SlotComponentLocator final : public engine::Object {
 public:
  // Throws std::invalid_argument when the settings have made one already.
  void RegisterComponent(std::shared_ptr<ISlotComponent> component,
                         const SlotComponentSettingsID& settingsId);

  // Null when nothing is registered there. Throws std::bad_cast when it is something else.
  template <typename T>
  engine::Ref<T> GetComponent(const SlotComponentSettingsID& settingsId) const {
    const auto found = m_ComponentsBySettings.find(settingsId.GetID());
    if (found == m_ComponentsBySettings.end()) return nullptr;
    return engine::Ref<T>(dynamic_cast<T&>(*found->second));
  }

  // The component that a field of another one's settings names. Refuses them when there is none, or
  // none of that type.
  template <typename T>
  engine::Ref<T> Require(const SlotComponentSettingsID& settingsId,
                         const SlotPartSettings& from, std::string_view field) const {
    const auto found = m_ComponentsBySettings.find(settingsId.GetID());
    const bool isThere = found != m_ComponentsBySettings.end();
    if (T* component = isThere ? dynamic_cast<T*>(found->second) : nullptr) {
      return engine::Ref<T>(*component);
    }
    from.Refuse(field, fmt::format("names no {} of the slot", engine::ClassName<T>()));
  }

  // Every component once, in order of registration.
  const std::vector<std::shared_ptr<ISlotComponent>>& SlotComponents() const {
    return m_Components;
  }

  // Lets the components that need partners look for them.
  void LocateComponentDependencies();

 private:
  std::vector<std::shared_ptr<ISlotComponent>> m_Components;
  std::unordered_map<engine::Guid, ISlotComponent*> m_ComponentsBySettings;
};

}  // namespace velmora
