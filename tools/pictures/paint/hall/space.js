// The hall of a night palace in space: the lobby stands in it.
import {css, fade, kGround, mix, mixColours, polygon, rgb, sheet} from '../kit.js';

// All sizes are metres from the eye: right, down and away.
export const kHall = {
  half: 8.4,  // of its width
  floor: 2.6,
  cornice: -7.7,
  far: 37,
  first: 6.2,  // column
  bay: 4.4     // from column to column
};
export const kEye = {
  x: kGround.width / 2,
  y: 600,
  sharp: 1150
};

export const kAir = '#3a4aa8';
export const kMarble =
    ['#6f86e8', '#3a46a0', '#20205e', '#0e0c34', '#1c1a54'];  // from the light on
export const kGilded = ['#ffe9a8', '#d8983a', '#8a4e1c', '#3a1c18', '#6a3a1c'];
export const kLamp = ['#fff2c8', '#ffb45a'];

/** Where something is seen on the ground. */
export const seen =
    (right, down, away) => [kEye.x + kEye.sharp * right / away, kEye.y + kEye.sharp * down / away];

/** Far things take on the colour of the air. */
export const hazy = (colour, away) =>
    css(mixColours(rgb(colour), rgb(kAir), 0.75 * fade(kHall.first, kHall.far + 8, away)));

export const kColumns = Array.from({length: 8}, (_, i) => kHall.first + i * kHall.bay).reverse();
export const atEachColumn = (draw) =>
    kColumns.forEach((away) => [-1, 1].forEach((side) => draw(side, away)));

export const onGround = (draw) => sheet(kGround.width, kGround.height, draw);

/** The panes of the window behind a column: their corners [down, away] on the wall. */
export function panes(away) {
  const sill = kHall.floor - 1.2, spring = -5, rows = 6, columns = 3;
  const from = away - kHall.bay + 0.95, to = away - 0.95, high = (sill - spring) / (rows - 1);
  const arch = (part) => spring - 2.1 * (1 - Math.abs(2 * part - 1) ** 1.8);
  const result = [];
  for (let column = 0; column < columns; column++) {
    const left = column / columns + 0.02, right = (column + 1) / columns - 0.02;
    const middle = (left + right) / 2, at = (part) => mix(from, to, part);
    for (let row = 0; row < rows; row++) {
      const low = sill - row * high - 0.06, top = low - high + 0.12;
      const upper = row < rows - 1 ?
          [[top, at(left)], [top, at(right)]] :
          [[arch(left), at(left)], [arch(middle), at(middle)], [arch(right), at(right)]];
      result.push([[low, at(left)], ...upper, [low, at(right)]]);
    }
  }
  return from > 1 ? result : [];
}

export const onWall = (side, pane) =>
    polygon(pane.map(([down, away]) => seen(side * kHall.half, down, away)));
