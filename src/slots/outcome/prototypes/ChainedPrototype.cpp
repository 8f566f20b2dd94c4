#include "slots/outcome/prototypes/ChainedPrototype.h"

#include <fmt/format.h>

namespace velmora {

std::string ClearSymbolTransformation::ToText() const {
  return fmt::format("Clear Symbol Transformation: [{}]", coord.ToText());
}

std::string MoveSymbolsTransformation::ToText() const {
  return fmt::format("Move Symbol Transformation: [{}] -> [{}]", startCoord.ToText(),
                     endCoord.ToText());
}

std::string InsertOverwriteSymbolTransformation::ToText() const {
  return fmt::format("Insert Overwrite Symbol Transformation: ({}) [{}] -> [{}]", symbolIndex,
                     startCoord.ToText(), endCoord.ToText());
}

std::string SymbolGridTransformationList::ToText() const {
  std::string text = "[";
  for (const auto& item : items) {
    if (text.size() > 1) text += "\n";
    text += item->ToText();
  }
  return text + "]";
}

}  // namespace velmora
