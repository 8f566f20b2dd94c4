// Big: a bag of money that jumps for joy.
// clang-format off
import {
  box, circle, downwards, fill, onBothSides, outwards, oval, part, path, puppet, stroke
} from '../kit.js';
// clang-format on
import {golden, goldenBall, heap} from '../treasures.js';

import {kMiddle} from './figures.js';

const kVelvet = {
  height: 0.9,
  shade: '#7a0430',
  shine: 0.55,
  below: '#ffb07a',
  line: '#4a0420',
  thick: 2.2
};

/** Folds that run together at the knot. */
const folds = (x, y) =>
    4 * Math.sin((x - kMiddle) / (0.3 * (y + 26)) * 9) * Math.max(0, 1 - (y - 78) / 90);

export const bag = puppet({
  coins: (pen) => heap(pen, kMiddle, 72, 108, 46, 34, 4),
  body: (pen) => part(
      pen, {...kVelvet, bump: folds}, outwards(100, 130, 160, ['#ff6a5e', '#ea2444', '#b00a38']),
      path('M78 88Q10 132 16 194Q24 246 80 250H180Q236 246 244 194Q250 132 182 88z')),
  collar: (pen) => part(
      pen, {...kVelvet, bump: folds}, downwards(52, 100, ['#ff7a6a', '#e02444']),
      path('M58 58Q74 76 92 62Q110 80 130 64Q150 80 168 62Q186 76 202 58L184 96Q130 108 76 96z')),
  knot(pen) {
    golden(pen, (pen) => stroke(pen, '#8c8c8c', 12, path('M74 95Q130 110 186 95')));
    for (const x of [116, 144]) {
      golden(pen, (pen) => stroke(pen, '#8c8c8c', 5, path(`M130 104Q${x} 112 ${2 * x - 130} 126`)));
      goldenBall(pen, 2 * x - 130, 132, 8);
    }
  },
  face(pen) {
    onBothSides(pen, (pen) => {
      stroke(pen, '#4a0420', 7, path('M26 166Q42 140 58 166'));
      fill(pen, outwards(66, 186, 20, ['#ffb07ad0', '#ffb07a00']), circle(66, 186, 20));
    });
    const mouth = path('M98 180Q130 188 162 180Q160 222 130 222Q100 222 98 180z');
    stroke(pen, '#4a0420', 6, mouth);
    fill(pen, '#6a0420', mouth);
    pen.save();
    pen.clip(mouth);
    fill(pen, '#ff7a8a', oval(130, 222, 24, 15));
    fill(pen, '#ffffff', box(108, 178, 44, 12, 4));
    pen.restore();
  },
});
