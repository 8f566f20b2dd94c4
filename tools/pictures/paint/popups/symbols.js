// What a new level brings.
// clang-format off
import {
  along, blade, circle, fill, mix, onBothSides, outwards, puppet, solid, starShape, stroke, symbol,
  toMiddle
} from '../kit.js';
// clang-format on
import {golden, star} from '../treasures.js';

const kFeathers = ['#ffb42c', '#ffd84a', '#fff4b0'];

const kFeatherLook = {
  edge: 3.5,
  depth: 0.6,
  shine: 0.3,
  soft: 0.8,
  shadow: {colour: '#2a0a3c80', down: 2, blur: 2.5}
};

/** A row of feathers on the right, from back to front; they fan out from the disc. */
function feathers(pen, count, length, width) {
  solid(pen, kFeatherLook, (pen) => {
    for (let i = 0; i < count; i++) {
      const part = i / (count - 1), angle = mix(0.95, -0.55, part);
      const reach = length * mix(0.5, 1, part), x = 30 + 4 * part, y = 150 - 26 * part;
      const tip = [x + reach * Math.cos(angle), y + reach * Math.sin(angle)];
      fill(pen, along(x, y, ...tip, kFeathers), blade(x, y, ...tip, width, -0.2));
    }
  });
}

const kMiddle = [130, 138];

const sun = (pen) => golden(pen, (pen) => {
  const tips = starShape(...kMiddle, 70, 12, 0.8);
  fill(pen, '#8c8c8c', tips);
  stroke(pen, '#8c8c8c', 7, tips);
}, {height: 0.5});

/** The number of a level stands on it. */
function disc(pen) {
  solid(pen, {edge: 5, depth: -0.9, shine: 0}, (pen) => {
    const violet = outwards(130, 118, 64, ['#b070ff', '#6a24d8', '#3a0c94']);
    fill(pen, violet, circle(...kMiddle, 50));
  });
  golden(pen, (pen) => stroke(pen, '#a0a0a0', 6, circle(...kMiddle, 50)));
}

export const symbols = {
  badge: puppet({
    wings: (pen) => onBothSides(
        pen,
        (pen) => {
          feathers(pen, 9, 92, 8);
          feathers(pen, 7, 62, 7.5);
          feathers(pen, 5, 36, 7);
        }),
    sun,
    disc,
    star: (pen) => star(pen, 130, 66, 18),
  }),
  level: symbol((pen) => {
    toMiddle(pen, ...kMiddle, 1.55);
    sun(pen);
    disc(pen);
  }),
};
