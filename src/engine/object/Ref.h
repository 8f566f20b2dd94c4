#pragma once

#include <stdexcept>

#include "engine/object/Object.h"

namespace engine {

// Use of an object after its end: a fault of the program, not of its data.
class DestroyedError : public std::logic_error {
 public:
  using std::logic_error::logic_error;
};

// Points to an object, or to an interface of one, without keeping it alive. Tests false once the
// object was destroyed; using it then throws DestroyedError with the class name. Main thread only.
template <typename T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : m_Target(target) {
    if (target) m_Token = LifeTokenOf(*target);
  }
  Ref(T& target) : Ref(&target) {}
  // For who knows the object behind an interface already.
  Ref(T* target, const Object& object) : m_Target(target), m_Token(object.LifeToken()) {}
  template <typename U>
  requires std::is_convertible_v<U*, T*> Ref(const std::shared_ptr<U>& target)
      : Ref(static_cast<T*>(target.get())) {}
  template <typename U>
  requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
      : Ref(static_cast<T*>(other.Get())) {}

  explicit operator bool() const { return m_Target && !m_Token.expired(); }

  // Null when there is nothing or it was destroyed.
  T* Get() const { return *this ? m_Target : nullptr; }
  T& operator*() const { return Checked(); }
  T* operator->() const { return &Checked(); }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

 private:
  T& Checked() const {
    if (!*this) {
      throw DestroyedError((m_Target ? "Use of a destroyed " : "Use of an empty Ref to ") +
                           ClassName<T>());
    }
    return *m_Target;
  }

  T* m_Target = nullptr;
  std::weak_ptr<void> m_Token;
};

}  // namespace engine
