#include <algorithm>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "engine/text/Guid.h"
#include "platform/IStore.h"
#include "platform/StoreSheet.h"

namespace velmora {
namespace {

using engine::Task;

constexpr double kLateSeconds = 40;

enum class Course {
  Sell,
  Decline,
  Fail,
  Pend,
  SayNothing,
  SellSilently,
  SellLate,
  SellTwice,
  SendForeignReceipt,
};

struct Sale {
  std::string id;
  std::string productId;
  void DescribeTo(engine::Fields& fields) {
    fields.Add("Id", id);
    fields.Add("ProductId", productId);
  }
};

struct Books {
  std::vector<Course> next;
  bool asksNobody = false;
  int salesCount = 0;       // ever
  std::vector<Sale> sales;  // not consumed yet

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Next", next);
    fields.Add("AsksNobody", asksNobody);
    fields.Add("SalesCount", salesCount);
    fields.Add("Sales", sales);
  }
};

std::filesystem::path BooksFile() { return engine::DataFolder() / "Platform/Store.json"; }

Books ReadBooks() {
  if (!std::filesystem::exists(BooksFile())) return {};
  try {
    return engine::FromJson<Books>(engine::ReadText(BooksFile()), BooksFile().string());
  } catch (const engine::JsonError& error) {
    engine::LogError("The store's books begin anew: {}", error.what());
    return {};
  }
}
void WriteBooks(const Books& books) {
  engine::WriteFile(BooksFile(), engine::ToJson(books, engine::JsonStyle::Indented));
}

std::string SignatureOf(const std::string& transactionId) { return "signed-" + transactionId; }

// As the stores write them: texts within texts.
std::string MakeReceipt(const Sale& sale, const std::string& signature) {
  using Texts = std::map<std::string, std::string>;
  const std::string json = engine::ToJson(Texts{{"orderId", sale.id},
                                                {"packageName", "velmora"},
                                                {"productId", sale.productId},
                                                {"purchaseToken", "token-" + sale.id}});
  return engine::ToJson(
      Texts{{"Store", "GooglePlay"},
            {"TransactionID", sale.id},
            {"Payload", engine::ToJson(Texts{{"json", json}, {"signature", signature}})}});
}

StoreTransaction ToTransaction(const Sale& sale) {
  return {sale.id, sale.productId, MakeReceipt(sale, SignatureOf(sale.id)), StoreAnswer::Sold};
}

class LocalStore final : public IStore {
 public:
  Task<std::vector<StoreProduct>> Connect(std::vector<StoreProduct> wanted) override {
    co_await engine::NextFrame();
    m_Products = wanted;
    for (const Sale& sale : ReadBooks().sales) TellSoon(ToTransaction(sale));
    co_return wanted;
  }

  void Buy(const std::string& productId) override {
    const auto product = std::ranges::find(m_Products, productId, &StoreProduct::id);
    if (product == m_Products.end()) return TellSoon({.productId = productId});
    const auto answer = [this, productId](bool isBought) {
      if (isBought) return Sell(productId);
      TellSoon({.productId = productId, .answer = StoreAnswer::Cancelled});
    };
    if (ReadBooks().asksNobody) return answer(true);
    StoreSheet::ShowProduct(
        product->name,
        fmt::format("{:.2f} {}", double(product->priceMicros) / 1e6, product->currencyCode),
        answer);
  }
  bool IsAsking() const override { return StoreSheet::IsOpen(); }

  bool IsGenuine(const StoreTransaction& transaction) const override {
    const Sale sale{transaction.id, transaction.productId};
    return transaction.receipt == MakeReceipt(sale, SignatureOf(sale.id));
  }

  Task<> Consume(std::string transactionId) override {
    co_await engine::NextFrame();
    Books books = ReadBooks();
    if (std::erase_if(books.sales, [&](const Sale& sale) { return sale.id == transactionId; })) {
      WriteBooks(books);
    }
  }

 private:
  void Sell(const std::string& productId) {
    Books books = ReadBooks();
    if (std::ranges::count(books.sales, productId, &Sale::productId)) {
      return TellSoon({.productId = productId, .answer = StoreAnswer::AlreadyOwned});
    }
    Course course = Course::Sell;
    if (!books.next.empty()) {
      course = books.next.front();
      books.next.erase(books.next.begin());
    }
    const Sale sale{engine::Guid::Random().ToText(), productId};
    const bool isSold = course == Course::Sell || course == Course::Pend ||
                        course == Course::SellSilently || course == Course::SellLate ||
                        course == Course::SellTwice;
    if (isSold) {
      ++books.salesCount;
      books.sales.push_back(sale);
    }
    try {
      WriteBooks(books);
    } catch (const engine::FileError& error) {
      engine::LogError("{} isn't sold: {}", productId, error.what());
      return TellSoon({.productId = productId});
    }
    Tell(course, sale);
  }

  void Tell(Course course, const Sale& sale) {
    switch (course) {
      case Course::SellTwice:
        TellSoon(ToTransaction(sale));
        [[fallthrough]];
      case Course::Sell:
        return TellSoon(ToTransaction(sale));
      case Course::SellLate:
        return engine::Forget(TellLate(ToTransaction(sale)));
      case Course::SendForeignReceipt:
        return TellSoon(
            {sale.id, sale.productId, MakeReceipt(sale, "somebody"), StoreAnswer::Sold});
      case Course::SayNothing:
      case Course::SellSilently:
        return;
      case Course::Decline:
        return TellSoon({.productId = sale.productId, .answer = StoreAnswer::Declined});
      case Course::Pend:
        return TellSoon({.productId = sale.productId, .answer = StoreAnswer::Pending});
      case Course::Fail:
        return TellSoon({.productId = sale.productId});
    }
  }
  void TellSoon(StoreTransaction transaction) {
    engine::PostToMain(
        [this, transaction = std::move(transaction)] { answered.Emit(transaction); });
  }
  Task<> TellLate(StoreTransaction transaction) {
    co_await engine::DelayReal(kLateSeconds);
    answered.Emit(transaction);
  }

  std::vector<StoreProduct> m_Products;
};

}  // namespace

PlatformService<IStore>& Store() {
  static PlatformService<IStore> service(std::make_shared<LocalStore>());
  return service;
}

}  // namespace velmora
