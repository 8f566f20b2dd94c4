#include "engine/sound/Mixer.h"

#include <algorithm>
#include <cmath>

#include "engine/data/Files.h"
#include "engine/data/Json.h"
#include "engine/log/Log.h"
#include "engine/sound/Voice.h"

namespace engine {
namespace {

struct StoredGroup {
  std::string name, parameter, parent;

  void DescribeTo(Fields& fields) {
    fields.Add("Name", name);
    fields.Add("Parameter", parameter);
    fields.Add("Parent", parent);
  }
};

std::unique_ptr<Mixer> MakeMain() {
  auto mixer = std::make_unique<Mixer>();
  const std::string file = "content/sound-groups.json";
  try {
    const std::string text = ReadText(GameFolder() / file);
    for (const auto& group : FromJson<std::vector<StoredGroup>>(text, file)) {
      mixer->AddGroup(group.name, group.parameter, mixer->FindGroup(group.parent));
    }
  } catch (const std::exception& error) {
    LogWarning("Sound groups: {}", error.what());
  }
  return mixer;
}

}  // namespace

Mixer& Mixer::Main() {
  static const std::unique_ptr<Mixer> mixer = MakeMain();
  return *mixer;
}

Mixer::Mixer() = default;
Mixer::~Mixer() = default;

void Mixer::Render(float* stereo, int frames) {
  std::fill_n(stereo, 2 * frames, 0.0f);
  {
    std::lock_guard lock(m_Mutex);
    for (const auto& voice : m_Voices) {
      if (!voice->ended) voice->Mix(stereo, frames, m_Now, kRate);
    }
    m_Now += frames;
  }
  m_Limiter.Apply(stereo, frames);
}

SoundGroup& Mixer::AddGroup(std::string name, std::string parameter, const SoundGroup* parent) {
  m_Groups.push_back(std::make_unique<SoundGroup>(
      SoundGroup{std::move(name), std::move(parameter), parent ? parent : &m_Root}));
  return *m_Groups.back();
}

const SoundGroup* Mixer::FindGroup(std::string_view name) const {
  const auto found = std::ranges::find(
      m_Groups, name, [](const auto& group) -> std::string_view { return group->name; });
  return found == m_Groups.end() ? nullptr : found->get();
}

bool Mixer::SetParameter(std::string_view name, float decibels) {
  std::lock_guard lock(m_Mutex);
  bool found = false;
  for (const auto& group : m_Groups) {
    if (group->parameter != name) continue;
    group->decibels = decibels;
    group->gain = decibels <= kSilentDecibels ? 0 : std::pow(10.0f, decibels / 20);
    found = true;
  }
  return found;
}

float Mixer::GetParameter(std::string_view name) const {
  for (const auto& group : m_Groups) {
    if (group->parameter == name) return group->decibels;
  }
  return 0;
}

void Mixer::SetMuted(bool muted) {
  std::lock_guard lock(m_Mutex);
  m_Root.gain = muted ? 0 : 1;
}

void Mixer::Clean() {
  std::vector<std::shared_ptr<Voice>> ended;  // freed after the lock
  std::lock_guard lock(m_Mutex);
  std::erase_if(m_Voices, [&](auto& voice) {
    if (!voice->ended) return false;
    ended.push_back(std::move(voice));
    return true;
  });
}

void Mixer::Add(std::shared_ptr<Voice> voice) {
  std::lock_guard lock(m_Mutex);
  m_Voices.push_back(std::move(voice));
}

}  // namespace engine
