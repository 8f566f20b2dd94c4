#include "sounds/Effects.h"

#include <algorithm>
#include <cmath>

#include "sounds/Synthesis.h"

namespace velmora {

namespace {

using enum Tone::Colour;

Sound Click(double pitch) {
  return Sound(0.12)
      .Add(Tone{.length = 0.07, .from = pitch * 1.5, .to = pitch, .colour = Wood})
      .Add(Noise{.length = 0.012, .from = 3500, .gain = 0.25});
}

Sound Whoosh(double length, double from, double middle, double to) {
  return Sound(length)
      .Add(Noise{.length = length * 0.6,
                 .from = from,
                 .to = middle,
                 .gain = 0.8,
                 .peak = 0.8,
                 .width = 0.7})
      .Add(Noise{.start = length * 0.35,
                 .length = length * 0.65,
                 .from = middle,
                 .to = to,
                 .peak = 0.25,
                 .width = 0.7});
}

Sound Coin(double pitch) {
  return Sound(0.5)
      .Add(Tone{.length = 0.09, .from = pitch, .gain = 0.6, .attack = 0.001, .colour = Bell})
      .Add(Tone{
          .start = 0.055, .length = 0.42, .from = pitch * 1.335, .attack = 0.001, .colour = Bell});
}

Sound Coins(int count, double length) {
  Sound sound(length + 0.5);
  for (int i = 0; i < count; ++i) {
    const double start = length * i / count + 0.03 * sound.Random();
    const double pitch = 1900 + 900 * sound.Random();
    sound.Add(Tone{.start = start,
                   .length = 0.25,
                   .from = pitch,
                   .gain = 0.3 + 0.4 * sound.Random(),
                   .attack = 0.001,
                   .colour = Bell});
  }
  return sound.AddRoom(0.3);
}

// Many wings at once, and a squeak now and then.
Sound Bats() {
  constexpr int kBeats = 48;
  Sound sound(2, true);
  for (int i = 0; i < kBeats; ++i) {
    const double start = 2.0 * i / kBeats + 0.02 * sound.Random();
    sound.Add(Noise{.start = start,
                    .length = 0.075,
                    .from = 800 + 900 * sound.Random(),
                    .to = 350,
                    .gain = 0.4 + 0.6 * sound.Random(),
                    .peak = 0.3,
                    .width = 0.8});
    if (i % 7) continue;
    const double pitch = 3900 + 1700 * sound.Random();
    sound.Add(
        Tone{.start = start, .length = 0.06, .from = pitch, .to = pitch * 1.25, .gain = 0.09});
  }
  return sound.AddRoom(0.15);
}

// Coins on coins, for as long as an amount counts up.
Sound WinRoll() {
  constexpr int kCoins = 32;
  Sound sound(2, true);
  for (int i = 0; i < kCoins; ++i) {
    const double start = 2.0 * i / kCoins;
    const double accent = i % 4 ? 0.45 : 0.8;
    sound.Add(Tone{.start = start,
                   .length = 0.09,
                   .from = Pentatonic(1046.5, i * 3 % 7),
                   .gain = accent,
                   .attack = 0.001,
                   .colour = Bell});
    sound.Add(
        Tone{.start = start, .length = 0.03, .from = 2100, .gain = accent / 2, .colour = Wood});
  }
  return sound.AddRoom(0.2);
}

Sound Sparkle(int count, double length) {
  Sound sound(length + 0.7);
  for (int i = 0; i < count; ++i) {
    const int step = int(i * 9.0 / count + 3 * sound.Random());
    sound.Add(Tone{.start = length * i / count,
                   .length = 0.5,
                   .from = Pentatonic(1046.5, step),
                   .gain = 0.35 + 0.3 * sound.Random(),
                   .attack = 0.002,
                   .colour = Bell});
  }
  return sound.AddRoom(0.8);
}

// A drum that turns: soft air and the light ticking of its pawl, twelve times a second.
Sound SpinLoop() {
  constexpr int kTicks = 12;
  Sound sound(1, true);
  for (int i = 0; i < kTicks; ++i) {
    const double start = double(i) / kTicks;
    sound.Add(Noise{.start = start,
                    .length = 2.0 / kTicks,
                    .from = 700,
                    .gain = 0.35,
                    .peak = 0.5,
                    .width = 0.9});
    sound.Add(Tone{.start = start,
                   .length = 0.035,
                   .from = i % 2 ? 620.0 : 560.0,
                   .gain = 0.35,
                   .colour = Wood});
  }
  return sound;
}

// Played when a reel begins to bounce: it strikes where the bounce is deepest.
Sound ReelStop(double pitch) {
  constexpr double kDeepest = 0.1;
  return Sound(0.4 + kDeepest)
      .Add(Tone{.start = kDeepest, .length = 0.2, .from = pitch * 1.9, .to = pitch, .colour = Warm})
      .Add(Tone{
          .start = kDeepest, .length = 0.05, .from = 900, .to = 700, .gain = 0.8, .colour = Wood})
      .Add(Noise{
          .start = kDeepest, .length = 0.07, .from = 1200, .to = 500, .gain = 0.4, .peak = 0.05})
      .AddRoom(0.25);
}

// Gems that fall on velvet over wood, and once more a little softer.
Sound ReelGlass(double pitch) {
  Sound sound(0.5);
  sound.Add(Tone{.length = 0.14, .from = 150, .to = 70, .gain = 1.3, .colour = Warm});
  for (const auto& [start, gain] : {std::pair(0.0, 1.0), std::pair(0.05, 0.7), {0.16, 0.3}}) {
    sound
        .Add(Tone{.start = start,
                  .length = 0.16,
                  .from = pitch * (1 + start),
                  .gain = gain,
                  .attack = 0.001,
                  .colour = Bell})
        .Add(Tone{.start = start,
                  .length = 0.03,
                  .from = pitch / 2,
                  .gain = 0.5 * gain,
                  .attack = 0.001,
                  .colour = Wood});
  }
  return sound.AddRoom(0.2);
}

// A box of gems that is tipped out.
Sound GemsFall() {
  constexpr int kGems = 18;
  Sound sound(1);
  sound.Add(
      Noise{.length = 0.75, .from = 3200, .to = 900, .gain = 0.25, .peak = 0.3, .width = 1.2});
  for (int i = 0; i < kGems; ++i) {
    const double place = double(i) / kGems;
    sound.Add(Tone{.start = 0.12 + 0.5 * std::pow(place, 0.8),
                   .length = 0.12,
                   .from = Pentatonic(1568, i * 3 % 8) * (1.25 - 0.4 * place),
                   .gain = 0.22 + 0.13 * (i % 3),
                   .attack = 0.001,
                   .colour = Bell});
  }
  return sound.AddRoom(0.25);
}

// Stones on basalt.
Sound ReelStone(double pitch) {
  return Sound(0.45)
      .Add(Tone{.length = 0.2, .from = pitch * 2, .to = pitch, .gain = 1.2, .colour = Warm})
      .Add(Noise{.length = 0.1, .from = 700, .to = 260, .gain = 0.7, .peak = 0.03})
      .Add(Noise{.start = 0.09, .length = 0.07, .from = 1100, .to = 500, .gain = 0.2, .peak = 0.03})
      .AddRoom(0.2);
}

// A slope that gives way.
Sound StonesFall() {
  constexpr int kStones = 14;
  Sound sound(1);
  sound.Add(Noise{.length = 0.8, .from = 420, .to = 130, .peak = 0.25, .width = 1.3});
  for (int i = 0; i < kStones; ++i) {
    sound.Add(Tone{.start = 0.03 + 0.5 * i / kStones,
                   .length = 0.06,
                   .from = 150 + 190 * sound.Random(),
                   .to = 110,
                   .gain = 0.3 + 0.3 * sound.Random(),
                   .colour = Wood});
  }
  return sound.AddRoom(0.25);
}

// Stone and glass burst in a gust of fire, on a tone.
Sound Burst(double pitch) {
  Sound sound(0.9);
  sound.Add(Tone{.length = 0.35, .from = 170, .to = 48, .gain = 1.1, .colour = Warm})
      .Add(Noise{.length = 0.5, .from = 2400, .to = 350, .gain = 0.9, .peak = 0.03, .width = 1.4})
      .Add(Tone{.length = 0.5, .from = pitch, .gain = 0.55, .colour = Warm});
  for (int i = 0; i < 7; ++i) {
    sound.Add(Tone{.start = 0.02 + 0.05 * i,
                   .length = 0.25,
                   .from = pitch * (i % 2 ? 4 : 3),
                   .gain = 0.3 - 0.03 * i,
                   .attack = 0.001,
                   .colour = Bell});
  }
  return sound.AddRoom(0.35);
}

// A heart beats, and a tone climbs, while the last reels still turn.
Sound Tension() {
  constexpr int kBeats = 8;
  Sound sound(2, true);
  for (int i = 0; i < kBeats; ++i) {
    const double start = 0.25 * i;
    sound.Add(Tone{.start = start,
                   .length = 0.24,
                   .from = 130.8,
                   .to = 65.4,
                   .gain = i % 2 ? 0.5 : 1,
                   .attack = 0.01,
                   .colour = Warm});
    sound.Add(Tone{.start = start,
                   .length = 0.4,
                   .from = Pentatonic(523.3, i),
                   .gain = 0.5,
                   .attack = 0.01,
                   .colour = Bell});
    sound.Add(Noise{.start = start, .length = 0.5, .from = 1800, .gain = 0.12, .peak = 0.5});
  }
  return sound.AddRoom(0.5);
}

// It is lifted, and falls on its other side.
Sound Card(double pitch) {
  return Sound(0.16)
      .Add(
          Noise{.length = 0.07, .from = 2600 * pitch, .to = 1500 * pitch, .gain = 0.8, .peak = 0.2})
      .Add(Noise{
          .start = 0.05, .length = 0.1, .from = 1400 * pitch, .to = 3200 * pitch, .peak = 0.15});
}

// The next multiplier slides into its frame, a moment after the reels have started.
Sound LadderStep(double pitch) {
  constexpr double kMoment = 0.1;
  return Sound(0.8)
      .Add(Noise{
          .start = kMoment, .length = 0.08, .from = 1200 * pitch, .to = 3000 * pitch, .gain = 0.25})
      .Add(Tone{
          .start = kMoment, .length = 0.6, .from = 659.3 * pitch, .attack = 0.002, .colour = Bell})
      .Add(Tone{
          .start = kMoment, .length = 0.25, .from = 329.6 * pitch, .gain = 0.5, .colour = Warm});
}

// Thick paint runs into a cell, on a tone.
Sound Flood(double pitch) {
  return Sound(0.45)
      .Add(Tone{.length = 0.16,
                .from = pitch * 0.55,
                .to = pitch,
                .gain = 0.9,
                .attack = 0.01,
                .colour = Warm})
      .Add(Tone{.start = 0.07,
                .length = 0.3,
                .from = pitch * 2,
                .gain = 0.35,
                .attack = 0.001,
                .colour = Bell})
      .Add(Noise{.length = 0.22, .from = 1000, .to = 350, .gain = 0.5, .peak = 0.15})
      .AddRoom(0.2);
}

// All reels stand in paint.
Sound FullFlood() {
  Sound sound = Whoosh(1.3, 250, 1500, 300);
  for (int i = 0; i < 8; ++i) {
    sound.Add(Tone{.start = 0.06 * i,
                   .length = 0.7,
                   .from = Pentatonic(440, i),
                   .gain = 0.5,
                   .attack = 0.001,
                   .colour = Bell});
  }
  return sound.AddRoom(0.4);
}

Sound Boom() {
  return Sound(1.4)
      .Add(Tone{.length = 0.9, .from = 130, .to = 38, .gain = 1.2, .colour = Warm})
      .Add(Noise{.length = 1.1, .from = 900, .to = 120, .gain = 0.9, .peak = 0.02, .width = 1.3})
      .AddRoom(0.5);
}

// Of a dragon: a growl that breaks open, each pulse of it a tone by itself, and the breath in it.
Sound Roar() {
  Sound sound(2.2);
  for (double time = 0.05; time < 1.5; time += 0.019 + 0.006 * sound.Random()) {
    const double open = std::min(1.0, time / 0.35) * std::min(1.0, (1.6 - time) / 0.8);
    sound.Add(Tone{.start = time,
                   .length = 0.07,
                   .from = 95 + 190 * open + 25 * sound.Random(),
                   .to = 70,
                   .gain = 0.25 + 0.75 * open,
                   .attack = 0.002,
                   .colour = Warm});
  }
  return sound
      .Add(Noise{.length = 1.7, .from = 500, .to = 260, .gain = 1.1, .peak = 0.25, .width = 1.1})
      .Add(Noise{.start = 0.2, .length = 1.2, .from = 1500, .to = 800, .gain = 0.5, .peak = 0.2})
      .AddRoom(0.5);
}

}  // namespace

std::vector<Effect> MakeEffects() {
  std::vector<Effect> effects;
  const auto add = [&](const std::string& name, double level, const Sound& sound,
                       bool loop = false) {
    effects.push_back({name, level, loop, sound.Finish()});
  };
  add("click", -22, Click(620));
  add("back", -22, Click(420));
  add("toggle-on", -22,
      Sound(0.25)
          .Add(Tone{.length = 0.08, .from = 587, .colour = Wood})
          .Add(Tone{.start = 0.07, .length = 0.14, .from = 880, .colour = Wood}));
  add("toggle-off", -22,
      Sound(0.25)
          .Add(Tone{.length = 0.08, .from = 880, .colour = Wood})
          .Add(Tone{.start = 0.07, .length = 0.14, .from = 587, .colour = Wood}));
  // The bet climbs a scale, and knocks softly where it can't go on.
  for (int step = 1; step <= 10; ++step) {
    add("bet-" + std::to_string(step), -22.5,
        Sound(0.3)
            .Add(Tone{.length = 0.07, .from = Pentatonic(392, step - 1), .colour = Wood})
            .Add(Tone{
                .length = 0.24, .from = Pentatonic(784, step - 1), .gain = 0.3, .colour = Bell}));
  }
  add("knock", -25,
      Sound(0.16)
          .Add(Tone{.length = 0.1, .from = 210, .to = 150, .colour = Wood})
          .Add(Tone{.start = 0.01, .length = 0.08, .from = 120, .to = 90, .colour = Warm}));
  add("popup-open", -20.5,
      Whoosh(0.3, 350, 1500, 2200)
          .Add(Tone{.start = 0.06,
                    .length = 0.2,
                    .from = 392,
                    .to = 784,
                    .gain = 0.35,
                    .attack = 0.02,
                    .colour = Warm}));
  add("popup-close", -22,
      Whoosh(0.26, 1800, 900, 300)
          .Add(Tone{.length = 0.16,
                    .from = 660,
                    .to = 330,
                    .gain = 0.3,
                    .attack = 0.02,
                    .colour = Warm}));
  add("whoosh", -19.5, Whoosh(0.5, 250, 1600, 400));
  add("whoosh-short", -21, Whoosh(0.22, 500, 2000, 900));
  add("bats", -23, Bats(), true);
  // Many arrive one after another: a melody, not a machine.
  for (int coin = 1; coin <= 4; ++coin) {
    add("coin-" + std::to_string(coin), -24, Coin(Pentatonic(1046.5, coin)));
  }
  add("coins", -16.5, Coins(14, 0.8));
  add("coins-many", -15, Coins(48, 2.2));
  add("win-roll", -20, WinRoll(), true);
  add("sparkle", -18.5, Sparkle(9, 0.45));
  add("spin-start", -26,
      Whoosh(0.35, 300, 900, 1300)
          .Add(Tone{.length = 0.12, .from = 300, .to = 150, .gain = 0.7, .colour = Warm}));
  add("spin-loop", -30, SpinLoop(), true);
  // Each reel stops a little higher than the one before.
  for (int reel = 1; reel <= 6; ++reel) {
    add("reel-stop-" + std::to_string(reel), -25.5, ReelStop(88 * std::pow(2, (reel - 1) / 12.0)));
  }
  for (int reel = 1; reel <= 5; ++reel) {
    add("reel-glass-" + std::to_string(reel), -26, ReelGlass(Pentatonic(1760, reel - 1)));
  }
  add("gems-fall", -27, GemsFall());
  for (int reel = 1; reel <= 6; ++reel) {
    add("reel-stone-" + std::to_string(reel), -25.5, ReelStone(62 + 5 * reel));
  }
  add("stones-fall", -26, StonesFall());
  // Each burst in a row is a tone higher.
  for (int burst = 1; burst <= 3; ++burst) {
    add("burst-" + std::to_string(burst), -19, Burst(392 * std::pow(2, (burst - 1) / 6.0)));
  }
  add("tension", -22, Tension(), true);
  add("card", -21, Card(1));
  // Symbols that turn over one after another, each deeper.
  for (int turn = 1; turn <= 8; ++turn) {
    add("flip-" + std::to_string(turn), -25, Card(std::pow(2, (2 - turn) / 12.0)));
  }
  for (int step = 1; step <= 12; ++step) {
    add("ladder-" + std::to_string(step), -22, LadderStep(std::pow(2, (step - 1) / 12.0)));
  }
  // Cell by cell, each a step higher.
  for (int cell = 1; cell <= 9; ++cell) {
    add("flood-" + std::to_string(cell), -22, Flood(Pentatonic(220, cell - 1)));
  }
  add("flood-full", -17, FullFlood());
  // Up to twenty a second, which would buzz if they were alike.
  for (int tick = 1; tick <= 3; ++tick) {
    const double pitch = 800 + 90 * tick;
    add("wheel-tick-" + std::to_string(tick), -25,
        Sound(0.07).Add(Tone{
            .length = 0.05, .from = pitch, .to = pitch * 0.8, .attack = 0.001, .colour = Wood}));
  }
  add("place", -20,
      Sound(0.3)
          .Add(Tone{.length = 0.12, .from = 330, .to = 220, .colour = Wood})
          .Add(Tone{.start = 0.04, .length = 0.24, .from = 988, .gain = 0.3, .colour = Bell}));
  add("pop", -21, Sound(0.15).Add(Tone{.length = 0.11, .from = 320, .to = 950, .attack = 0.004}));
  add("boom", -15, Boom());
  add("roar", -15, Roar());
  return effects;
}

}  // namespace velmora
