#pragma once

#include "engine/data/Fields.h"

namespace velmora {

// The stored weight from which every weighted entry of settings derives.
struct BaseWeightItem {
  float m_Weight = 1;

  float Weight() const { return m_Weight; }
  void DescribeTo(engine::Fields& fields) { fields.Add("m_Weight", m_Weight); }
};

}  // namespace velmora
