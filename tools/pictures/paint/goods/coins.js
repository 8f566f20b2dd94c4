// Coins, from a handful to a sack full of them.
// clang-format off
import {
  downwards, fill, outwards, oval, path, place, rightwards, rounded, shadowed, stroke, symbol
} from '../kit.js';
// clang-format on
import {coin, golden, goldenBall, heap} from '../treasures.js';

import {kMiddle, kShadow} from './chests.js';

export const handful = symbol((pen) => {
  for (const [x, y, size, turn] of [
           [78, 168, 120, -0.3], [182, 172, 120, 0.3], [130, 112, 138, -0.08]])
    shadowed(pen, kShadow, (pen) => place(pen, coin(2 * size), x, y, size, {turn}));
});

export const stacks = symbol((pen) => {
  for (const [x, y, count] of [[78, 150, 7], [184, 158, 5], [126, 208, 4]]) {
    for (let i = 0; i < count; i++) {
      const edge =
          rightwards(x - 50, x + 50, ['#7a3404', '#f0a828', '#ffe88a', '#d07a10', '#6a2c04']);
      shadowed(pen, {colour: '#3a140470', down: 2, blur: 2}, (pen) => {
        for (let down = 11; down >= 0; down--)
          fill(pen, edge, oval(x + (i % 2) * 3, y - i * 15 + down, 50, 21));
        fill(
            pen, downwards(y - i * 15 - 21, y - i * 15 + 21, ['#ffe680', '#ffb81c']),
            oval(x + (i % 2) * 3, y - i * 15, 49, 20));
        stroke(pen, '#b8640c', 2.5, oval(x + (i % 2) * 3, y - i * 15, 38, 15));
      });
    }
  }
});

export const pile =
    symbol((pen) => shadowed(pen, kShadow, (pen) => heap(pen, kMiddle, 214, 252, 124, 48, 5)));

export const sack = symbol((pen) => {
  heap(pen, kMiddle, 84, 104, 40, 30, 4);
  const folds = (x, y) =>
      5 * Math.sin((x - kMiddle) / (0.32 * (y + 30)) * 9) * Math.max(0, 1 - (y - 70) / 120);
  rounded(
      pen, {shade: '#2c0668', below: '#ff9ae8', shine: 0.5, bump: folds, shadow: kShadow},
      (pen) => {
        fill(
            pen, outwards(100, 130, 150, ['#b06aff', '#8a3cf0', '#6018c0']),
            path('M74 92Q6 132 14 192Q22 240 78 244H182Q238 240 246 192Q254 132 186 92z'));
      });
  rounded(
      pen, {shade: '#2c0668', bump: folds, shadow: kShadow},
      (pen) =>
          fill(pen, '#9a50f4', path('M62 64Q96 78 130 76Q164 78 198 64L186 98Q130 108 74 98z')));
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 12, path('M72 96Q130 110 188 96')));
  for (const x of [112, 148]) goldenBall(pen, x, 116, 8);
  shadowed(pen, kShadow, (pen) => place(pen, coin(160), kMiddle, 178, 78));
});
