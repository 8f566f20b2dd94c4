#pragma once

#include <algorithm>
#include <vector>

#include "engine/canvas/Button.h"
#include "engine/scene/Template.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Told which row of a list was tapped. The index is -1 when the list no longer shows it.
template <typename TPrefab>
class IPrefabClickHandler {
 public:
  virtual ~IPrefabClickHandler() = default;
  virtual void OnClicked(TPrefab& row, int index) = 0;
};

// A row that is tapped by its button.
class IButtonPrefab {
 public:
  virtual ~IButtonPrefab() = default;
  virtual engine::Button& Button() const = 0;
};

// A row that tells itself when it is tapped.
template <typename TPrefab>
class IClickablePrefab {
 public:
  virtual ~IClickablePrefab() = default;
  engine::Signal<TPrefab&> OnClick;
};

// A list whose rows are copies of one, which stands in the template and never shows. Derive from it
// and say how a row is filled. Rows that are no longer needed wait for the next Create. Let one
// Create or PreWarm end before the next begins.
template <typename TPrefab>
class RecyclablePrefabListWidget : public ScreenWidget {
 public:
  void DescribeTo(engine::Fields& fields) {
    fields.Add("Prefab", m_Prefab);
    fields.Add("PanelContent", m_PanelContent);
  }

  // Shows so many rows, below what else was on the panel when this was first called.
  engine::Task<> Create(int count, engine::Ref<IPrefabClickHandler<TPrefab>> clickHandler = {});
  void Clear();
  // Makes so many rows in advance.
  engine::Task<> PreWarm(int count);

  const std::vector<engine::Ref<TPrefab>>& Instances() const { return m_Instances; }

 protected:
  virtual engine::Task<> SetupPrefab(TPrefab& row, int index) = 0;
  void OnAwake() override { m_Prefab->GetNode().SetActive(false); }

 private:
  engine::Task<engine::Ref<TPrefab>> InstantiatePrefab();
  void HandlePrefabClicked(TPrefab& row);

  engine::Ref<TPrefab> m_Prefab;
  engine::Ref<engine::Node> m_PanelContent;
  std::vector<engine::Ref<TPrefab>> m_Instances;
  std::vector<engine::Ref<TPrefab>> m_Parked;
  engine::Ref<IPrefabClickHandler<TPrefab>> m_ClickHandler;
  int m_FirstIndex = -1;  // of the rows on the panel
};

template <typename TPrefab>
engine::Task<> RecyclablePrefabListWidget<TPrefab>::Create(
    int count, engine::Ref<IPrefabClickHandler<TPrefab>> clickHandler) {
  m_ClickHandler = clickHandler;
  if (m_FirstIndex < 0) m_FirstIndex = int(m_PanelContent->GetChildren().size());
  Clear();
  for (int index = 0; index < count; ++index) {
    if (m_Parked.empty()) m_Parked.push_back(co_await InstantiatePrefab());
    const engine::Ref<TPrefab> row = m_Parked.back();
    m_Parked.pop_back();
    m_Instances.push_back(row);
    row->GetNode().SetIndex(m_FirstIndex + index);
    row->GetNode().SetActive(true);
    co_await SetupPrefab(*row, index);
  }
}

template <typename TPrefab>
void RecyclablePrefabListWidget<TPrefab>::Clear() {
  for (const auto& row : m_Instances) {
    row->GetNode().SetActive(false);
    m_Parked.push_back(row);
  }
  m_Instances.clear();
}

template <typename TPrefab>
engine::Task<> RecyclablePrefabListWidget<TPrefab>::PreWarm(int count) {
  for (int i = 0; i < count; ++i) m_Parked.push_back(co_await InstantiatePrefab());
}

template <typename TPrefab>
engine::Task<engine::Ref<TPrefab>> RecyclablePrefabListWidget<TPrefab>::InstantiatePrefab() {
  engine::Ref<TPrefab> row;
  if constexpr (std::is_base_of_v<ScreenWidget, TPrefab>) {
    row = co_await GetWidgetProvider()->InstantiateWidgetAsync(*m_Prefab, *m_PanelContent);
  } else {
    row = engine::Instantiate(*m_Prefab, *m_PanelContent);
  }
  row->GetNode().SetActive(false);
  if (auto* const withButton = dynamic_cast<IButtonPrefab*>(row.Get())) {
    withButton->Button().clicked.Connect([this, row] { HandlePrefabClicked(*row); });
  }
  if (auto* const clickable = dynamic_cast<IClickablePrefab<TPrefab>*>(row.Get())) {
    clickable->OnClick.Connect(*this, &RecyclablePrefabListWidget::HandlePrefabClicked);
  }
  co_return row;
}

template <typename TPrefab>
void RecyclablePrefabListWidget<TPrefab>::HandlePrefabClicked(TPrefab& row) {
  if (!m_ClickHandler) return;
  const auto found = std::ranges::find(m_Instances, &row, &engine::Ref<TPrefab>::Get);
  m_ClickHandler->OnClicked(row,
                            found == m_Instances.end() ? -1 : int(found - m_Instances.begin()));
}

}  // namespace velmora
