#include "slots/outcome/SlotComponentLocator.h"

#include "framework/random/ListExtensions.h"

namespace velmora {

void SlotComponentLocator::RegisterComponent(std::shared_ptr<ISlotComponent> component,
                                             const SlotComponentSettingsID& settingsId) {
  if (!settingsId.GetID().IsEmpty() &&
      !m_ComponentsBySettings.emplace(settingsId.GetID(), component.get()).second) {
    throw std::invalid_argument("two components of a slot have the settings " +
                                settingsId.ToText());
  }
  if (!Contains(m_Components, component)) m_Components.push_back(std::move(component));
}

void SlotComponentLocator::LocateComponentDependencies() {
  for (const auto& component : m_Components) {
    auto* locator = dynamic_cast<ISlotComponentLocator*>(component.get());
    if (locator) locator->LocateComponents(*this);
  }
}

}  // namespace velmora
