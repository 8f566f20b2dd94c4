#pragma once

#include <optional>

#include "economy/ShopUserData.h"
#include "services/player/User.h"

namespace velmora {

// Remembers in the player's data which purchases are under way and which were granted, so that each
// is granted once, whenever the game ends. A granted transaction stays listed until the store has
// closed it.
class UserDataOngoingPurchaseStorage {
 public:
  UserDataOngoingPurchaseStorage() = default;
  UserDataOngoingPurchaseStorage(engine::Ref<ShopUserData> data, engine::Ref<IUserDataFlush> flush)
      : m_Data(std::move(data)), m_Flush(std::move(flush)) {}

  void Add(OngoingPurchase purchase);
  // Comes to nothing, or was granted; what was known of it.
  OngoingPurchase Remove(const std::string& productId);

  bool IsGranted(const std::string& transactionId) const;
  void SetGranted(const std::string& transactionId);
  void Close(const std::string& transactionId);
  const std::vector<std::string>& GrantedTransactions() const {
    return m_Data->GrantedTransactions;
  }

  // Writes the present state; its number, if that went well.
  std::optional<int64_t> Save() { return m_Flush->ForceSave(); }
  bool IsSafe(int64_t save) const { return m_Flush->DoesCount(save); }

 private:
  engine::Ref<ShopUserData> m_Data;
  engine::Ref<IUserDataFlush> m_Flush;
};

}  // namespace velmora
