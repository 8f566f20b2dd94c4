// Ultra: a rocket with the guide in it. It points up; `flame` swells and flickers.
// clang-format off
import {
  circle, downwards, fill, glow, kTurn, onBothSides, outwards, part, path, place, puppet,
  rightwards, rounded, stroke
} from '../kit.js';
// clang-format on
import {symbols as guide} from '../guide/symbols.js';
import {golden, star} from '../treasures.js';

import {kMiddle} from './figures.js';

const kEnamel = {
  height: 0.85,
  shade: '#8a86d8',
  shine: 0.9,
  below: '#ffd0a0',
  line: '#1c0a48',
  thick: 2
};
const kHull = path('M130 4C172 40 184 92 176 148L166 186H94L84 148C76 92 88 40 130 4z');

export const rocket = puppet({
  flame(pen) {
    glow(pen, kMiddle, 214, 46, '#ff9a2c', 0.9, true);
    const tongues =
        [['#ff5a10', 34, 258], ['#ffa41c', 26, 246], ['#ffe26a', 18, 234], ['#ffffff', 10, 222]];
    for (const [colour, half, tip] of tongues)
      fill(
          pen, colour,
          path(`M${130 - half} 190Q${130 - 1.3 * half} 214 130 ${tip}Q${130 + 1.3 * half} 214 ${
              130 + half} 190z`));
  },
  fins: (pen) => onBothSides(
      pen,
      (pen) => {
        part(
            pen, {...kEnamel, shade: '#7a0438', below: '#ffb07a', line: '#4a0428'},
            downwards(110, 210, ['#ff6a6a', '#e81c4a', '#a80438']),
            path('M40 118Q92 140 88 214Q66 196 32 190z'));
      }),
  hull(pen) {
    part(pen, kEnamel, rightwards(80, 180, ['#ffffff', '#f4f4ff', '#d4d0f4']), kHull);
    pen.save();
    pen.clip(kHull);
    rounded(
        pen, {...kEnamel, height: 0.85, shade: '#7a0438', below: '#ffb07a'},
        (pen) => fill(
            pen, downwards(0, 60, ['#ff7a7a', '#e81c4a']),
            path('M130 3C152 22 163 40 170 60Q130 74 90 60C97 40 108 22 130 3z')));
    pen.restore();
    golden(pen, (pen) => stroke(pen, '#8c8c8c', 6, path('M90 60Q130 74 170 60')), {shadow: null});
    golden(pen, (pen) => fill(pen, '#8c8c8c', path('M92 178Q130 188 168 178L160 198H100z')));
  },
  pilot(pen) {
    fill(pen, outwards(130, 110, 36, ['#7ae4ff', '#1c78e8', '#0a2a8c']), circle(130, 112, 33));
    pen.save();
    pen.clip(circle(130, 112, 33));
    place(pen, guide.cheers(400), 130, 119, 104);
    pen.restore();
  },
  front(pen) {
    golden(pen, (pen) => stroke(pen, '#8c8c8c', 9, circle(130, 112, 35)));
    for (let i = 0; i < 8; i++)
      fill(
          pen, '#7a3404',
          circle(130 + 35 * Math.cos(kTurn * i / 8), 112 + 35 * Math.sin(kTurn * i / 8), 1.8));
    stroke(pen, '#ffffffb0', 5, path('M108 102Q112 90 123 86'));
    star(pen, kMiddle, 164, 10);
  },
});
