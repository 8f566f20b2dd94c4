// The moons of Moon Castle's ladder: they wax, from a thin one to the full one.
// clang-format off
import {
  circle, clouds, downwards, fade, fineSheet, glow, mixColours, painted, place, rgb, solid, stroke
} from '../kit.js';
// clang-format on

export const kMoons = 8;

/** The game writes a multiplier on it; `index` counts from 0. */
export function waxingMoon(index) {
  const radius = 38, last = index === kMoons - 1, lightPart = (index + 1) / kMoons;
  const [bright, sea, gold, amber, dark, darker] =
      ['#fafdff', '#a8c4e8', '#fffad6', '#f6b034', '#264886', '#102454'].map(rgb);
  const ball = painted(2 * radius, 2 * radius, (px, py) => {
    const x = px / radius - 1, y = py / radius - 1, distance = Math.hypot(x, y);
    if (distance >= 1) return null;
    const shadowEdge = (1 - 2 * lightPart) * Math.sqrt(1 - y * y);
    const seas = clouds(x * 1.7 + 4 + index, y * 1.7 + 2, 4, 31);
    const lightSide = last ?
        mixColours(gold, amber, 0.5 * fade(0.4, 0.7, seas) + 0.25 * distance ** 2) :
        mixColours(bright, sea, 0.6 * fade(0.42, 0.66, seas) + 0.2 * distance ** 2);
    const light = last ? 1 : fade(shadowEdge - 0.07, shadowEdge + 0.07, x);
    return [
      ...mixColours(mixColours(dark, darker, distance ** 2), lightSide, light),
      fade(1, 0.97, distance)
    ];
  }, 0.5);
  return fineSheet(150, 150, (pen) => {
    if (last) glow(pen, 75, 75, 66, '#ffd25a', 0.85, true);
    place(pen, ball, 75, 75, 2 * radius);
    stroke(pen, last ? '#ffe28cf2' : '#d6eaffd9', 2.5, circle(75, 75, radius + 1.5));
  });
}

/** Lies around the present one. */
export const moonRing = () => fineSheet(150, 150, (pen) => {
  glow(pen, 75, 75, 75, '#bfe6ff', 0.7, true);
  solid(pen, {edge: 3, depth: 1, shine: 0.9, soft: 0.5}, (pen) => {
    stroke(pen, downwards(20, 130, ['#ffffff', '#ffe9a0', '#f5b030']), 9, circle(75, 75, 55));
  });
});
