#include "engine/object/Object.h"

#include <cxxabi.h>

#include <cstdlib>
#include <stdexcept>

namespace engine {
namespace {

Object* g_FirstObject = nullptr;
int g_ObjectCount = 0;

}  // namespace

Object::Object() : m_Next(g_FirstObject) {
  if (m_Next) m_Next->m_Previous = this;
  g_FirstObject = this;
  ++g_ObjectCount;
}

Object::~Object() {
  (m_Previous ? m_Previous->m_Next : g_FirstObject) = m_Next;
  if (m_Next) m_Next->m_Previous = m_Previous;
  --g_ObjectCount;
}

void Object::Destroy() {
  if (m_Destroyed) return;
  m_Destroyed = true;
  OnDestroyed();
  m_Token.reset();
}

std::weak_ptr<void> Object::LifeToken() const {
  if (!m_Token && !m_Destroyed) m_Token = std::make_shared<char>();
  return m_Token;
}

std::weak_ptr<void> LifeTokenOf(const Object* object, const std::type_info& type) {
  if (!object) throw std::logic_error(ClassName(type) + " is no Object: nobody can refer to it");
  return object->LifeToken();
}

std::string ClassName(const std::type_info& type) {
  int status = 0;
  std::unique_ptr<char, decltype(&std::free)> demangled(
      abi::__cxa_demangle(type.name(), nullptr, nullptr, &status), &std::free);
  std::string name = status == 0 ? demangled.get() : type.name();
  // Drop every qualifier, those of template arguments too: "Box<Coin>".
  std::string result;
  for (size_t i = 0; i < name.size(); ++i) {
    if (name.compare(i, 21, "(anonymous namespace)") == 0) {
      i += 20;
    } else if (name.compare(i, 2, "::") == 0) {
      size_t start = result.find_last_of("<, (*&");
      result.erase(start == std::string::npos ? 0 : start + 1);
      ++i;
    } else {
      result += name[i];
    }
  }
  return result;
}

std::map<std::string, int> LivingObjects() {
  std::map<std::string, int> counts;
  for (const Object* object = g_FirstObject; object; object = object->m_Next) {
    ++counts[ClassName(*object)];
  }
  return counts;
}

int LivingObjectCount() { return g_ObjectCount; }

}  // namespace engine
