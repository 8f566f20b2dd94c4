// Mega: a lion that nods, blinks and roars.
// clang-format off
import {
  along, blade, circle, downwards, fill, kTurn, mix, onBothSides, oval, part, path, polygon, puppet,
  randomFrom, solid, stroke
} from '../kit.js';
// clang-format on
import {crown} from '../treasures.js';

import {calmEye, kMiddle, kShadow} from './figures.js';

const kFur = {
  height: 0.62,
  shade: '#d87a34',
  shine: 0.12,
  below: '#fff0b0',
  line: '#5a1e10',
  thick: 1.6
};
const kLionMane = [  // from root to tip
  ['#7a1424', '#c8381c', '#f8801c'], ['#b0341c', '#f07a1c', '#ffc23a'],
  ['#e8701c', '#ffb02c', '#ffe88a']
];

/** A ring of locks around the face; every second one lies below its neighbours. */
function mane(pen, colours, {count, from, to, width, seed}) {
  const random = randomFrom(seed), x = kMiddle, y = 142;
  const order = Array.from({length: count}, (_, i) => i).sort((a, b) => a % 2 - b % 2);
  solid(pen, {edge: 5, depth: 0.6, shine: 0.25, soft: 1.6, shadow: kShadow}, (pen) => {
    for (const i of order) {
      const angle = kTurn * (i + 0.4 * (random() - 0.5)) / count, side = Math.sign(Math.sin(angle));
      const reach = to * (0.92 + 0.16 * random());
      const at = (far) => [x + far * Math.sin(angle), y - far * Math.cos(angle)];
      fill(
          pen, along(...at(from), ...at(reach), colours),
          blade(...at(from), ...at(reach), width, 0.16 * side));
    }
  });
}

export const lion = puppet({
  'far-mane': (pen) => mane(pen, kLionMane[0], {count: 25, from: 56, to: 108, width: 15, seed: 4}),
  'middle-mane': (pen) =>
      mane(pen, kLionMane[1], {count: 23, from: 46, to: 94, width: 14, seed: 7}),
  'near-mane': (pen) => mane(pen, kLionMane[2], {count: 21, from: 40, to: 82, width: 12, seed: 9}),
  head(pen) {
    const face = downwards(80, 210, ['#ffe49a', '#ffc04a', '#f09a2c']);
    onBothSides(pen, (pen) => {
      part(pen, kFur, face, circle(53, 97, 17));
      fill(pen, '#c85a3a', circle(52, 99, 9));
    });
    part(
        pen, kFur, face,
        path(
            'M130 80C170 80 190 104 194 138C202 178 166 208 130 208' +
            'S58 178 66 138C70 104 90 80 130 80z'));
    for (const [x, tall] of [[130, 20], [116, 14], [144, 14]])
      fill(pen, '#c8581c', blade(x, 84, mix(130, x, 0.6), 88 + tall, 4, 0));
  },
  chin(pen) {
    const mouth = path('M98 172Q130 182 162 172Q164 214 130 216Q96 214 98 172z');
    stroke(pen, kFur.line, 5, mouth);
    fill(pen, '#6a0a20', mouth);
    pen.save();
    pen.clip(mouth);
    fill(pen, '#ff7a7a', oval(130, 212, 22, 15));
    pen.restore();
    for (const side of [-1, 1])
      fill(
          pen, '#fffdf0',
          polygon([[130 + 12 * side, 176], [130 + 25 * side, 175], [130 + 19 * side, 193]]));
  },
  muzzle(pen) {
    onBothSides(pen, (pen) => {
      part(pen, kFur, downwards(140, 186, ['#fffaf0', '#ffe4b4']), oval(19, 164, 25, 20, -0.1));
      for (const [x, y] of [[18, 160], [28, 166], [18, 171]])
        fill(pen, '#b0603a', circle(x, y, 1.7));
    });
    part(
        pen, {...kFur, shade: '#1c0410', shine: 0.8, height: 0.8}, '#6a2430',
        path('M112 138Q130 130 148 138Q150 150 130 160Q110 150 112 138z'));
  },
  eyes(pen) {
    const look = {iris: '#1ca86a', line: '#3a1008', lid: '#f0a03a', high: 0.78, lean: 0.02};
    for (const side of [-1, 1]) calmEye(pen, kMiddle + 32 * side, 128, 14, look);
    onBothSides(pen, (pen) => stroke(pen, '#8a3414', 7, path('M19 104Q33 93 50 102')));
  },
  crown(pen) {
    pen.translate(77, 2);
    pen.scale(0.41, 0.41);
    crown(pen);
  },
});
