// What comes and goes on the reels of Fire Mountain.
// clang-format off
import {
  box, downwards, fill, glow, kTurn, path, randomFrom, sheet, shining, stroke
} from '../kit.js';
// clang-format on


import {panel} from './frame.js';
import {kGold} from './materials.js';

/** A star of light with four points. */
const twinkle = (x, y, size) => path(
    `M${x} ${y - size}Q${x} ${y} ${x + size} ${y}Q${x} ${y} ${x} ${y + size}` +
    `Q${x} ${y} ${x - size} ${y}Q${x} ${y} ${x} ${y - size}z`);

/** The spark on a bomb's fuse. */
const fuse = () => sheet(120, 120, (pen) => {
  const random = randomFrom(2);
  glow(pen, 60, 60, 60, '#ff9a20', 0.9, true);
  for (let i = 0; i < 16; i++) {
    const angle = kTurn * random(), away = 14 + 30 * random();
    const right = away * Math.cos(angle), down = away * Math.sin(angle);
    stroke(
        pen, '#ffe080', 2.4, path(`M${60 + right / 2} ${60 + down / 2}l${right / 2} ${down / 2}`));
  }
  shining(pen, 12, (pen) => fill(pen, '#fffbe0', twinkle(60, 60, 28)));
});

/** Stands behind a winning symbol. */
const winCell = () => sheet(220, 200, (pen) => {
  const edge = box(37, 37, 146, 126, 18);
  shining(pen, 40, (pen) => fill(pen, '#ff9a201c', edge));
  shining(pen, 20, (pen) => stroke(pen, downwards(37, 163, kGold), 6, edge));
});

export const effects = {
  fuse: {paint: fuse},
  'win-cell': {paint: winCell},
  panel: {paint: panel},
};
