#include "slots/outcome/prototypes/SlotStaticFilePrototypesProvider.h"

#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "engine/task/Waits.h"
#include "engine/time/TimeSpan.h"
#include "framework/random/ListExtensions.h"

namespace velmora {

engine::Task<> SlotStaticFilePrototypesProvider::InitializeAsync() {
  if (m_Prototypes) co_return;
  const auto start = std::chrono::steady_clock::now();
  auto load = engine::RunOnPool([slot = m_Slot, file = m_File] {
    try {
      return std::make_shared<const PrototypeFile>(
          PrototypeFile::Read(engine::ReadText(file), file.string(), slot));
    } catch (const std::exception& error) {
      throw std::runtime_error(
          fmt::format("Couldn't parse prototypes file! Exception: {}", error.what()));
    }
  });
  m_Prototypes = co_await load;
  const std::chrono::duration<double> time = std::chrono::steady_clock::now() - start;
  engine::LogInfo("Prototype file load: {}",
                  engine::TimeSpan::FromSeconds(time.count()).ToText("hh\\:mm\\:ss"));
}

const PrototypeFile& SlotStaticFilePrototypesProvider::Prototypes() const {
  if (!m_Prototypes) throw std::logic_error("Prototype provider wasn't inititalized yet!");
  return *m_Prototypes;
}

std::shared_ptr<SymbolGrid> SlotStaticFilePrototypesProvider::GetPrototype(WinMultiplier win) {
  const PrototypeFile& prototypes = Prototypes();
  const std::size_t place = FindWin(win);
  const auto count = static_cast<std::int32_t>(prototypes.GridCount(place));
  auto grid = m_Grids.Take();
  prototypes.CopyGrid(place, m_Random.Range(0, count), *grid);
  return grid;
}

std::size_t SlotStaticFilePrototypesProvider::FindWin(WinMultiplier win) const {
  const std::vector<WinMultiplier>& wins = Prototypes().Wins();
  auto found = std::ranges::find(wins, win);
  if (found == wins.end()) {
    found = std::ranges::min_element(
        wins, {}, [win](WinMultiplier stored) { return std::abs(stored.Percent - win.Percent); });
    engine::LogInfo("Couldn't find exact win: {}, will serve closest win: {}", win.ToText(),
                    found->ToText());
  }
  return found - wins.begin();
}

}  // namespace velmora
