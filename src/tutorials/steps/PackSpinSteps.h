#pragma once

#include "meta/packs/PackGameService.h"
#include "tutorials/steps/GuideTutorialStep.h"

// How the player finds a game around the slots: its first pack drops while he spins.
namespace velmora {

class PackGameStep : public GuideTutorialStep {
 public:
  void DescribeTo(engine::Fields& fields);

 protected:
  const std::string& GameName() const { return m_PackGame; }
  bool IsSlotOnTop() const;
  // Throw when there is none.
  engine::Ref<PackGameService> Game() const;
  engine::Node& SlotScreen() const;

 private:
  std::string m_PackGame;
};

// Gives the pack, and tells how more of them come.
class PackSpinTutorialStep final : public PackGameStep {
  ENGINE_TYPE(PackSpinTutorialStep)
 public:
  engine::Task<> StartAsync(engine::CancellationToken cancellation) override;

 private:
  void OnIdle() { m_IsIdle = true; }

  std::string m_SecondDialog;
  bool m_IsIdle = false;
};

// Leads into the game, through its button in the side bar.
class PackButtonClickTutorialStep final : public PackGameStep {
  ENGINE_TYPE(PackButtonClickTutorialStep)
 public:
  engine::Task<> StartAsync(engine::CancellationToken cancellation) override;
  void OnTutorialFinished() override;

 private:
  bool m_HasRun = false;
};

}  // namespace velmora
