// Columns and lamps of the hall.
import {box, fill, glow, path, rightwards, stroke} from '../kit.js';

import {hazy, kEye, kGilded, kHall, kLamp, kMarble, seen} from './space.js';

/** A column of marble with a golden head. */
export function column(pen, side, away) {
  const metre = kEye.sharp / away, wide = 0.62 * metre;
  const [x, foot] = seen(side * (kHall.half - 0.5), kHall.floor, away);
  const [, head] = seen(0, kHall.cornice, away);
  const round = (width, colours) =>
      rightwards(x - side * width, x + side * width, colours.map((colour) => hazy(colour, away)));
  fill(pen, round(wide, kMarble), box(x - wide, head, 2 * wide, foot - head));
  for (let flute = -2; flute <= 2; flute++)
    stroke(pen, '#05041a50', 0.05 * metre, path(`M${x + 0.37 * flute * wide} ${head}V${foot}`));
  const rings = [
    // top, width, height
    [head, 1.5, 0.34, kGilded],
    [head + 0.34 * metre, 1.25, 0.2, kGilded],
    [foot - 0.62 * metre, 1.2, 0.24, kMarble],
    [foot - 0.42 * metre, 1.45, 0.42, kMarble],
    [foot - 0.44 * metre, 1.3, 0.06, kGilded],
  ];
  for (const [y, width, height, colours] of rings) {
    fill(
        pen, round(wide * width, colours),
        box(x - wide * width, y, 2 * wide * width, height * metre, 0.08 * metre));
  }
}

/** The light of the lamp on a column. */
export function lamp(pen, side, away) {
  const [x, y] = seen(side * (kHall.half - 1.3), -1.4, away), metre = kEye.sharp / away;
  glow(pen, x, y, 1.5 * metre, kLamp[1], 0.55, true);
  glow(pen, x, y, 0.4 * metre, kLamp[0], 1, true);
}
