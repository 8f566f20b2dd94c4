#include "framework/audio/MusicLevel.h"

#include <algorithm>

#include "engine/sound/Mixer.h"

namespace velmora {
namespace {

constexpr float kSecondsDown = 0.15f;
constexpr float kSecondsBack = 0.8f;

}  // namespace

MusicLevel::~MusicLevel() {
  if (m_Decibels != 0) Set(0);
}

std::shared_ptr<const float> MusicLevel::Lower(float decibels) {
  const auto wish = std::make_shared<const float>(decibels);
  m_Wishes.push_back(wish);
  return wish;
}

void MusicLevel::Update(float seconds) {
  float wanted = 0;
  std::erase_if(m_Wishes, [&](const auto& kept) {
    const auto wish = kept.lock();
    if (wish) wanted = std::max(wanted, *wish);
    return !wish;
  });
  if (wanted != m_Wanted) {
    m_Wanted = wanted;
    m_Speed = wanted > m_Decibels ? (wanted - m_Decibels) / kSecondsDown
                                  : (m_Decibels - wanted) / kSecondsBack;
  }
  if (m_Decibels == m_Wanted) return;
  const float step = m_Speed * seconds;
  Set(std::clamp(m_Wanted, m_Decibels - step, m_Decibels + step));
}

void MusicLevel::Set(float decibels) {
  m_Decibels = decibels;
  engine::Mixer::Main().SetParameter("MusicLevel", -decibels);
}

}  // namespace velmora
