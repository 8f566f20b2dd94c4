#include "meta/jigsaw/opening/JigsawPuzzlePackOpenPiecePanelWidget.h"

#include "engine/log/LogFailure.h"
#include "engine/math/Bend.h"
#include "engine/motion/NodeTweens.h"
#include "engine/motion/Sequence.h"
#include "engine/task/Waits.h"
#include "meta/jigsaw/opening/WhileRunning.h"

namespace velmora {

using engine::Ease;
using engine::Node;

namespace {

constexpr float kStarInterval = 0.08f;
constexpr float kStarSeconds = 0.55f;
constexpr float kSumSeconds = 0.3f;  // for a look at the counter

}  // namespace

ENGINE_DESCRIBE(JigsawPuzzlePackOpenPiecePanelWidget) {
  fields.Add("PieceGridWidget", m_PieceGridWidget);
  fields.Add("ClaimButton", m_ClaimButton);
  fields.Add("ClaimAllButton", m_ClaimAllButton);
  fields.Add("StarCounter", m_StarCounter);
  fields.Add("StarCounterIcon", m_StarCounterIcon);
  fields.Add("CurrencyParticle", m_CurrencyParticle);
  fields.Add("CurrencyParticlesPool", m_CurrencyParticlesPool);
  fields.Add("Album", m_Album);
  fields.Add("AttractionSound", m_AttractionSound);
}
ENGINE_OPERATION(JigsawPuzzlePackOpenPiecePanelWidget, Claim);
ENGINE_OPERATION(JigsawPuzzlePackOpenPiecePanelWidget, ClaimAll);

engine::Task<> JigsawPuzzlePackOpenPiecePanelWidget::ShowPieces(
    JigsawPuzzlePackOpenContext context) {
  m_PackOpenContext = std::move(context);
  m_PieceGridWidget->SetItems(m_PackOpenContext.AllPieces);
  m_CummulatedAttractedParticles = 0;
  ShowStars(0);
  return ShowPage(0);
}

engine::Task<> JigsawPuzzlePackOpenPiecePanelWidget::ShowPage(int page) {
  const WhileRunning running(m_AnimationRunning);
  ShowButtons(false);
  co_await LogFailure(m_PieceGridWidget->ShowPage(page), "Pieces are not shown");
  ShowButtons(true);
}

void JigsawPuzzlePackOpenPiecePanelWidget::ShowButtons(bool isShown) {
  m_ClaimButton->SetActive(isShown);
  m_ClaimAllButton->SetActive(isShown && !m_PieceGridWidget->IsLastPage());
}

engine::Task<> JigsawPuzzlePackOpenPiecePanelWidget::ClaimPage(bool isForAll) {
  if (m_AnimationRunning) co_return;
  {
    const WhileRunning running(m_AnimationRunning);
    ShowButtons(false);
    co_await LogFailure(AnimateClaim(), "Claimed pieces don't fly");
    if (isForAll) co_await CountUnseenStars();
  }
  if (isForAll || m_PieceGridWidget->IsLastPage()) {
    PiecesClaimed.Emit();
  } else {
    co_await ShowPage(m_PieceGridWidget->GetPage() + 1);
  }
}

engine::Task<> JigsawPuzzlePackOpenPiecePanelWidget::AnimateClaim() {
  engine::Sequence stars(*this);
  float time = 0;
  for (const auto& each : m_PieceGridWidget->GetDoubles()) {
    stars.Insert(time, [this, &widget = each.widget, value = int(each.model.Rarity)] {
      FlyStar(widget.GetDoubleStar(), value);
      widget.Discard();
    });
    time += kStarInterval;
  }
  if (time > 0) stars.Wait(kStarSeconds + kSumSeconds);
  const engine::Task<> pieces = m_PieceGridWidget->SendNewPieces(m_Album->GetWorldPosition());
  co_await stars;
  co_await pieces;
}

// Those of the pages that were left out.
engine::Task<> JigsawPuzzlePackOpenPiecePanelWidget::CountUnseenStars() {
  const std::int64_t all = m_PackOpenContext.PuzzleCurrencyIncrement.Value;
  if (std::exchange(m_CummulatedAttractedParticles, all) == all) return {};
  ShowStars(kSumSeconds);
  return engine::Delay(2 * kSumSeconds);
}

engine::Tween JigsawPuzzlePackOpenPiecePanelWidget::FlyStar(const Node& from, int value) {
  Node& star = Instantiate(*m_CurrencyParticle, *m_CurrencyParticlesPool);
  const engine::Vec3 start = from.GetWorldPosition(), end = m_StarCounterIcon->GetWorldPosition();
  const engine::Vec3 bend = {start.x, std::max(start.y, end.y), 0};
  const engine::TweenSettings flight = {kStarSeconds, Ease::InOutQuad};
  TweenScale(star, 0.6f, {kStarSeconds, Ease::InQuad}).From(1.1f);
  return TweenValue(star, 0, 1, flight,
                    [&star, start, bend, end](float t) {
                      star.SetWorldPosition(engine::OnBend(start, bend, end, t));
                    })
      .OnEnd([this, &star, value] {
        star.Destroy();
        OnAttracted(value);
      });
}

void JigsawPuzzlePackOpenPiecePanelWidget::OnAttracted(int value) {
  m_AttractionSound.PlayOnMainController();
  m_CummulatedAttractedParticles += value;
  ShowStars(0.15f);
  TweenScale(*m_StarCounterIcon, 1.3f,
             {.duration = 0.08f, .cycles = 2, .mode = engine::CycleMode::Yoyo})
      .From(1);
}

void JigsawPuzzlePackOpenPiecePanelWidget::ShowStars(float seconds) {
  CurrencyValue stars = m_PackOpenContext.PreviousPuzzleCurrencyValue;
  stars.Value += m_CummulatedAttractedParticles;
  seconds > 0 ? m_StarCounter->SetAmountAnimate(stars, seconds) : m_StarCounter->SetAmount(stars);
}

}  // namespace velmora
