#pragma once

#include "engine/canvas/Label.h"
#include "engine/scene/Template.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

// Shows things page by page, each with a widget from a pool. Few of them are larger: they share the
// node's rectangle.
class PagedGrid : public ScreenWidget {
 public:
  void DescribeTo(engine::Fields& fields);

 protected:
  int WidgetsPerPage() const { return m_MaxColumns * m_MaxRows; }
  int PageCountOf(size_t items) const;
  // Centred, row by row.
  void Arrange(const std::vector<engine::Node*>& widgets) const;
  void RefreshPageIndicator(int page, int pageCount);

  std::shared_ptr<engine::Template> m_Widget;

 private:
  int m_MaxColumns = 4;
  int m_MaxRows = 3;
  engine::Vec2 m_CellSize = {300, 280};  // that the widgets are made for
  float m_MaxScale = 1.5f;
  engine::Ref<engine::Label> m_PageIndicator;
};

template <typename TModel, typename TWidget>
class JigsawPuzzlePackOpenGridWidget : public PagedGrid {
 public:
  void SetItems(std::vector<TModel> items) { m_Items = std::move(items); }
  int PageCount() const { return PageCountOf(m_Items.size()); }
  bool IsLastPage() const { return m_PageIndex >= PageCount() - 1; }

  // Ends when all that is on it has come.
  engine::Task<> ShowPage(int page);
  int GetPage() const { return m_PageIndex; }

 protected:
  struct Shown {
    const TModel& model;
    TWidget& widget;
  };
  std::vector<Shown> GetShown() const;
  virtual engine::Task<> Reveal(const std::vector<Shown>& shown) = 0;
  // Lets go of its pictures.
  virtual void Clear(TWidget& widget) = 0;

 private:
  void OnInitialized() override;
  void OnCleanUp() override {
    for (const auto& widget : m_Widgets) Clear(*widget);
  }

  std::vector<TModel> m_Items;
  std::vector<engine::Ref<TWidget>> m_Widgets;
  int m_PageIndex = 0;
};

template <typename TModel, typename TWidget>
void JigsawPuzzlePackOpenGridWidget<TModel, TWidget>::OnInitialized() {
  const TWidget* const widget = m_Widget->GetOriginal().template Find<TWidget>();
  for (int i = 0; i < WidgetsPerPage(); ++i) {
    m_Widgets.push_back(GetWidgetProvider()->InstantiateWidget(*widget, GetNode()));
    m_Widgets.back()->GetNode().SetActive(false);
  }
}

template <typename TModel, typename TWidget>
auto JigsawPuzzlePackOpenGridWidget<TModel, TWidget>::GetShown() const -> std::vector<Shown> {
  std::vector<Shown> shown;
  const size_t first = size_t(m_PageIndex) * m_Widgets.size();
  for (size_t i = 0; i < m_Widgets.size() && first + i < m_Items.size(); ++i) {
    shown.push_back({m_Items[first + i], *m_Widgets[i]});
  }
  return shown;
}

template <typename TModel, typename TWidget>
engine::Task<> JigsawPuzzlePackOpenGridWidget<TModel, TWidget>::ShowPage(int page) {
  m_PageIndex = page;
  RefreshPageIndicator(page, PageCount());
  const std::vector<Shown> shown = GetShown();
  for (const auto& widget : m_Widgets) widget->GetNode().SetActive(false);
  std::vector<engine::Node*> nodes;
  for (const Shown& each : shown) nodes.push_back(&each.widget.GetNode());
  Arrange(nodes);
  co_await Reveal(shown);
}

}  // namespace velmora
