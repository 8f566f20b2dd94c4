#include "slots/outcome/prototypes/SequenceEnumerator.h"

namespace velmora {

void SequenceEnumerator::Reset() {
  m_Index = -1;
  m_Offset = m_Random.Range(0, m_Length);
  m_Direction = m_Random.Value() < 0.5f ? 1 : -1;
}

bool SequenceEnumerator::MoveNext() {
  if (++m_Index >= m_Length) return false;
  m_Current = (m_Offset + m_Index * m_Direction + m_Length) % m_Length;
  return true;
}

}  // namespace velmora
