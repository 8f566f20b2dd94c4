#pragma once

#include <any>
#include <memory>
#include <string>
#include <vector>

#include "slots/outcome/SymbolGrid.h"

namespace velmora {

// A step of how one grid becomes the next, for the presentation to animate.
class ISymbolGridTransformation {
 public:
  virtual ~ISymbolGridTransformation() = default;
  virtual std::string ToText() const = 0;
};

// The symbol is removed.
struct ClearSymbolTransformation final : ISymbolGridTransformation {
  explicit ClearSymbolTransformation(SymbolCoordinates coord) : coord(coord) {}
  std::string ToText() const override;

  SymbolCoordinates coord;
};

class IMovementTransformation : public ISymbolGridTransformation {
 public:
  virtual SymbolCoordinates StartCoord() const = 0;
  virtual SymbolCoordinates EndCoord() const = 0;
};

// The symbol drops from one cell to another.
struct MoveSymbolsTransformation final : IMovementTransformation {
  MoveSymbolsTransformation(SymbolCoordinates start, SymbolCoordinates end)
      : startCoord(start), endCoord(end) {}
  SymbolCoordinates StartCoord() const override { return startCoord; }
  SymbolCoordinates EndCoord() const override { return endCoord; }
  std::string ToText() const override;

  SymbolCoordinates startCoord;
  SymbolCoordinates endCoord;
};

// A new symbol drops in from above the grid and replaces what was there.
struct InsertOverwriteSymbolTransformation final : IMovementTransformation {
  InsertOverwriteSymbolTransformation(SymbolCoordinates start, SymbolCoordinates end,
                                      std::int32_t symbolIndex, std::any symbolData)
      : startCoord(start),
        endCoord(end),
        symbolIndex(symbolIndex),
        symbolData(std::move(symbolData)) {}
  SymbolCoordinates StartCoord() const override { return startCoord; }
  SymbolCoordinates EndCoord() const override { return endCoord; }
  std::string ToText() const override;

  SymbolCoordinates startCoord;
  SymbolCoordinates endCoord;
  std::int32_t symbolIndex;
  std::any symbolData;
};

enum class ProcessingStrategy { Sequential = 0, Parallel = 1 };

// Transformations that play one after another or together; lists may hold lists.
struct SymbolGridTransformationList final : ISymbolGridTransformation {
  std::string ToText() const override;

  ProcessingStrategy strategy = ProcessingStrategy::Sequential;
  std::vector<std::shared_ptr<ISymbolGridTransformation>> items;
};

// A grid of a cascade: winning symbols vanish, others fall, and the next grid is there.
class ChainedPrototype final : public SymbolGrid {
 public:
  using SymbolGrid::SymbolGrid;

  SymbolGridTransformationList transformations;  // what leads to the next grid
  std::shared_ptr<ChainedPrototype> nextPrototype;
};

}  // namespace velmora
