#include "hub/road/LevelRoadScreen.h"

#include <algorithm>

#include "engine/data/Preferences.h"
#include "engine/motion/NodeTweens.h"
#include "engine/program/Program.h"
#include "engine/task/Waits.h"
#include "engine/text/Format.h"
#include "engine/text/Localisation.h"
#include "framework/services/Locator.h"
#include "framework/visuals/IconLocker.h"
#include "meta/city/CityBlueprintSettings.h"
#include "meta/jigsaw/JigsawPuzzleSettings.h"

namespace velmora {

using engine::Node;
using engine::Vec2;

namespace {

constexpr const char* kSeenLevel = "LevelRoad.Seen";  // where the badge stood last
constexpr int kLevels = 60;
constexpr float kStoneDistance = 92;
constexpr float kFirstStone = 210;
constexpr float kGroundWidth = 2400, kGroundHeight = 1200;
constexpr float kBehindPath = 96;  // where signs stand
constexpr float kHopSeconds = 0.34f;
constexpr float kHopHeight = 110;
constexpr int kMostHops = 4;  // from further away it begins nearer

// The path was painted so: its height runs in waves that repeat with the ground.
Vec2 StoneAt(int level) {
  const float x = kFirstStone + static_cast<float>(level - 1) * kStoneDistance;
  const float turn = 2 * engine::kPi * x / kGroundWidth;
  const float fromTop = 868 + 58 * std::sin(turn) + 26 * std::sin(2 * turn + 1);
  return {x, kGroundHeight - fromTop};
}

// The road ends before the levels do.
std::string BadgeText(int stone, int level) {
  return std::to_string(stone == kLevels ? level : stone);
}

std::string Translate(const char* term, const engine::Localisation::Parameters& parameters = {}) {
  return engine::GameTexts().Translate(term, parameters).value_or(term);
}

}  // namespace

ENGINE_DESCRIBE(LevelRoadScreen) {
  AnimatedScreenView::DescribeTo(fields);
  fields.Add("World", m_World);
  fields.Add("Scroll", m_Scroll);
  fields.Add("Things", m_Things);
  fields.Add("Badge", m_Badge);
  fields.Add("BadgeLevel", m_BadgeLevel);
  fields.Add("NextText", m_NextText);
  fields.Add("DoneStone", m_DoneStone);
  fields.Add("AheadStone", m_AheadStone);
  fields.Add("DonePlinth", m_DonePlinth);
  fields.Add("AheadPlinth", m_AheadPlinth);
  fields.Add("SlotSign", m_SlotSign);
  fields.Add("PictureSign", m_PictureSign);
  fields.Add("AlbumPicture", m_AlbumPicture);
  fields.Add("CityPicture", m_CityPicture);
  fields.Add("HopSound", m_HopSound);
}

void LevelRoadScreen::Initialize(engine::Ref<IContext> context) {
  m_SlotUnlocking = context->Settings().Get<SlotUnlockSettings>();
  m_Levels = context->Services().Get<LevelProgressService>();
}

// By rising level.
std::vector<LevelRoadScreen::Milestone> LevelRoadScreen::FindMilestones() const {
  std::vector<Milestone> milestones;
  for (const SlotUnlockDefinition& slot : m_SlotUnlocking->SlotUnlockDefinitions) {
    if (slot.Game.IsValid()) {
      milestones.push_back({.level = slot.RequiredLevel, .slot = slot.Game->IconTemplate});
    }
  }
  const auto add = [&](const PackGameSettings& game, const char* name, std::string picture) {
    if (!game.Enabled) return;
    milestones.push_back({.level = game.TutorialPackRequiredLevel,
                          .name = Translate(name),
                          .picture = std::move(picture)});
  };
  add(*BaseSettingsManager::Get<JigsawPuzzleSettings>(), "Road/Albums", m_AlbumPicture);
  add(*BaseSettingsManager::Get<CityBlueprintSettings>(), "Road/City", m_CityPicture);
  std::erase_if(milestones, [](const Milestone& each) { return each.level > kLevels; });
  std::ranges::sort(milestones, {}, &Milestone::level);
  return milestones;
}

engine::Task<> LevelRoadScreen::OnSetupBeforeShow() {
  const std::vector<Milestone> milestones = FindMilestones();
  std::vector<std::shared_ptr<engine::Template>> slots;  // held until their signs stand
  for (const Milestone& milestone : milestones) {
    auto* const program = engine::Program::Current();
    if (program && !milestone.slot.empty()) {
      slots.push_back(co_await program->PrepareTemplate(milestone.slot));
    }
  }
  if (IsDestroyed()) co_return;
  OnResized();
  m_Things->DestroyChildren();
  PlaceStones(milestones);
  float end = 0;
  for (const Milestone& milestone : milestones) {
    end = PlaceSign(milestone, end);
    co_await engine::GiveWay();
    if (IsDestroyed()) co_return;
  }
  ShowNext(milestones);

  const int level = std::min(m_Levels->GetLevel(), kLevels);
  const int seen =
      std::clamp(engine::PlayerPreferences().GetInt(kSeenLevel), level - kMostHops, level);
  m_Badge->SetAnchoredPosition(StoneAt(std::max(seen, 1)));
  m_BadgeLevel->SetText(BadgeText(std::max(seen, 1), m_Levels->GetLevel()));
  const float width = m_Scroll->GetContent()->GetSize().x, view = m_Scroll->GetNode().GetSize().x;
  m_Scroll->SetProgress(
      {std::clamp((StoneAt(level).x - view / 2) / (width - view), 0.0f, 1.0f), 0});
}

void LevelRoadScreen::OnResized() {
  const Vec2 display = GetNode().GetSize();
  const float scale = std::max(1.0f, display.y / kGroundHeight);
  m_World->SetScale(scale);
  m_World->SetSize({display.x / scale, kGroundHeight});
}

Node& LevelRoadScreen::Place(const engine::Template& original, Vec2 place) {
  Node& node = Instantiate(original, *m_Things);
  node.SetAnchors({0, 0});
  node.SetAnchoredPosition(place);
  return node;
}

void LevelRoadScreen::PlaceStones(const std::vector<Milestone>& milestones) {
  for (int level = 1; level <= kLevels; ++level) {
    const bool isDone = level <= m_Levels->GetLevel();
    const bool opens = std::ranges::find(milestones, level, &Milestone::level) != milestones.end();
    const auto& stone =
        opens ? (isDone ? m_DonePlinth : m_AheadPlinth) : (isDone ? m_DoneStone : m_AheadStone);
    Place(*stone, StoneAt(level)).FindInChildren<engine::Label>()->SetText(std::to_string(level));
  }
}

// What is still ahead looks locked, as in the lobby.
float LevelRoadScreen::PlaceSign(const Milestone& milestone, float end) {
  const bool isOpen = milestone.level <= m_Levels->GetLevel();
  const engine::Template& original = milestone.slot.empty() ? *m_PictureSign : *m_SlotSign;
  const float half = original.GetOriginal().GetSize().x / 2;
  const Vec2 stone = StoneAt(milestone.level);
  const Vec2 place{std::max(stone.x, end + half), stone.y + kBehindPath};
  Node& sign = Place(original, place);
  Node& board = *sign.FindChild("Board");
  if (milestone.slot.empty()) {
    board.Find<engine::Image>()->SetSprite(milestone.picture);
  } else if (const auto slot = engine::Template::FindByName(milestone.slot)) {
    Node& thumbnail = Instantiate(*slot, board);
    thumbnail.SetScale(board.GetSize().x / thumbnail.GetSize().x);
    for (const char* part : {"Lock", "Game", "Art/Reflection"}) {
      thumbnail.FindChild(part)->SetActive(false);
    }
    thumbnail.FindInChildren<IconLocker>()->UpdateLockState(!isOpen);
  }
  if (auto* const locker = board.Find<IconLocker>()) locker->UpdateLockState(!isOpen);
  Node& lock = *sign.FindChild("Lock");
  lock.SetActive(!isOpen);
  auto* const text = lock.FindChild("Text")->Find<engine::Label>();
  text->SetText(engine::FormatText(text->GetText(), milestone.level));
  return place.x + half;
}

void LevelRoadScreen::ShowNext(const std::vector<Milestone>& milestones) {
  const int level = m_Levels->GetLevel();
  const auto next = std::ranges::upper_bound(milestones, level, {}, &Milestone::level);
  m_NextText->GetNode().GetParent()->SetActive(next != milestones.end());
  if (next == milestones.end()) return;
  std::string name = next->name;
  if (name.empty()) {
    const auto thumbnail = engine::Template::FindByName(next->slot);
    name = thumbnail->GetOriginal().FindChild("Title")->Find<engine::Label>()->GetText();
  }
  const int left = next->level - level;
  m_NextText->SetText(Translate(left == 1 ? "Road/NextLevel" : "Road/LevelsTo",
                                {{"LEVELS", std::to_string(left)}, {"NAME", name}}));
}

engine::Task<> LevelRoadScreen::OnFadeIn() {
  co_await AnimatedScreenView::OnFadeIn();
  engine::Forget(HopTo(std::min(m_Levels->GetLevel(), kLevels)));
}

engine::Task<> LevelRoadScreen::HopTo(int level) {
  const engine::CancellationToken token = GetRoutineToken();
  int at = std::atoi(m_BadgeLevel->GetText().c_str());
  engine::PlayerPreferences().SetInt(kSeenLevel, level);
  while (at < level) {
    const Vec2 from = StoneAt(at), to = StoneAt(++at);
    m_HopSound.PlayOnMainController();
    co_await engine::TweenValue(
        *m_Badge, 0, 1, {kHopSeconds, engine::Ease::Linear}, [=, this](float part) {
          const float rise = 4 * kHopHeight * part * (1 - part);
          m_Badge->SetAnchoredPosition(from + (to - from) * part + Vec2{0, rise});
        });
    token.ThrowIfCancelled();
    m_BadgeLevel->SetText(BadgeText(at, m_Levels->GetLevel()));
  }
}

ENGINE_DESCRIBE(LevelRoadIconAndNotificationBubbleWidget) {
  fields.Add("OpenScreenButton", m_OpenScreenButton);
}

void LevelRoadIconAndNotificationBubbleWidget::Initialize(engine::Ref<IContext>) {
  m_OpenScreenButton->clicked.Connect(
      *this, &LevelRoadIconAndNotificationBubbleWidget::OpenLevelRoadScreen);
}

void LevelRoadIconAndNotificationBubbleWidget::OpenLevelRoadScreen() {
  GetWidgetProvider()->GetScreenHolder()->Show(LevelRoadScreen::ID);
}

}  // namespace velmora
