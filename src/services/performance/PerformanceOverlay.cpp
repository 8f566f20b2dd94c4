#include "services/performance/PerformanceOverlay.h"

#include <unistd.h>

#include <fstream>

#include "engine/program/Program.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"

namespace velmora {
namespace {

constexpr float kSecondsBetweenNumbers = 0.5f;

// What the game holds in the machine's memory.
double MemoryInMegabytes() {
  size_t reserved = 0, used = 0;  // in pages
  std::ifstream("/proc/self/statm") >> reserved >> used;
  return double(used) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

}  // namespace

ENGINE_DESCRIBE(PerformanceOverlay) {
  fields.Add("Rate", m_Rate);
  fields.Add("Work", m_Work);
  fields.Add("Memory", m_Memory);
  fields.Add("Drawing", m_Drawing);
  fields.Add("FrameTimes", m_FrameTimes);
  fields.Add("MemoryUse", m_MemoryUse);
}

void PerformanceOverlay::OnEnabled() {
  m_Frames = 0;
  m_Seconds = m_WorkSeconds = 0;
}

void PerformanceOverlay::OnFrame() {
  const float seconds = engine::GameClock().RealDeltaTime();
  m_FrameTimes->Add(seconds);
  ++m_Frames;
  m_Seconds += seconds;
  if (const auto* program = engine::Program::Current()) m_WorkSeconds += program->GetWorkTime();
  if (m_Seconds >= kSecondsBetweenNumbers) ShowNumbers();
}

void PerformanceOverlay::ShowNumbers() {
  const double memory = MemoryInMegabytes();
  m_MemoryUse->Add(float(memory));
  m_Rate->SetText(engine::FormatText("{0:0} FPS", float(m_Frames) / m_Seconds));
  m_Work->SetText(engine::FormatText("{0:0.00} ms", m_WorkSeconds / float(m_Frames) * 1000));
  m_Memory->SetText(engine::FormatText("{0:N0} MB", memory));
  if (const auto* program = engine::Program::Current()) {
    m_Drawing->SetText(engine::FormatText("{0:N0} draw calls, {1:N0} objects",
                                          program->GetStatistics().drawCalls,
                                          engine::LivingObjectCount()));
  }
  OnEnabled();
}

}  // namespace velmora
