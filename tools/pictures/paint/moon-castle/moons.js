// Moon Castle's multipliers: moons that wax, from a thin one to the full one.
// clang-format off
import {
  circle, clouds, downwards, fade, fineSheet, glow, mixColours, painted, place, rgb, solid,
  stroke, word
} from '../kit.js';
// clang-format on

const kNight = '#0a1c4e';

export const kMultipliers = [1, 2, 3, 4, 5, 6, 8, 10];

/** The moon of a multiplier; `state` is "used", "now" or "next". */
export function waxingMoon(index, state, text = `×${kMultipliers[index]}`) {
  const radius = {used: 32, now: 50, next: 38}[state], size = {used: 32, now: 56, next: 40}[state];
  const last = index === kMultipliers.length - 1, lightPart = (index + 1) / kMultipliers.length;
  const [bright, sea, gold, amber, dark, darker, blue] =
      ['#fafdff', '#a8c4e8', '#fffad6', '#f6b034', '#264886', '#102454', '#2c4a80'].map(rgb);
  const ball = painted(2 * radius, 2 * radius, (px, py) => {
    const x = px / radius - 1, y = py / radius - 1, distance = Math.hypot(x, y);
    if (distance >= 1) return null;
    const shadowEdge = (1 - 2 * lightPart) * Math.sqrt(1 - y * y);
    const seas = clouds(x * 1.7 + 4 + index, y * 1.7 + 2, 4, 31);
    const lightSide = last ?
        mixColours(gold, amber, 0.5 * fade(0.4, 0.7, seas) + 0.25 * distance ** 2) :
        mixColours(bright, sea, 0.6 * fade(0.42, 0.66, seas) + 0.2 * distance ** 2);
    const light = last ? 1 : fade(shadowEdge - 0.07, shadowEdge + 0.07, x);
    const colour = mixColours(mixColours(dark, darker, distance ** 2), lightSide, light);
    return [...mixColours(colour, blue, state === 'used' ? 0.55 : 0), fade(1, 0.97, distance)];
  }, 0.5);
  const letters = {
    used: ['#b8cdec', '#9db8de'],
    now: ['#fffbd2', '#ffe27a', '#ffab22', '#fff0b0'],
    next: last ? ['#ffffff', '#fff3c0', '#ffd24a'] : ['#ffffff', '#f2f9ff', '#c0ddfa'],
  }[state];
  return fineSheet(150, 150, (pen) => {
    if (state === 'now') glow(pen, 75, 75, 75, '#bfe6ff', 0.95, true);
    if (state === 'next' && last) glow(pen, 75, 75, 66, '#ffd25a', 0.85, true);
    place(pen, ball, 75, 75, 2 * radius);
    if (state === 'now') {
      goldenRing(pen, radius);
    } else {
      const rim = last ? '#ffe28cf2' : state === 'used' ? '#96bae873' : '#d6eaffd9';
      stroke(pen, rim, 2.5, circle(75, 75, radius + 1.5));
    }
    word(pen, text, 75, 75 + size * 0.35, size, {colours: letters, rim: kNight});
  });
}

/** Lies around the present one. */
export const moonRing = () => fineSheet(150, 150, (pen) => {
  glow(pen, 75, 75, 75, '#bfe6ff', 0.7, true);
  goldenRing(pen, 50);
});

function goldenRing(pen, radius) {
  solid(pen, {edge: 3, depth: 1, shine: 0.9, soft: 0.5}, (pen) => {
    stroke(
        pen, downwards(20, 130, ['#ffffff', '#ffe9a0', '#f5b030']), 9, circle(75, 75, radius + 5));
  });
}
