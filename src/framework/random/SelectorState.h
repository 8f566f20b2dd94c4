#pragma once

#include <memory>
#include <vector>

#include "framework/core/ILogger.h"
#include "framework/random/SeedRandom.h"
#include "framework/random/SelectorHistory.h"

namespace velmora {

// While somebody holds it, what it recorded isn't picked again.
class UniqueSelectionBatch {
 public:
  // Ends the batch for all its holders.
  void Dispose() { m_IsOpen = false; }

  bool Holds(int itemId) const;
  void Add(int itemId) { m_SelectedInBatch.push_back(itemId); }
  bool IsOpen() const { return m_IsOpen; }

 private:
  std::vector<int> m_SelectedInBatch;
  bool m_IsOpen = true;
};

// What a selector's conditions see of it.
class ISelectorState {
 public:
  virtual ~ISelectorState() = default;
  virtual const SelectorHistory& History() const = 0;
};

// One selector's place in its tree: what all of them share, its parent, and its open batch.
class SelectorState final : public ISelectorState {
 public:
  SelectorState(std::int32_t seed, std::size_t historyLength, std::shared_ptr<ILogger> logger);
  explicit SelectorState(SelectorState& parent);

  const SelectorHistory& History() const override { return m_Tree->history; }
  SelectorItemIdProvider& IdProvider() { return m_Tree->idProvider; }
  IRandom& SeedRng() { return m_Tree->seedRng; }
  ILogger* Logger() const { return m_Tree->logger.get(); }

  // The open batch if there is one: requests don't nest.
  std::shared_ptr<UniqueSelectionBatch> RequestUniqueSelectionBatch();

  // Whether an open batch, here or further up, holds the item.
  bool IsItemExcluded(int itemId) const;
  // Tells the history, and the open batches here and one level up.
  void LogItemSelection(int itemId, bool asParent);

 private:
  struct Tree {
    SelectorHistory history;
    SelectorItemIdProvider idProvider;
    SeedRandom seedRng;
    std::shared_ptr<ILogger> logger;
  };

  std::shared_ptr<UniqueSelectionBatch> OpenBatch() const;

  std::shared_ptr<Tree> m_Tree;
  SelectorState* m_Parent = nullptr;
  std::weak_ptr<UniqueSelectionBatch> m_CurrentUniqueBatch;
};

}  // namespace velmora
