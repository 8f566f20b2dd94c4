// What comes and goes on the reels of Fire Mountain.
// clang-format off
import {
  box, downwards, fill, glow, kTurn, path, polygon, randomFrom, sheet, shining, stroke
} from '../kit.js';
// clang-format on


import {panel} from './frame.js';
import {kGold} from './materials.js';

/** A star of light with four points. */
const twinkle = (x, y, size) => path(
    `M${x} ${y - size}Q${x} ${y} ${x + size} ${y}Q${x} ${y} ${x} ${y + size}` +
    `Q${x} ${y} ${x - size} ${y}Q${x} ${y} ${x} ${y - size}z`);

/** A symbol bursts into splinters of its own colours, [light, dark] each. */
const burst = (colours) => sheet(320, 320, (pen) => {
  const random = randomFrom(6);
  glow(pen, 160, 160, 160, colours[0][1], 0.9, true);
  glow(pen, 160, 160, 80, '#fff4c0', 1);
  for (let i = 0; i < 34; i++) {
    const angle = kTurn * random(), away = 30 + 100 * Math.sqrt(random()), size = 6 + 17 * random();
    const x = 160 + away * Math.cos(angle), y = 160 + away * Math.sin(angle);
    const [light, dark] = colours[i % colours.length];
    const corners = [0, 1, 2, 3].map((corner) => {
      const turn = angle + corner * 1.57 + random() - 0.5;
      const reach = size * (corner % 2 ? 0.5 : 1) * (0.7 + 0.6 * random());
      return [x + reach * Math.cos(turn), y + reach * Math.sin(turn)];
    });
    fill(pen, dark, polygon(corners));
    fill(pen, light, polygon([corners[0], corners[1], [x, y], corners[3]]));
  }
  shining(pen, 20, (pen) => fill(pen, '#fffbe0', twinkle(160, 160, 50)));
});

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

const kGoldSplinters = [['#ffe070', '#f09a18'], ['#ffc23a', '#c8650a'], ['#fff6c8', '#ffc040']];
export const effects = {
  burst: {paint: () => burst(kGoldSplinters)},
  fuse: {paint: fuse},
  'win-cell': {paint: winCell},
  panel: {paint: panel},
};
