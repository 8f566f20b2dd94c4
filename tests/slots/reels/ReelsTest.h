#pragma once

#include <mutex>

#include "engine/canvas/CanvasView.h"
#include "engine/canvas/Display.h"
#include "engine/draw/MadeContent.h"
#include "engine/object/Disposal.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/time/FrameLoop.h"
#include "framework/app/VeylEventsHandler.h"
#include "HasContent.h"
#include "LogCapture.h"
#include "slots/outcome/GameSettingsTest.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/SimpleSlotWidget.h"
#include "slots/reels/SlotSpinAnimationManager.h"

namespace velmora {

// The reels of one of the game's slots, as its players see them. `changes` are members of a
// template.
struct TestReels {
  TestReels(const SlotSettings& settings, const std::string& reels,
            const std::shared_ptr<AppContext>& app, const std::string& changes = "")
      : context(engine::Make<SimpleSlotContext>(app, settings)) {
    const auto content = engine::Template::FromJson(
        R"({"Canvas": {}, "Children": [{"Template": ")" + reels + "\"" + changes + "}]}", "test");
    widget = Instantiate(*content, scene->GetRoot()).FindInChildren<SimpleSlotWidget>();
    context->SetServiceLocator(services);
    widget->Initialize(engine::Ref<ISlotContext>(*context));
    const auto& profile = settings.AnimationProfile.GetProfile();
    manager = engine::Make<SlotSpinAnimationManager>(*widget,
                                                     *profile.ReelsMovementProfile.GetSettings());
    Show(Grid({}));
    widget->ApplyWidgetsToInnerCells();
  }
  ~TestReels() {
    scene.reset();
    engine::FreeDestroyed();
  }

  int IndexOf(std::string_view symbol) const {
    for (const SlotSymbolSettings* each : context->GetSlotSettings().Symbols->GetAll()) {
      if (each->GetName() == symbol) return each->SymbolIndex;
    }
    return -1;
  }
  // Of symbols by their index; the cells that are left out differ from spin to spin.
  std::shared_ptr<SymbolGrid> Grid(std::map<SymbolCoordinates, int> symbols) {
    const auto [width, height] = context->GetSlotSettings().SlotLayout.Size;
    auto grid = std::make_shared<SymbolGrid>(width, height);
    for (int i = ++spins; const SymbolCoordinates cell : grid->GetAllSymbolCoordinates()) {
      const auto given = symbols.find(cell);
      grid->SetSymbol(cell, given == symbols.end() ? i++ % 8 : given->second);
    }
    return grid;
  }
  void Show(std::shared_ptr<SymbolGrid> grid) {
    const auto result = std::make_shared<SpinResult>(grid);
    context->SetCurrentSpin(
        std::make_shared<SpinData>(1, CurrencyValue{{}, 100}, result, SlotWinType::NoWin));
    widget->SetSymbols(grid);
  }
  std::shared_ptr<AnimationCommand> Spin(int speed = 1, bool isSkippable = true) {
    SlotAnimationContext moment;
    moment.animationPhase = SlotAnimationPhase::Spin;
    moment.speedMultiplier = speed;
    moment.slotContext = engine::Ref<ISlotContext>(*context);
    auto command = manager->GetSpinAnimationCommand(moment, isSkippable);
    Forget(command->PlayAsync());
    return command;
  }

  std::shared_ptr<engine::Scene> scene = engine::Make<engine::Scene>("Test");
  std::shared_ptr<DependencyLocator> services = engine::Make<DependencyLocator>(nullptr);
  std::shared_ptr<SimpleSlotContext> context;
  engine::Ref<SimpleSlotWidget> widget;
  std::shared_ptr<SlotSpinAnimationManager> manager;
  int spins = 0;
};

class ReelsTest : public GameSettingsTest {
 protected:
  void SetUp() override {
    if (!HasContent()) GTEST_SKIP();
    static std::once_flag isLoaded;
    std::call_once(isLoaded, engine::LoadPicturesAndFonts);
    engine::MainDisplay().SetSize({1920, 1080});
    context->SetVeylEvents(engine::Make<VeylEventsHandler>());
  }
  TestReels Orchard(const std::string& changes = "") {
    return {Setting<SlotSettings>("GoldenOrchard"), "reels/golden-orchard", context, changes};
  }
  TestReels Jewels() {
    return {Setting<SlotSettings>("CrownJewels"), "reels/crown-jewels", context};
  }
  static void Frame() { engine::Frames().Step(1.0 / 60); }
};

}  // namespace velmora
