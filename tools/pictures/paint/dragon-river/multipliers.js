// The balls that show Dragon River's multipliers.
// clang-format off
import {
  blade, circle, fill, fineSheet, glow, kTurn, outwards, solid, stroke
} from '../kit.js';
// clang-format on


import {kWater} from './materials.js';

// Used ones are dull, the current one burns, the last one is gold.
const kBalls = {
  used: {
    radius: 29,
    colours: ['#4f8f86', '#1f5a58', '#0a2c30']
  },
  next: {
    radius: 37,
    colours: ['#c9ffd9', '#35b98a', '#0b5a4a']
  },
  last: {
    radius: 43,
    colours: ['#fff8c8', '#ffc53a', '#b0600e']
  },
  now: {
    radius: 58,
    colours: ['#ffffff', '#bfeaf6', '#3f8fc0']
  },
};

/** `kind` as in kBalls; the game writes a multiplier on it. */
export const ball = (kind) => fineSheet(200, 200, (pen) => {
  const {radius, colours} = kBalls[kind];
  if (kind === 'last') glow(pen, 100, 100, 84, '#ffd25a', 1, true);
  if (kind === 'now') {
    glow(pen, 100, 100, 100, '#7ff0ff', 1, true);
    solid(pen, {edge: 5, depth: 1, shine: 0.6}, (pen) => {
      const water = outwards(100, 100, 92, [[kWater[0], 0.5], [kWater[1], 0.75], [kWater[2], 1]]);
      for (let i = 0; i < 11; i++) {
        const from = kTurn * i / 11 + 0.15, to = from + 0.28;
        fill(
            pen, water,
            blade(
                100 + 48 * Math.cos(from), 100 + 48 * Math.sin(from), 100 + 92 * Math.cos(to),
                100 + 92 * Math.sin(to), 13, 0.12));
      }
    });
  }
  const shine = kind === 'used' ? 0.2 : 0.7, shadow = {colour: '#01141a99', down: 4, blur: 5};
  solid(pen, {edge: radius * 0.8, shine, gloss: 22, soft: 1.5, shadow}, (pen) => {
    const fillColour = outwards(100 - radius * 0.3, 100 - radius * 0.35, radius * 1.25, colours);
    fill(pen, fillColour, circle(100, 100, radius));
  });
  stroke(
      pen, kind === 'used' ? '#dcb45a8c' : '#ffd76a', kind === 'now' ? 6 : 3.4,
      circle(100, 100, radius + 1));
});
