#pragma once

#include "framework/random/IRandom.h"

namespace velmora {

// The positions 0 to length - 1, each once: from a random start on, forwards or backwards, around
// the end. Reset begins anew.
//
//   for (rows.Reset(); rows.MoveNext();) Fill(rows.Current());
class SequenceEnumerator {
 public:
  SequenceEnumerator(int length, IRandom& random) : m_Length(length), m_Random(random) {}

  void Reset();
  bool MoveNext();
  int Current() const { return m_Current; }

 private:
  int m_Length;
  IRandom& m_Random;
  int m_Index = -1;
  int m_Offset = 0;
  int m_Direction = 1;
  int m_Current = 0;
};

}  // namespace velmora
