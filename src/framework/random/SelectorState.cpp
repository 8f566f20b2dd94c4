/*
 * Ties the selectors of a tree together: they share one history, id source and seed source, while
 * each can have a batch of its own and knows its parent. A pick goes into the history first and
 * then into open batches, which later picks consult through IsItemExcluded.
 */
#include "framework/random/SelectorState.h"

#include <algorithm>

namespace velmora {

bool UniqueSelectionBatch::Holds(int itemId) const {
  return std::ranges::find(m_SelectedInBatch, itemId) != m_SelectedInBatch.end();
}

SelectorState::SelectorState(std::int32_t seed, std::size_t historyLength,
                             std::shared_ptr<ILogger> logger)
    : m_Tree(new Tree{SelectorHistory(historyLength), {}, SeedRandom(seed), std::move(logger)}) {}

// Keeps the parent's address, so the parent must outlive this state and must not move.
SelectorState::SelectorState(SelectorState& parent) : m_Tree(parent.m_Tree), m_Parent(&parent) {}

std::shared_ptr<UniqueSelectionBatch> SelectorState::OpenBatch() const {
  auto batch = m_CurrentUniqueBatch.lock();
  return batch && batch->IsOpen() ? batch : nullptr;
}

std::shared_ptr<UniqueSelectionBatch> SelectorState::RequestUniqueSelectionBatch() {
  auto batch = OpenBatch();
  // Only a weak reference stays here, so the batch ends when its last holder lets go.
  if (!batch) m_CurrentUniqueBatch = batch = std::make_shared<UniqueSelectionBatch>();
  return batch;
}

bool SelectorState::IsItemExcluded(int itemId) const {
  if (m_Parent && m_Parent->IsItemExcluded(itemId)) return true;
  const auto batch = OpenBatch();
  return batch && batch->Holds(itemId);
}

void SelectorState::LogItemSelection(int itemId, bool asParent) {
  m_Tree->history.LogItemSelection(itemId, asParent);
  // Batches take the ids of items only; a group can be picked again for its other items.
  if (asParent) return;
  if (const auto batch = OpenBatch()) batch->Add(itemId);
  if (!m_Parent) return;
  if (const auto batch = m_Parent->OpenBatch()) batch->Add(itemId);
}

}  // namespace velmora
