/*
 * Times showing and closing a screen through its holder, beside switching the same tree of nodes
 * on and off directly. Both build the tree from JSON before timing begins, and each pass undoes
 * what it did.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include "engine/scene/Scene.h"
#include "framework/app/Context.h"
#include "framework/screens/ScreenHolder.h"
#include "framework/screens/ScreenView.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {
namespace {

class ListScreen final : public ScreenView<ListScreen> {
  ENGINE_TYPE(ListScreen)
};
ENGINE_DESCRIBE(ListScreen) { Screen::DescribeTo(fields); }
class ListRow final : public ScreenWidget {
  ENGINE_TYPE(ListRow)
};
ENGINE_DESCRIBE(ListRow) {}
class BenchHolder final : public ScreenHolder {
  ENGINE_TYPE(BenchHolder)
 public:
  void Start(engine::Ref<IContext> context) {
    // The loader gets an empty list of sources, so the one screen is handed over ready made
    // through PreInitScreen.
    Initialize(context, engine::Make<ScreenLoader>(std::vector<ScreenLoader::Source>()));
  }
  // The loop closes the only screen, which leaves the holder with none.
  bool CanBeEmpty() const override { return true; }
};
ENGINE_DESCRIBE(BenchHolder) { ScreenHolder::DescribeTo(fields); }

// 100 nodes: 33 widgets with a picture and a text each.
ListScreen& MakeScreen(engine::Node& parent) {
  std::string rows;
  for (int i = 0; i < 33; ++i) {
    // The comma goes before each row but the first, as JSON allows none after the last. The root
    // and 33 rows of 3 nodes make 1 + 33 * 3 = 100.
    rows += std::string(i ? "," : "") +
            R"({"ListRow": {}, "Children": [{"Image": {}}, {"Label": "Coins"}]})";
  }
  const auto list = engine::Template::FromJson(
      R"({"Active": false, "ListScreen": {}, "Children": [)" + rows + "]}", "list");
  return *Instantiate(*list, parent).Find<ListScreen>();
}

// Plain equivalent: the nodes alone.
void SwitchNodesOnAndOff(benchmark::State& state) {
  const auto scene = engine::Make<engine::Scene>("Bench");
  engine::Node& screen = MakeScreen(scene->GetRoot()).GetNode();
  for (auto _ : state) {
    screen.SetActive(true);
    screen.SetActive(false);
  }
}
BENCHMARK(SwitchNodesOnAndOff)->Unit(benchmark::kMicrosecond);

void ShowAndCloseScreen(benchmark::State& state) {
  const auto scene = engine::Make<engine::Scene>("Bench");
  const auto context = engine::Make<AppContext>();
  BenchHolder& holder = scene->GetRoot().AddChild("Holder").AddComponent<BenchHolder>();
  holder.Start(engine::Ref<IContext>(context));
  Forget(holder.PreInitScreen(ListScreen::ID, MakeScreen(holder.GetTransform())));
  for (auto _ : state) {
    holder.Show(ListScreen::ID);
    // A pass that showed nothing would otherwise be reported as a very fast one.
    if (!holder.GetTopOnStack()) state.SkipWithError("not shown");
    holder.Close(ListScreen::ID);
  }
}
BENCHMARK(ShowAndCloseScreen)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace velmora
