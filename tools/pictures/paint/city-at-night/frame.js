// City at Night's frame: reels of smoked glass between light tubes.
import {box, downwards, fill, part, path, rightwards, shadowed, sheet, stroke} from '../kit.js';

import {drink, glassBack, glassFront, kGlass} from './glass.js';
import {kSilver} from './materials.js';
import {kCyan, kPink, neon, neonLetters} from './neon.js';

export const reelColour = '#0e1a26';

const kReels = {
  x: 610,
  y: 228,
  width: 1180,
  height: 696,
  columns: 5
};
const kEdge = 36;    // of the glass, around the reels
const kMargin = 60;  // around the glass, for its shadow and its light

/** A sheet on which the reels begin at 0, 0. */
function aroundReels(draw) {
  const reach = kEdge + kMargin;
  return sheet(kReels.width + 2 * reach, kReels.height + 2 * reach, (pen) => {
    pen.translate(reach, reach);
    draw(pen, kReels);
  });
}

const reels = () => aroundReels((pen, {width, height, columns}) => {
  const whole = box(-kEdge, -kEdge, width + 2 * kEdge, height + 2 * kEdge, 44);
  const cell = width / columns, drum = ['#050b12e8', '#0c1a26d0', '#0c1a26d0', '#050b12e8'];
  const gleams = [[-100, 150, '#dff6ff12'], [420, 60, '#dff6ff0c'], [900, 190, '#dff6ff10']];

  shadowed(pen, {colour: '#000000', down: 16, blur: 20}, (pen) => fill(pen, '#0a1826c0', whole));
  fill(pen, rightwards(-kEdge, width + kEdge, ['#5a0f3870', '#14203000', '#0a4a5a70']), whole);
  for (let x = 0; x < width; x += cell)
    fill(pen, rightwards(x, x + cell, drum), box(x, 0, cell, height, 8));
  pen.save();
  pen.clip(whole);
  for (const [x, wide, colour] of gleams) {
    const gleam = path(`M${x + 400} ${- kEdge}h${wide}L${x + wide} ${height + kEdge}h${- wide}z`);
    fill(pen, colour, gleam);
  }
  pen.restore();
  stroke(pen, downwards(0, height, ['#dff6ffe0', '#7fb8cc60', '#8ad0e480']), 3, whole);
  for (let i = 1; i < columns; i++)
    neon(pen, i < 3 ? '#d84a8c' : '#2aa8c4', 3, path(`M${i * cell} 12V${height - 12}`));
});

const tubes = () => aroundReels((pen, {width, height}) => {
  const middle = width / 2, left = -19, right = width + 19, top = -19, bottom = height + 19;
  const pink = path(
      `M${middle - 16} ${bottom}H${left + 28}Q${left} ${bottom} ${left} ${bottom - 28}` +
      `V${top + 28}Q${left} ${top} ${left + 28} ${top}H${middle - 350}`);
  const cyan = path(
      `M${middle + 16} ${bottom}H${right - 28}Q${right} ${bottom} ${right} ${bottom - 28}` +
      `V${top + 28}Q${right} ${top} ${right - 28} ${top}H${middle + 350}`);
  neon(pen, kPink, 10, pink);
  neon(pen, kCyan, 10, cyan);
  part(pen, kSilver, '#707070', box(middle - 22, bottom - 10, 44, 20, 5));
  for (const x of [left - 9, right - 9])  // what holds them
    part(pen, kSilver, '#707070', box(x, 232, 18, 22, 5), box(x, 472, 18, 22, 5));
});

const title = () => sheet(760, 180, (pen) => {
  const plate = box(46, 32, 668, 104, 30);
  shadowed(pen, {colour: '#000000c0', down: 8, blur: 10}, (pen) => fill(pen, '#07131f', plate));
  stroke(pen, '#3a6a80', 3, plate);
  for (const [text, x, colour] of [['CITY', 178, kPink], ['AT NIGHT', 490, kCyan]]) {
    neonLetters(pen, text, x, 112, 82, colour, 7);
    pen.fillStyle = downwards(54, 112, ['#ffffff', '#ffffff', colour]);
    pen.fillText(text, x, 112);
  }
});

const glass = (level) => sheet(kGlass.width, kGlass.height, (pen) => {
  for (const picture of [glassBack(), drink(level), glassFront()]) pen.drawImage(picture, 0, 0);
});

const kAroundReels = {
  x: kReels.x - kEdge - kMargin,
  y: kReels.y - kEdge - kMargin
};
export const frame = {
  base: {
    reels: {...kAroundReels, paint: reels},
    tubes: {...kAroundReels, paint: tubes},
    title: {x: 820, y: 86, paint: title},
    glass: {x: 1804, y: 202, paint: () => glass(0.66)},
  },
};

export const grid = {
  cell: [236, 232],
  middle: [960, 516],
  size: 206
};
