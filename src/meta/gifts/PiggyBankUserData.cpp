#include "meta/gifts/PiggyBankUserData.h"

namespace velmora {

ENGINE_DESCRIBE(PiggyBankUserData) {
  fields.Add("m_PiggyBankCoins", m_PiggyBankCoins);
  fields.Add("m_PiggyBankMaxCoins", m_PiggyBankMaxCoins);
  fields.Add("m_Size", m_Size);
  fields.Add("m_SizeSince", m_SizeSince);
  fields.Add("m_WasShownFull", m_WasShownFull);
  fields.Add("m_BrokenCount", m_BrokenCount);
  fields.Add("m_Seen", m_Seen);
}

}  // namespace velmora
