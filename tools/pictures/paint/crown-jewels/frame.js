// Crown Jewels' frame: gold and sapphire around blue glass.
import * as gems from '../gems.js';
// clang-format off
import {
  bell, box, downwards, fill, kGround, mixColours, painted, path, piece, place, rgb, rounded,
  shadowed, stroke, within
} from '../kit.js';
// clang-format on
import {golden, kSilver, metalWords, mounted} from '../treasures.js';

export const reelColour = '#12308a';

const kReels = {
  left: 617,
  top: 227,
  right: 1783,
  bottom: 917,
  width: 221,
  gap: 15
};
const kBlue = {
  height: 0.5,
  shade: '#0a1464',
  below: '#6ac8ff',
  shine: 0.8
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
const rail = (pen, width, line) => golden(pen, (pen) => stroke(pen, '#8c8c8c', width, line));

const glass = aroundReels(140, (pen) => {
  const {left, top, right, bottom, width, gap} = kReels, height = bottom - top;
  const [deep, middle, bright] = ['#040a3a', '#103088', '#3a8cf0'].map(rgb);
  const pane = painted(width, height, (x, y) => {
    const across = Math.abs(x / width * 2 - 1), down = y / height * 2 - 1;
    const colour = mixColours(deep, middle, bell(Math.hypot(across * 0.7, down + 0.1), 0.75));
    return mixColours(colour, bright, 0.5 * across ** 9);
  }, 2);
  shadowed(
      pen, {colour: '#010418c0', down: 20, blur: 32},
      (pen) => fill(pen, '#061048', around(40, 26)));
  for (let x = left; x < right; x += width + gap) {
    place(pen, pane, x + width / 2, top + height / 2);
    if (x > left) rail(pen, 9, path(`M${x - gap / 2} ${top - 10}V${bottom + 10}`));
  }
});

const setting = aroundReels(90, (pen) => {
  const {left, top, right, bottom} = kReels;
  const corners = [
    [left - 28, top - 26, gems.kRuby], [right + 28, top - 26, gems.kSapphire],
    [left - 28, bottom + 10, gems.kEmerald], [right + 28, bottom + 10, gems.kAmethyst]
  ];
  const enamel = downwards(top - 50, bottom + 50, ['#3a78f0', '#1a44c0', '#0e2684']);
  rounded(
      pen, {...kBlue, shadow: {colour: '#01041899', down: 6, blur: 8}},
      (pen) => stroke(pen, enamel, 40, around(31, 20)));
  rail(pen, 11, around(52, 34));
  rail(pen, 11, around(9, 8));
  for (const [x, y, colours] of corners)
    within(
        pen, [x - 60, y - 60, 120, 120], (pen) => mounted(pen, x, y, 72, colours, gems.kRound), 2);
});

const title = piece(810, 100, 780, 150, (pen) => {
  pen.translate(kGround.width / 2, 166);
  const plate = path('M-330 44L-352 0L-330 -44H330L352 0L330 44z');
  rounded(
      pen, {...kBlue, shadow: {colour: '#010418b0', down: 8, blur: 9}},
      (pen) => fill(pen, downwards(-50, 50, ['#2a62e0', '#0c2488']), plate));
  rail(pen, 10, plate);
  metalWords(pen, 'CROWN JEWELS', 0, 27, 76, {metal: kSilver, rim: '#06145c', thick: 8});
  for (const x of [-334, 334]) gems.stone(pen, gems.kRound, x, 0, 58, {colours: gems.kRuby});
}, 2);

export const frame = {
  base: {glass, setting, title}
};
