#include "engine/canvas/LayoutPart.h"

#include <algorithm>

#include "engine/scene/ComponentCalls.h"
#include "engine/scene/Node.h"

namespace engine {
namespace {

constexpr int kMostRounds = 4;

// The active parts, those higher up in the tree first.
class Layouts {
 public:
  void Add(LayoutPart& part) {
    ComponentCalls::Instance().SetLayout([] { return Instance().Arrange(nullptr, false); });
    m_Parts.push_back(&part);
  }
  void Remove(LayoutPart& part) { std::erase(m_Parts, &part); }

  bool Arrange(const Node* below, bool isForced) {
    const auto isHigher = [](const LayoutPart* a, const LayoutPart* b) {
      return a->GetNode().GetDepth() < b->GetNode().GetDepth();
    };
    // Nearly always sorted already; those on one level keep their order.
    for (auto part = m_Parts.begin(); part != m_Parts.end(); ++part) {
      std::rotate(std::upper_bound(m_Parts.begin(), part, *part, isHigher), part, part + 1);
    }
    bool changed = false;
    for (LayoutPart* part : m_Parts) {
      if (!below || part->GetNode().IsBelow(*below)) changed |= part->Arrange(isForced);
    }
    return changed;
  }

  static Layouts& Instance() {
    static Layouts layouts;
    return layouts;
  }

 private:
  std::vector<LayoutPart*> m_Parts;
};

}  // namespace

void LayoutPart::OnEnabled() { Layouts::Instance().Add(*this); }
void LayoutPart::OnDisabled() { Layouts::Instance().Remove(*this); }

void RebuildLayout(const Node& node) {
  Layouts::Instance().Arrange(&node, true);
  for (int round = 1; round < kMostRounds && Layouts::Instance().Arrange(&node, false); ++round) {
  }
}

}  // namespace engine
