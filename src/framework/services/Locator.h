#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Ref.h"
#include "framework/services/ServiceType.h"

namespace velmora {

// An object as the type it was asked for.
struct FoundService {
  engine::Object* object = nullptr;
  void* service = nullptr;

  template <typename T>
  engine::Ref<T> As() const {
    return object ? engine::Ref<T>(static_cast<T*>(service), *object) : engine::Ref<T>();
  }
};

// The services of a scope, found by class or interface. What a scope does not have it asks of the
// scope around it; nothing found is no error, so test the result:
//
//   if (const auto ads = context->Services().Get<IAdsService>()) ads->ShowBanner();
class ILocator {
 public:
  virtual ~ILocator() = default;

  // Makes an object findable and keeps it alive. It gets no lifecycle: see IDependencyManager.
  virtual void RegisterObject(std::shared_ptr<engine::Object> dependency, std::string name) = 0;
  // The first registered in the nearest scope that has one; with a name, the first of that name.
  virtual FoundService Find(const ServiceType& type) = 0;
  virtual FoundService Find(const ServiceType& type, std::string_view name) = 0;
  // All of this scope in order of registration, then those of the scopes around it.
  virtual void FindAll(const ServiceType& type, std::vector<FoundService>& found) = 0;

  void Register(std::shared_ptr<engine::Object> dependency, std::string name = {}) {
    RegisterObject(std::move(dependency), std::move(name));
  }
  template <typename T>
  bool Has() {
    return Find(ServiceType::Of<T>()).object != nullptr;
  }
  template <typename T>
  engine::Ref<T> Get() {
    return Find(ServiceType::Of<T>()).template As<T>();
  }
  template <typename T>
  engine::Ref<T> Get(std::string_view name) {
    return Find(ServiceType::Of<T>(), name).template As<T>();
  }
  template <typename T>
  std::vector<engine::Ref<T>> GetAll() {
    std::vector<FoundService> found;
    FindAll(ServiceType::Of<T>(), found);
    std::vector<engine::Ref<T>> services;
    for (const FoundService& service : found) services.push_back(service.As<T>());
    return services;
  }
};

// The locator of one scope. Answers are remembered under the type's number until something is
// registered: a look-up then costs an index and a comparison.
class DependencyLocator : public engine::Object, public ILocator {
 public:
  explicit DependencyLocator(engine::Ref<ILocator> parent) : m_Parent(std::move(parent)) {}

  void RegisterObject(std::shared_ptr<engine::Object> dependency, std::string name) override;
  FoundService Find(const ServiceType& type) override;
  FoundService Find(const ServiceType& type, std::string_view name) override;
  void FindAll(const ServiceType& type, std::vector<FoundService>& found) override;

  // Forgets everything, the scope around this one too.
  void ClearLocator();

 private:
  struct Entry {
    std::shared_ptr<engine::Object> object;
    std::string name;
  };
  struct Answer {
    bool isKnown = false;
    std::vector<FoundService> services;
  };
  const std::vector<FoundService>& Own(const ServiceType& type);

  engine::Ref<ILocator> m_Parent;
  std::vector<Entry> m_Entries;
  std::vector<Answer> m_Answers;
};

}  // namespace velmora
