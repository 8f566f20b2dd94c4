// The glass that collects coins. The game lays its parts over each other and cuts the drink off at
// the level that was reached.
// clang-format off
import {
  circle, coin, downwards, fill, glow, mix, oval, path, place, polygon, randomFrom, rightwards,
  sheet, solid, stroke
} from '../kit.js';
// clang-format on

export const kGlass = {
  width: 376,
  height: 600,
  middle: 188,
  top: 120,
  bottom: 540,
  brim: 154,   // of a full drink
  ground: 506  // of the drink
};

/** Half the glass's width at a height. */
const halfAt = (y) => mix(128, 98, (y - kGlass.top) / (kGlass.bottom - kGlass.top));

/** The outline of the glass from one height to another, round at both. */
function round(from, to, inset = 0) {
  const upper = halfAt(from) - inset, lower = halfAt(to) - inset, x = kGlass.middle;
  return path(
      `M${x - upper} ${from}L${x - lower} ${to}A${lower} ${lower / 6} 0 0 0 ${x + lower} ${to}` +
      `L${x + upper} ${from}A${upper} ${upper / 6} 0 0 1 ${x - upper} ${from}z`);
}

export const glassBack = () => sheet(kGlass.width, kGlass.height, (pen) => {
  const {middle, top, bottom} = kGlass, rim = oval(middle, top, halfAt(top), halfAt(top) / 6);
  fill(pen, downwards(top, bottom, ['#9fe8ff18', '#9fe8ff38']), round(top, bottom));
  fill(pen, '#0a223660', rim);
  stroke(pen, '#d8f8ff90', 2.5, rim);
});

/** The drink up to a level from 0 to 1, with the coins in it. */
export const drink = (level) => sheet(kGlass.width, kGlass.height, (pen) => {
  const {middle, brim, ground} = kGlass, random = randomFrom(17), gold = coin(64);
  const top = mix(ground, brim, level), half = halfAt(top) - 7;
  const surface = oval(middle, top, half, half / 6), body = round(top, ground, 7);
  const shade = ['#5a1a00a0', '#5a1a0000', '#5a1a0000', '#5a1a00a0'];

  glow(pen, middle, (top + ground) / 2, 180, '#ffb52e', 0.5, true);
  pen.save();
  pen.clip(body);
  fill(pen, downwards(brim, ground, ['#ffd24a', '#f5960f', '#a8480a']), body);
  const coins = [];
  for (let y = ground - 8; y > top + 16; y -= 30)
    for (let x = 34 - halfAt(y); x < halfAt(y) - 20; x += 46)
      coins.push([x + 24 * (random() - 0.5), y + 12 * (random() - 0.5), random()]);
  coins.sort((a, b) => a[2] - b[2]);  // they lie over each other in no order
  for (const [x, y, turn] of coins) place(pen, gold, middle + x, y, 64, {turn: 9 * turn});
  fill(pen, downwards(top, ground, ['#ffe27a50', '#ff9a1a30', '#a03a0060']), body);
  fill(pen, rightwards(middle - half, middle + half, shade), body);
  for (let i = 0; i < 26; i++) {
    const x = middle + (random() - 0.5) * 1.7 * half, y = mix(top + 12, ground, random());
    fill(pen, '#fff6c8a0', circle(x, y, 1.5 + 4 * random()));
  }
  pen.restore();
  fill(pen, downwards(top - 20, top + 20, ['#ffb52e', '#ffe98a', '#fffbd8']), surface);
  stroke(pen, '#fffbe0', 2.5, surface);
});

export const glassFront = () => sheet(kGlass.width, kGlass.height, (pen) => {
  const {middle, top, bottom, ground} = kGlass;
  const foot = downwards(ground, bottom + 17, ['#bff4ff30', '#7fd8f090', '#e8fdffd0']);
  const streaks = [[-0.87, 20, '#ff9ad080'], [0.8, 12, '#9ff4ffa0'], [-0.58, 4, '#ffffff70']];

  fill(pen, foot, round(ground + 4, bottom));
  solid(pen, {edge: 3, depth: 0.5}, (pen) => stroke(pen, '#c8f4ffb0', 4.5, round(top, bottom)));
  for (const [across, width, colour] of streaks) {
    const upper = middle + across * halfAt(top), lower = middle + across * halfAt(bottom);
    const streak = polygon([
      [upper, top + 34], [lower, bottom - 44], [lower + width, bottom - 42],
      [upper + width * 1.4, top + 40]
    ]);
    fill(pen, colour, streak);
  }
});
