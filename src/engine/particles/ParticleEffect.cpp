#include "engine/particles/ParticleEffect.h"

#include "engine/data/AssetStore.h"

namespace engine {

void ParticleRange::DescribeTo(Fields& fields) {
  fields.Add("From", from);
  fields.Add("To", to);
}

void ParticleBurst::DescribeTo(Fields& fields) {
  fields.Add("Time", time);
  fields.Add("Count", count);
}

void ParticleSettings::DescribeTo(Fields& fields) {
  fields.Add("Duration", duration);
  fields.Add("Loops", loops);
  fields.Add("StartDelay", startDelay);
  fields.Add("StartsFull", startsFull);
  fields.Add("Rate", rate);
  fields.Add("RateDistance", rateDistance);
  fields.Add("Bursts", bursts);
  fields.Add("Maximum", maximum);
  fields.Add("Area", area);
  fields.Add("Radius", radius);
  fields.Add("FromEdge", fromEdge);
  fields.Add("Life", life);
  fields.Add("Speed", speed);
  fields.Add("Direction", direction);
  fields.Add("Spread", spread);
  fields.Add("Size", size);
  fields.Add("Angle", angle);
  fields.Add("Spin", spin);
  fields.Add("Tumble", tumble);
  fields.Add("Sprites", sprites);
  fields.Add("FramesPerSecond", framesPerSecond);
  fields.Add("Colors", colors);
  fields.Add("Gravity", gravity);
  fields.Add("Drag", drag);
  fields.Add("SizeOverLife", sizeOverLife);
  fields.Add("SpinOverLife", spinOverLife);
  fields.Add("ColorOverLife", colorOverLife);
  fields.Add("Stretch", stretch);
  fields.Add("IsAdditive", isAdditive);
  fields.Add("StaysBehind", staysBehind);
}

ENGINE_DESCRIBE(ParticleEffect) { m_Settings.DescribeTo(fields); }

std::shared_ptr<ParticleEffect> ParticleEffect::FindByName(const std::string& name) {
  return AssetStore::Main().Load<ParticleEffect>("particles/" + name);
}

}  // namespace engine
