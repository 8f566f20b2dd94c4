#include "slots/outcome/ChainedPrototype.h"

#include <fmt/format.h>

namespace velmora {

std::string ClearSymbolTransformation::ToString() const {
  return fmt::format("Clear Symbol Transformation: [{}]", coord.ToString());
}

std::string MoveSymbolsTransformation::ToString() const {
  return fmt::format("Move Symbol Transformation: [{}] -> [{}]", startCoord.ToString(),
                     endCoord.ToString());
}

std::string InsertOverwriteSymbolTransformation::ToString() const {
  return fmt::format("Insert Overwrite Symbol Transformation: ({}) [{}] -> [{}]", symbolIndex,
                     startCoord.ToString(), endCoord.ToString());
}

std::string SymbolGridTransformationList::ToString() const {
  std::string text = "[";
  for (const auto& item : items) {
    if (text.size() > 1) text += "\n";
    text += item->ToString();
  }
  return text + "]";
}

}  // namespace velmora
