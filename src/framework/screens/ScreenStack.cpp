/*
 * Keeps the order of a holder's screens and carries it over to the scene: each change of the list
 * also reorders the nodes. Showing and hiding goes through the items, which are told their
 * position from the top. The list itself runs the other way, with the topmost at its end.
 */
#include "framework/screens/ScreenStack.h"

#include <algorithm>

#include "engine/scene/Node.h"
#include "framework/screens/ScreenItem.h"

namespace velmora {

int ScreenStack::Find(ScreenType type) const {
  int position = 0;
  while (position < Size() && At(position)->GetScreenType() != type) ++position;
  return position < Size() ? position : -1;
}

ScreenType ScreenStack::TypeAt(int position) const {
  return position < Size() ? At(position)->GetScreenType() : ScreenType();
}

engine::Ref<Screen> ScreenStack::ScreenAt(int position) const {
  return position >= 0 && position < Size() ? At(position)->GetScreen() : nullptr;
}

// Erasing first makes this a move as well. With A, B, C from the bottom, putting A below the top
// leaves B, C and then inserts before C: B, A, C.
void ScreenStack::Put(const Item& item, ScreenPlace place) {
  std::erase(m_Items, item);
  const bool isTopmost = place == ScreenPlace::OnTop || m_Items.empty();
  m_Items.insert(isTopmost ? m_Items.end() : m_Items.end() - 1, item);
  SortNodes();
}

void ScreenStack::Remove(const Item& item) {
  std::erase(m_Items, item);
  SortNodes();
}

// Going from the lowest up, each node becomes the last sibling in turn, so the topmost ends up
// behind all others. Items without a loaded screen are skipped.
void ScreenStack::SortNodes() const {
  for (const Item& item : m_Items) {
    if (item->GetScreen()) item->GetScreen()->GetNode().SetLast();
  }
}

// Leaves position 0 alone. Once one screen is opaque or not loaded, isVisible stays false for all
// below: if 0 is transparent and 1 is opaque, 1 is shown and 2 and deeper are hidden.
void ScreenStack::CoverAndUncover() const {
  const ScreenStack stack = *this;  // a screen may leave the scene when it is told
  bool isVisible = true;
  for (int position = 1; position < stack.Size(); ++position) {
    const engine::Ref<Screen> above = stack.ScreenAt(position - 1);
    isVisible = isVisible && above && above->IsTransparent();
    const Item& item = stack.At(position);
    if (isVisible) {
      item->ShowInstant(position);
    } else {
      item->BeforeHide(true, position);
      item->HideInstant(true, position);
    }
  }
}

void ScreenStack::Cover() const {
  const ScreenStack stack = *this;
  for (int position = 0; position < stack.Size(); ++position) {
    stack.At(position)->BeforeHide(true, position);
    stack.At(position)->HideInstant(true, position);
  }
}

bool ScreenStack::IsTransparent() const {
  return std::ranges::all_of(m_Items, [](const Item& item) {
    return !item->GetScreen() || item->GetScreen()->IsTransparent();
  });
}

}  // namespace velmora
