#pragma once

#include <memory>
#include <vector>

#include "engine/object/Ref.h"
#include "framework/screens/IScreenHolder.h"

namespace velmora {

class ScreenItem;

// Which screens of a holder lie over which. Positions count from the top: 0 is the topmost.
class ScreenStack {
 public:
  using Item = std::shared_ptr<ScreenItem>;

  int Size() const { return int(m_Items.size()); }
  const Item& At(int position) const { return m_Items[m_Items.size() - 1 - size_t(position)]; }
  int Find(ScreenType type) const;        // the topmost of that class; -1: there is none
  ScreenType TypeAt(int position) const;  // empty: there is no such position
  engine::Ref<Screen> ScreenAt(int position) const;

  // Moves a screen that lies on it already.
  void Put(const Item& item, ScreenPlace place);
  void Remove(const Item& item);
  // Shows the screens under the topmost as far as all above them are transparent, hides the others.
  void CoverAndUncover() const;
  void Cover() const;          // hides all of it
  bool IsTransparent() const;  // all of it

 private:
  void SortNodes() const;

  std::vector<Item> m_Items;  // the lowest first
};

}  // namespace velmora
