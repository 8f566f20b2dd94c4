#include "slots/presentation/lines/WinLineWidget.h"

#include "engine/motion/NodeTweens.h"
#include "engine/scene/Node.h"
#include "framework/animation/CallbackCommand.h"
#include "framework/animation/DelayAnimationCommand.h"
#include "framework/services/Locator.h"

namespace velmora {

using engine::Color;
using engine::Mesh;
using engine::Rect;
using engine::Vec2;

namespace {

constexpr float kGrowSeconds = 0.25f;

// Shows something for a time; skipped, it is gone at once.
class ShowLinesAnimationCommand final : public AnimationCommand {
 public:
  ShowLinesAnimationCommand(WinLineWidget& widget, std::function<void()> show, float seconds)
      : m_Widget(widget),
        m_Show(std::move(show)),
        m_Delay(engine::Make<DelayAnimationCommand>(seconds)) {}

  void ForceComplete() override {
    AnimationCommand::ForceComplete();
    if (Status() == AnimationCommandStatus::Playing && m_Widget) m_Widget->Clear();
    m_Delay->ForceComplete();
  }

 private:
  engine::Task<> PlayInternal() override {
    if (m_Cancellation || !m_Widget) return {};
    m_Show();
    return m_Delay->PlayAsync();
  }

  engine::Ref<WinLineWidget> m_Widget;
  std::function<void()> m_Show;
  std::shared_ptr<AnimationCommand> m_Delay;
};

}  // namespace

void WinLineWidget::DescribeTo(engine::Fields& fields) {
  Graphic::DescribeTo(fields);
  fields.Add("Colors", m_Colors);
  fields.Add("Width", m_Width);
  fields.Add("Ribbon", m_Ribbon);
  fields.Add("Offset", m_Offset);
  fields.Add("WinLabel", m_WinLabel);
  fields.Add("WinLabelImage", m_WinLabelImage);
  fields.Add("WinLabelFormatType", m_WinLabelFormatType);
  fields.Add("LabelAtLeft", m_LabelAtLeft);
  fields.Add("SkipIndexedLines", m_SkipIndexedLines);
}

void WinLineWidget::Initialize(engine::Ref<ISlotContext> context) {
  if (m_Colors.empty()) throw std::runtime_error("The win lines have no Colors");
  if (!m_Ribbon) SetMaterial(engine::Make<engine::Material>("win-line"));
  m_SlotContext = std::move(context);
  m_SlotVisual = m_SlotContext->Services().Get<ISlotVisual>();
  Clear();
}

void WinLineWidget::ShowLine(int index) {
  Clear();
  m_ShownIndex = index;
  AddLine(index, false, {});
  ShowWinLabel(m_Wins[index], m_Lines.front().color);
  Appear(Shown::One);
}

void WinLineWidget::ShowAllLines() {
  Clear();
  std::map<std::int32_t, int> linesFromRow;
  for (int i = 0; i < static_cast<int>(m_Wins.size()); ++i) {
    const SymbolCoordinatesSet& cells = m_Wins[i].winDefinitionPattern;
    if (cells.empty()) continue;
    const int place = linesFromRow[cells.begin()->Y]++;  // 0, 1, -1, 2, -2 ...
    AddLine(i, true, m_Offset * static_cast<float>(place % 2 ? place / 2 + 1 : -place / 2));
  }
  Appear(Shown::All);
}

void WinLineWidget::Clear() {
  m_Growing.Stop();
  m_Lines.clear();
  m_Shown = Shown::Nothing;
  if (m_WinLabelImage) m_WinLabelImage->GetNode().SetActive(false);
  Redraw();
}

void WinLineWidget::Refresh() {
  if (m_Shown == Shown::One) ShowLine(m_ShownIndex);
  if (m_Shown == Shown::All) ShowAllLines();
}

std::shared_ptr<AnimationCommand> WinLineWidget::GetWinLineAnimationTask(int index, float seconds) {
  if (m_SkipIndexedLines) return engine::Make<DelayAnimationCommand>(seconds);
  return engine::Make<ShowLinesAnimationCommand>(
      *this, [this, index] { ShowLine(index); }, seconds);
}

std::shared_ptr<AnimationCommand> WinLineWidget::GetMultiLineAnimationTask(
    std::vector<WinDefinition> wins, float seconds) {
  return engine::Make<ShowLinesAnimationCommand>(
      *this,
      [this, wins = std::move(wins)] {
        SetLineDefinitions(wins);
        ShowAllLines();
      },
      seconds);
}

void WinLineWidget::AddLine(int index, bool isFlat, Vec2 offset) {
  const WinDefinition& win = m_Wins[index];
  WinLine line{{}, GetLineColor(win)};
  std::vector<Cell> cells;
  for (const SymbolCoordinates cell : win.winDefinitionPattern) {
    cells.push_back({GetRect(cell), !isFlat && win.winningSymbols.Contains(cell)});
  }
  if (!cells.empty()) {
    line.strokes = GetStrokes(cells);
  } else {
    // Symbols that win anywhere have no line.
    for (const SymbolCoordinates cell : win.winningSymbols) {
      line.strokes.push_back(GetFrame({GetRect(cell), true}));
    }
  }
  for (Stroke& stroke : line.strokes) {
    for (Vec2& point : stroke) point += offset;
  }
  m_Lines.push_back(std::move(line));
}

// The same for a line as long as its spin is shown, in whatever order its wins come.
Color WinLineWidget::GetLineColor(const WinDefinition& win) {
  const int spin = m_SlotContext->CurrentSpin()->SpinNumber();
  if (std::exchange(m_ColoredSpin, spin) != spin) m_ColoredLines.clear();
  const auto& cells =
      win.winDefinitionPattern.empty() ? win.winningSymbols : win.winDefinitionPattern;
  auto line = std::ranges::find(m_ColoredLines, cells);
  if (line == m_ColoredLines.end()) line = m_ColoredLines.insert(line, cells);
  return m_Colors[static_cast<size_t>(line - m_ColoredLines.begin()) % m_Colors.size()];
}

void WinLineWidget::Appear(Shown shown) {
  m_Shown = shown;
  m_Growing = engine::TweenValue(*this, 0.0f, 1.0f, {kGrowSeconds, engine::Ease::OutQuad},
                                 [this](float grown) {
                                   m_Grown = grown;
                                   Redraw();
                                 });
}

Rect WinLineWidget::GetRect(SymbolCoordinates cell) const {
  const Rect world = m_SlotVisual->GetWorldRect(cell);
  return Rect::FromCorners(GetNode().ToLocal(world.Min()).XY(),
                           GetNode().ToLocal(world.Max()).XY());
}

void WinLineWidget::FillMesh(Mesh& mesh, const Rect&) {
  for (const WinLine& line : m_Lines) line.AddTo(mesh, m_Width, m_Grown, m_Ribbon.get());
}

void WinLineWidget::ShowWinLabel(const WinDefinition& win, const Color& color) {
  const CurrencyValue amount = m_SlotContext->CurrentSpin()->GetWin(win.TotalWin());
  if (!m_WinLabel || !m_WinLabelImage || amount.Value <= 0 || win.winningSymbols.empty()) return;
  m_WinLabel->SetText(amount.FormatValue(m_WinLabelFormatType));
  // Beside the outermost winning symbol, or over its foot where there is no room.
  const auto [first, last] =
      std::ranges::minmax_element(win.winningSymbols, {}, &SymbolCoordinates::X);
  engine::Node& plate = m_WinLabelImage->GetNode();
  const Rect cell = GetRect(m_LabelAtLeft ? *first : *last), all = GetNode().GetRect();
  const float half = plate.GetRect().width / 2;
  const float right = cell.Max().x + half * 0.8f, left = cell.x - half * 0.8f;
  const Vec2 beside = {m_LabelAtLeft ? left : right, cell.Center().y};
  const bool hasRoom = m_LabelAtLeft ? left > all.x + half / 2 : right < all.Max().x - half / 2;
  plate.SetAnchoredPosition(hasRoom ? beside : cell.At({0.5f, 0.14f}));
  plate.SetActive(true);
  m_WinLabelImage->SetColor(color);
  engine::TweenScale(plate, 1.0f, {0.3f, engine::Ease::OutBack}).From(0.5f);
}

}  // namespace velmora
