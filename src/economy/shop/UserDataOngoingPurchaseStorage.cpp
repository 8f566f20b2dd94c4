#include "economy/shop/UserDataOngoingPurchaseStorage.h"

#include <algorithm>

namespace velmora {

void UserDataOngoingPurchaseStorage::Add(OngoingPurchase purchase) {
  Remove(purchase.ProductId);
  m_Data->OngoingPurchases.push_back(std::move(purchase));
  m_Data->MarkAsDirty();
}

OngoingPurchase UserDataOngoingPurchaseStorage::Remove(const std::string& productId) {
  auto& purchases = m_Data->OngoingPurchases;
  const auto found = std::ranges::find(purchases, productId, &OngoingPurchase::ProductId);
  if (found == purchases.end()) return {.ProductId = productId};
  const OngoingPurchase purchase = *found;
  purchases.erase(found);
  m_Data->MarkAsDirty();
  return purchase;
}

bool UserDataOngoingPurchaseStorage::IsGranted(const std::string& transactionId) const {
  return std::ranges::count(m_Data->GrantedTransactions, transactionId) > 0;
}

void UserDataOngoingPurchaseStorage::SetGranted(const std::string& transactionId) {
  m_Data->GrantedTransactions.push_back(transactionId);
  m_Data->MarkAsDirty();
}

void UserDataOngoingPurchaseStorage::Close(const std::string& transactionId) {
  std::erase(m_Data->GrantedTransactions, transactionId);
  m_Data->MarkAsDirty();
}

}  // namespace velmora
