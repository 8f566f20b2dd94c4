#pragma once

#include <any>
#include <memory>
#include <stdexcept>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/object/Ref.h"
#include "framework/services/ServiceType.h"

namespace velmora {

// What the jobs of one run hand to later jobs: one value for each type, found under exactly the
// type it was written as.
//
//   channel->Write(SettingOverrides{...});
//   if (const SettingOverrides* overrides = channel->TryRead<SettingOverrides>()) ...
class RuntimeDataChannel final : public engine::Object {
 public:
  template <typename T>
  void Write(T value) {
    m_Data[typeid(T)] = std::move(value);
  }
  // Null when nobody has written one.
  template <typename T>
  const T* TryRead() const {
    const auto found = m_Data.find(typeid(T));
    return found == m_Data.end() ? nullptr : std::any_cast<T>(&found->second);
  }
  template <typename T>
  const T& Read() const {
    if (const T* value = TryRead<T>()) return *value;
    throw std::out_of_range("No job has written a " + engine::ClassName<T>());
  }

 private:
  std::unordered_map<std::type_index, std::any> m_Data;
};

// Typed parameters that a scene and its services get when they are activated.
class ITypeLocator {
 public:
  virtual ~ITypeLocator() = default;
  virtual void* Find(const ServiceType& type, engine::Object*& object) = 0;

  template <typename T>
  engine::Ref<T> Get() {
    engine::Object* object = nullptr;
    void* found = Find(ServiceType::Of<T>(), object);
    return found ? engine::Ref<T>(static_cast<T*>(found), *object) : engine::Ref<T>();
  }
};

// Holds the parameters of one scene change, found by class or interface; the first that fits.
class RuntimeDataDelivery final : public engine::Object, public ITypeLocator {
 public:
  void Register(std::shared_ptr<engine::Object> dataObject) {
    if (dataObject) m_Data.push_back(std::move(dataObject));
  }
  void* Find(const ServiceType& type, engine::Object*& object) override;

 private:
  std::vector<std::shared_ptr<engine::Object>> m_Data;
};

}  // namespace velmora
