#pragma once

#include <fmt/format.h>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/data/Variant.h"

// The books of the store's stand-in.
namespace velmora {

inline std::filesystem::path StoreBooks() { return engine::DataFolder() / "Platform/Store.json"; }
inline engine::Variant ReadStoreBooks() {
  return engine::FromJson<engine::Variant>(engine::ReadText(StoreBooks()), "books");
}
// How it answers next; nobody has to confirm.
inline void WriteStoreBooks(std::string_view next) {
  engine::WriteFile(StoreBooks(), fmt::format(R"({{"AsksNobody": true, "Next": [{}]}})", next));
}
inline std::size_t CountOpenSales() {
  const engine::Variant books = ReadStoreBooks();
  const auto* sales = books["Sales"].If<engine::Variant::List>();
  return sales ? sales->size() : 0;
}

}  // namespace velmora
