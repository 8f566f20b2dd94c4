/*
 * Searches the registered objects in order and reports both the cast pointer and the object that
 * it belongs to.
 */
#include "framework/jobs/RuntimeData.h"

namespace velmora {

void* RuntimeDataDelivery::Find(const ServiceType& type, engine::Object*& object) {
  for (const auto& data : m_Data) {
    if (void* found = type.Cast(*data)) {
      object = data.get();
      return found;
    }
  }
  return nullptr;
}

}  // namespace velmora
