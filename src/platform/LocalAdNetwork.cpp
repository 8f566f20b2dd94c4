#include <set>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Display.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"
#include "engine/task/Waits.h"
#include "platform/AdCard.h"
#include "platform/IAdNetwork.h"

namespace velmora {
namespace {

using engine::Task;

enum class Course { Success, Failure, Silence, RewardAfterClose };

struct Behaviour {
  Course start = Course::Success;
  bool hasNoFill = false;
  double revenue = 0.01;
  std::vector<Course> shows;

  void DescribeTo(engine::Fields& fields) {
    fields.Add("Start", start);
    fields.Add("NoFill", hasNoFill);
    fields.Add("Revenue", revenue);
    fields.Add("Shows", shows);
  }
};

std::filesystem::path BehaviourFile() { return engine::DataFolder() / "Platform/Ads.json"; }

Behaviour ReadBehaviour() {
  if (!std::filesystem::exists(BehaviourFile())) return {};
  try {
    return engine::FromJson<Behaviour>(engine::ReadText(BehaviourFile()), BehaviourFile().string());
  } catch (const std::exception& error) {
    engine::LogError("Ads come as usual: {}", error.what());
    return {};
  }
}

Course TakeShow() {
  Behaviour behaviour = ReadBehaviour();
  if (behaviour.shows.empty()) return Course::Success;
  const Course first = behaviour.shows.front();
  behaviour.shows.erase(behaviour.shows.begin());
  engine::WriteFile(BehaviourFile(), engine::ToJson(behaviour, engine::JsonStyle::Indented));
  return first;
}

const char* NameOf(AdFormat format) {
  if (format == AdFormat::Banner) return "BANNER";
  return format == AdFormat::Rewarded ? "REWARDED" : "INTER";
}

class LocalAdNetwork final : public IAdNetwork {
 public:
  LocalAdNetwork() {
    // A banner comes anew in the new size.
    engine::MainDisplay().resized.Connect([this] {
      if (m_Banner) TellSoon(AdFormat::Banner, {AdEvent::Loaded});
    });
  }
  Task<bool> Start(AdAccount) override {
    m_Ready.clear();
    m_Banner = nullptr;
    const Course course = ReadBehaviour().start;
    co_await engine::Until([course] { return course != Course::Silence; });
    co_return course != Course::Failure;
  }
  void SetUserId(const std::string&) override {}
  std::string CountryCode() const override { return "US"; }
  void ShowDebugger() override { engine::LogInfo("The stand-in for ads has no debugger"); }

  void Load(AdFormat format, const std::string& adUnitId) override {
    m_UnitIds[format] = adUnitId;
    const bool isFilled = !ReadBehaviour().hasNoFill;
    engine::PostToMain([this, format, isFilled] {
      if (isFilled) m_Ready.insert(format);
      Tell(format, isFilled ? AdEvent::Loaded : AdEvent::LoadFailed);
    });
  }
  bool IsReady(AdFormat format) const override { return m_Ready.contains(format); }

  void Show(AdFormat format, const std::string& placement) override {
    m_Placement = placement;
    if (format == AdFormat::Banner) return ShowBanner();
    m_Ready.erase(format);
    const Course course = TakeShow();
    if (course == Course::Silence) return;
    if (course == Course::Failure) return TellSoon(format, {AdEvent::DisplayFailed});
    TellSoon(format, {AdEvent::Displayed, AdEvent::RevenuePaid});
    const bool hasReward = format == AdFormat::Rewarded;
    AdCard::Show(hasReward ? "Your reward comes in" : "The game goes on in",
                 [this, format, hasReward, course](bool wasWatched) {
                   if (!hasReward || !wasWatched) return TellSoon(format, {AdEvent::Hidden});
                   if (course == Course::RewardAfterClose) {
                     TellSoon(format, {AdEvent::Hidden, AdEvent::RewardReceived});
                   } else {
                     TellSoon(format, {AdEvent::RewardReceived, AdEvent::Hidden});
                   }
                 });
  }
  void Hide() override {
    if (m_Banner) m_Banner->SetActive(false);
  }
  float BannerHeight() const override {
    return m_Banner ? m_Banner->FindChild("Strip")->GetRect().height *
                          m_Banner->Find<engine::Canvas>()->GetScaleFactor()
                    : 0;
  }

 private:
  void ShowBanner() {
    if (!m_Banner) {
      const auto banner = engine::Template::FindByName("platform/banner");
      if (!banner) return;
      m_Banner = engine::Instantiate(*banner, engine::Scenes().GetKept().GetRoot());
    }
    m_Banner->SetActive(true);
  }
  void TellSoon(AdFormat format, std::vector<AdEvent> events) {
    engine::PostToMain([this, format, events = std::move(events)] {
      for (const AdEvent event : events) Tell(format, event);
    });
  }
  void Tell(AdFormat format, AdEvent event) {
    happened.Emit(format, event,
                  {.networkName = "Stand-in",
                   .adUnitId = m_UnitIds[format],
                   .adFormat = NameOf(format),
                   .placement = m_Placement,
                   .revenue = ReadBehaviour().revenue,
                   .revenuePrecision = "estimated"});
  }

  std::set<AdFormat> m_Ready;
  std::map<AdFormat, std::string> m_UnitIds;
  std::string m_Placement;
  engine::Ref<engine::Node> m_Banner;
};

}  // namespace

PlatformService<IAdNetwork>& AdNetwork() {
  static PlatformService<IAdNetwork> service(std::make_shared<LocalAdNetwork>());
  return service;
}

}  // namespace velmora
