// Huge: a trophy whose cup swings on its foot.
import * as gems from '../gems.js';
// clang-format off
import {
  box, downwards, fill, onBothSides, path, puppet, rightwards, solid, stroke
} from '../kit.js';
// clang-format on
import {golden, goldenBall, heap, mounted, star} from '../treasures.js';

import {kMiddle, kShadow} from './figures.js';

export const trophy = puppet({
  foot(pen) {
    golden(
        pen,
        (pen) => fill(pen, '#8c8c8c', path('M118 160H142Q140 196 160 208H100Q120 196 118 160z')));
    goldenBall(pen, kMiddle, 180, 14);
    solid(
        pen, {edge: 6, depth: 1, shine: 0.6, shadow: kShadow},
        (pen) => fill(
            pen, downwards(206, 252, ['#1a9a5a', '#0a5c3a', '#04301e']), box(74, 208, 112, 42, 8)));
    golden(pen, (pen) => fill(pen, '#8c8c8c', box(68, 202, 124, 12, 6), box(62, 242, 136, 12, 6)));
    golden(pen, (pen) => fill(pen, '#a0a0a0', box(98, 220, 64, 18, 4)), {height: 0.4});
  },
  handles: (pen) => onBothSides(
      pen,
      (pen) => {
        const look = {height: 0.9, shadow: kShadow};
        golden(
            pen,
            (pen) => stroke(
                pen, '#8c8c8c', 13, path('M66 52C118 30 132 84 100 104C84 116 62 116 48 126')),
            look);
        goldenBall(pen, 66, 52, 10);
      }),
  coins: (pen) => heap(pen, kMiddle, 50, 140, 30, 30, 7),
  cup(pen) {
    golden(
        pen,
        (pen) => fill(
            pen, rightwards(54, 206, ['#8a8a8a', '#d4d4d4', '#b0b0b0', '#7a7a7a']),
            path('M52 40H208Q210 110 174 146Q154 166 130 168Q106 166 86 146Q50 110 52 40z')),
        {height: 0.85});
    golden(pen, (pen) => fill(pen, '#9a9a9a', box(44, 32, 172, 20, 10)));
    for (let i = 0; i < 5; i++)
      mounted(pen, 72 + 29 * i, 42, 13, [gems.kRuby, gems.kSapphire][i % 2]);
  },
  star: (pen) => star(pen, kMiddle, 102, 36),
});
