#pragma once

#include <filesystem>
#include <memory>

#include "framework/random/SeedRandom.h"
#include "framework/services/Lifecycle.h"
#include "slots/outcome/prototypes/PrototypeFile.h"
#include "slots/outcome/Recycler.h"
#include "slots/outcome/SlotComponents.h"

namespace velmora {

// Serves the slot's stored grids, and the list of wins for which there are any. Initialising it
// reads their file; asked before that, it throws.
class SlotStaticFilePrototypesProvider final : public engine::Object,
                                               public ISlotPrototypeProvider,
                                               public ISlotWinListProvider,
                                               public IInitializeAsync {
 public:
  SlotStaticFilePrototypesProvider(PrototypeFile::SlotShape slot, std::filesystem::path file)
      : m_Slot(slot), m_File(std::move(file)) {}
  // With grids that are there already.
  explicit SlotStaticFilePrototypesProvider(PrototypeFile prototypes)
      : m_Slot(), m_Prototypes(std::make_shared<PrototypeFile>(std::move(prototypes))) {}

  engine::Task<> InitializeAsync() override;
  void DeInitialize() override {}

  const std::vector<WinMultiplier>& GetWinList() const override { return Prototypes().Wins(); }
  // A random grid of that win, or of the nearest that is stored.
  std::shared_ptr<SymbolGrid> GetPrototype(WinMultiplier win) override;

 private:
  const PrototypeFile& Prototypes() const;
  std::size_t FindWin(WinMultiplier win) const;

  PrototypeFile::SlotShape m_Slot;
  std::filesystem::path m_File;
  std::shared_ptr<const PrototypeFile> m_Prototypes;  // megabytes, which no task should copy
  SeedRandom m_Random;
  Recycler<SymbolGrid> m_Grids;
};

}  // namespace velmora
