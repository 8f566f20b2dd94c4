// Golden Orchard's frame: white enamel with golden seams, blue by night.
// clang-format off
import {
  box, circle, downwards, fill, kGround, kTurn, mixColours, oval, painted, path, piece, place,
  rgb, rounded, shadowed, stroke
} from '../kit.js';
// clang-format on
import {golden, kGold, metalWords} from '../treasures.js';

import {foliage, goldenFruit, kDusk, kNight} from './garden.js';

export const reelColour = '#fbf6ec';

const kReels = {
  left: 617,
  top: 227,
  right: 1783,
  bottom: 917,
  width: 221,
  gap: 15
};
// By night the enamel is blue.
const kDay = {
  enamel: ['#fffdf8', '#fff8ee', '#f4e0d0'],
  look: {height: 0.5, shade: '#f0e4dc', shine: 1, below: '#ffd890'},
  reels: ['#fffefa', '#d8bca8'],
  vine: '#d89a34b0',
  garden: kDusk
};
const kMoonlight = {
  enamel: ['#3c62c8', '#244496', '#142a6c'],
  look: {height: 0.5, shade: '#2a3a8c', shine: 0.8, below: '#ffb060'},
  reels: ['#fffcf0', '#c8a078'],
  vine: '#f0b850d0',
  garden: kNight
};

/** The reels' outline, `by` wider on all sides. */
function around(by, radius) {
  const {left, top, right, bottom} = kReels;
  return box(left - by, top - by, right - left + 2 * by, bottom - top + 2 * by, radius);
}
/** A layer that reaches `by` beyond the reels. */
function aroundReels(by, draw) {
  const {left, top, right, bottom} = kReels;
  return piece(left - by, top - by, right - left + 2 * by, bottom - top + 2 * by, draw);
}
/** A golden seam along a line. */
const seam = (pen, width, line) => golden(pen, (pen) => stroke(pen, '#8c8c8c', width, line));

const board = ({reels}) => aroundReels(130, (pen) => {
  const {left, top, right, bottom, width, gap} = kReels, height = bottom - top;
  const [white, shade] = reels.map(rgb);
  // Reels are drums: they turn away above and below.
  const reel = painted(width, height, (x, y) => {
    const down = Math.abs(y / height * 2 - 1), across = Math.abs(x / width * 2 - 1);
    return mixColours(white, shade, 0.06 + 0.75 * down ** 5 + 0.19 * across ** 4);
  }, 2);
  shadowed(
      pen, {colour: '#1a0a1499', down: 20, blur: 30},
      (pen) => fill(pen, '#5a2c10', around(40, 40)));
  for (let x = left; x < right; x += width + gap) {
    place(pen, reel, x + width / 2, top + height / 2);
    if (x > left) seam(pen, 11, path(`M${x - gap / 2} ${top - 10}V${bottom + 10}`));
  }
});

const enamel = ({enamel, look, vine: colour}) => aroundReels(80, (pen) => {
  const {left, top, right, bottom} = kReels;
  rounded(
      pen, {...look, shadow: {colour: '#2a0e1480', down: 6, blur: 8}},
      (pen) => stroke(pen, downwards(top - 60, bottom + 60, enamel), 44, around(32, 36)));
  for (const x of [left - 32, right + 32]) vine(pen, x, bottom + 4, -kTurn / 4, 670, colour);
  for (const x of [left + 90, right - 250]) vine(pen, x, top - 32, 0, 160, colour);
  vine(pen, left + 20, bottom + 32, 0, right - left - 40, colour);
  seam(pen, 9, around(54, 54));
  seam(pen, 10, around(9, 14));
});

/** A vine painted on the enamel, from a place into a direction. */
function vine(pen, x, y, turn, length, colour) {
  const height = (at) => 6 * Math.sin(at / 19);
  const line = Array.from({length: Math.floor(length / 6)}, (_, i) => `${6 * i} ${height(6 * i)}`);
  pen.save();
  pen.translate(x, y);
  pen.rotate(turn);
  stroke(pen, colour, 2.2, path(`M${line.join('L')}`));
  for (let at = 10; at < length - 10; at += 30) {
    const side = height(at) > 0 ? -1 : 1;
    fill(
        pen, colour, oval(at + 6, height(at) + side * 7, 9, 3.4, side * 0.9),
        circle(at + 15, height(at + 15) - side * 7, 2.6));
  }
  pen.restore();
}

/** A bough that grows over an upper corner of the frame; `side` is -1 for the left one. */
function bough({garden}, side) {
  const x = side < 0 ? kReels.left - 30 : kReels.right + 30, y = kReels.top - 34;
  const leaves = [[x, y, 66, 42], [x - side * 70, y - 8, 62, 26], [x, y + 66, 32, 52]];
  return piece(x - 220, y - 110, 440, 320, (pen) => {
    const fruit = goldenFruit(garden);
    shadowed(pen, {colour: '#2a0e1480', down: 9, blur: 8}, (pen) => {
      foliage(pen, leaves, garden.leaves, {seed: side + 3, sunside: -side});
      for (const [right, down, size] of [[6, 0, 54], [-52, 8, 44], [8, 58, 46], [-100, -6, 34]])
        place(pen, fruit, x + side * right, y + down, size);
    });
  });
}

const title = ({enamel, look}) => piece(810, 82, 780, 170, (pen) => {
  const plate = path(
      'M-316 56Q-352 54 -350 14Q-348 -44 -292 -46Q0 -86 292 -46Q348 -44 350 14Q352 54 316 56z');
  pen.translate(kGround.width / 2, 166);
  rounded(
      pen, {...look, shadow: {colour: '#2a0e1499', down: 8, blur: 9}},
      (pen) => fill(pen, downwards(-70, 60, enamel), plate));
  seam(pen, 9, plate);
  metalWords(pen, 'GOLDEN ORCHARD', 0, 32, 76, {metal: kGold, rim: '#6a2004', thick: 9});
}, 2);

const machine = (light) => ({
  board: board(light),
  enamel: enamel(light),
  'left-bough': bough(light, -1),
  'right-bough': bough(light, 1),
  title: title(light),
});
export const frame = {
  base: machine(kDay),
  feature: machine(kMoonlight)
};
