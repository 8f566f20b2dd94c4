#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/object/Signal.h"
#include "engine/task/Task.h"
#include "platform/PlatformService.h"

namespace velmora {

// A product as the store sells it.
struct StoreProduct {
  std::string id;
  std::string name;
  std::int64_t priceMicros = 0;  // millionths of the currency
  std::string currencyCode;
};

enum class StoreAnswer {
  Sold,
  Pending,  // the payment takes its time; Sold may follow days later
  Cancelled,
  Declined,
  AlreadyOwned,  // and not consumed yet
  Failed,
};

struct StoreTransaction {
  std::string id;  // none unless it was sold
  std::string productId;
  std::string receipt;
  StoreAnswer answer = StoreAnswer::Failed;
};

// Sells products for money. What was sold comes again at each start until it is consumed, and can't
// be bought anew before that.
class IStore {
 public:
  virtual ~IStore() = default;
  // Those of the wanted products that it sells, with its own prices. It may never answer.
  virtual engine::Task<std::vector<StoreProduct>> Connect(std::vector<StoreProduct> wanted) = 0;

  // On the main thread, from the next frame on: after Buy, after Connect for all that is open, or
  // at any other time. It may come twice, or never.
  engine::Signal<const StoreTransaction&> answered;
  virtual void Buy(const std::string& productId) = 0;
  // While its sheet lies over the game.
  virtual bool IsAsking() const = 0;
  // Whether the receipt is the store's own.
  virtual bool IsGenuine(const StoreTransaction& transaction) const = 0;
  // Ends when the store has closed the transaction; one that is closed already is no error.
  virtual engine::Task<> Consume(std::string transactionId) = 0;
};

// The stand-in asks on a sheet and charges nothing. Platform/Store.json in the player's data folder
// keeps what it has sold, and says how it answers next; each purchase takes the first of "Next" off
// the file, and goes well when there is none:
//
//   {"Next": ["Decline", "Fail", "Pend", "SayNothing", "SellSilently", "SellLate", "SellTwice",
//             "SendForeignReceipt"], "AsksNobody": true}
//
// What was sold silently, and what pended, comes at the next start.
PlatformService<IStore>& Store();

}  // namespace velmora
