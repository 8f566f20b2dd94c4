#pragma once

#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <typeinfo>

namespace engine {

// The one root of everything with identity: services, settings, data modules, scene objects and
// components. Derive from it once, never virtually; interfaces do not derive from it. Make objects
// with Make<T>(): what waits or hands out the object itself belongs into OnCreated, not into the
// constructor.
//
// std::shared_ptr owns, and only downwards; everybody else holds a Ref<T>.
class Object : public std::enable_shared_from_this<Object> {
 public:
  Object();
  virtual ~Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  // Ends the object although somebody may still hold it: every Ref to it tests false from now on
  // and its signal connections end. Called again, it does nothing.
  void Destroy();
  bool IsDestroyed() const { return m_Destroyed; }

  // Dies with the object; made when first asked for. Ref and Signal test it.
  std::weak_ptr<void> LifeToken() const;

 protected:
  virtual void OnCreated() {}
  virtual void OnDestroyed() {}

 private:
  template <typename T, typename... Args>
  friend std::shared_ptr<T> Make(Args&&... args);

  mutable std::shared_ptr<void> m_Token;
  bool m_Destroyed = false;
  Object* m_Previous = nullptr;
  Object* m_Next = nullptr;

  friend std::map<std::string, int> LivingObjects();
};

template <typename T, typename... Args>
std::shared_ptr<T> Make(Args&&... args) {
  static_assert(std::is_convertible_v<T*, Object*>,
                "an Object must derive from Object exactly once");
  auto object = std::make_shared<T>(std::forward<Args>(args)...);
  static_cast<Object&>(*object).OnCreated();
  return object;
}

// Throws when `object` is null: something of class `type` is no Object.
std::weak_ptr<void> LifeTokenOf(const Object* object, const std::type_info& type);

// The life token of an object, also through an interface of it.
template <typename T>
std::weak_ptr<void> LifeTokenOf(const T& target) {
  if constexpr (std::is_base_of_v<Object, T>) {
    return target.LifeToken();
  } else {
    return LifeTokenOf(dynamic_cast<const Object*>(&target), typeid(target));
  }
}

// The class name without its namespace, for texts: "Shop".
std::string ClassName(const std::type_info& type);
template <typename T>
std::string ClassName(const T& object) {
  return ClassName(typeid(object));
}
template <typename T>
std::string ClassName() {
  return ClassName(typeid(T));
}

// How many objects of each class are alive: tests compare it before and after a scene.
std::map<std::string, int> LivingObjects();
// All of them together; costs nothing.
int LivingObjectCount();

}  // namespace engine
