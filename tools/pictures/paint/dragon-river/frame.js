// Dragon River's frame: reels of rice paper in green lacquer and bamboo. Places count from the top
// left of the ground, 2400 x 1200.
// clang-format off
import {
  arc, blend, box, clouds, downwards, fill, fineSheet, kGround, kTurn, painted, path, place,
  raisedLetters, rgb, shadowed, sheet, solid, stroke
} from '../kit.js';
// clang-format on


import {cane, kDryCane, knot, openEnd} from './bamboo.js';
import {dragonHead, dragonPaw} from './dragon.js';
import {dragonAround} from './ground.js';
import {kGoldRim, kLook} from './materials.js';

export const reelColour = '#f9f2da';

const kReels = {
  left: 617,
  top: 227,
  right: 1783,
  bottom: 917,
  width: 221,
  gap: 15
};
const kLacquerGreen = ['#1a8a68', '#0a5c46', '#063a2e'];
const kPaper = ['#f0e5bc', '#fffcec'];

/** Reels of rice paper on a board of green lacquer; canes of `postColours` part them. */
function board(postColours) {
  const {left, top, right, bottom, width, gap} = kReels, height = bottom - top;
  const [dark, light] = kPaper.map(rgb), edge = rgb('#60784a');
  const paper = painted(width, height, (x, y) => {
    const fibres = clouds(x / 3.5, y / 46, 4, 3) + clouds(x / 60, y / 60, 4, 8) - 1;
    const round = Math.abs(y / height * 2 - 1) ** 6 * 0.3 + Math.abs(x / width * 2 - 1) ** 4 * 0.13;
    return blend(light, [dark, 0.22 + fibres / 2], [edge, round]);
  });
  return sheet(kGround.width, kGround.height, (pen) => {
    const shadow = {colour: '#03332ea6', down: 18, blur: 26};
    solid(pen, {edge: 8, depth: 0.9, shine: 0.5, shadow}, (pen) => {
      fill(
          pen, downwards(top - 22, bottom + 22, kLacquerGreen),
          box(left - 30, top - 22, right - left + 60, height + 44, 20));
    });
    stroke(pen, '#f3c659', 2.5, box(left - 10, top - 9, right - left + 20, height + 18, 10));
    for (let x = left; x < right; x += width + gap) {
      pen.save();
      pen.clip(box(x, top, width, height, 7));
      pen.drawImage(paper, x, top);
      fill(pen, downwards(top, top + 60, ['#022e248c', '#022e2400']), box(x, top, width, 60));
      fill(
          pen, downwards(bottom - 40, bottom, ['#022e2400', '#022e2459']),
          box(x, bottom - 40, width, 40));
      pen.restore();
    }
    const post = cane(height + 16, gap, 21, 120, postColours);
    for (let x = left + width + gap / 2; x < right; x += width + gap) {
      shadowed(pen, {colour: '#1d3a1aa6', down: 0, blur: 7}, (pen) => {
        place(pen, post, x, (top + bottom) / 2, post.width, {turn: kTurn / 4});
      });
    }
  });
}

/** Four thick canes around the reels, bound at the corners. */
function canes(colours, cordColour) {
  const {left, top, right, bottom} = kReels;
  const x = [left - 43, right + 43], y = [top - 25, bottom + 13];
  const middleX = (x[0] + x[1]) / 2, middleY = (y[0] + y[1]) / 2;
  const binding = knot(cordColour);
  const lay = (pen, seed, length, thickness, middle, turn) => {
    shadowed(pen, {colour: '#032a2299', down: 9, blur: 9}, (pen) => {
      const picture = cane(length, thickness, seed, 170, colours);
      pen.translate(...middle);
      pen.rotate(turn);
      place(pen, picture, 0, 0);
      openEnd(pen, -length / 2, thickness / 2);
      openEnd(pen, length / 2, thickness / 2);
    });
  };
  return sheet(kGround.width, kGround.height, (pen) => {
    x.forEach((each, i) => lay(pen, 31 + i, y[1] - y[0] + 84, 42, [each, middleY], kTurn / 4));
    y.forEach((each, i) => lay(pen, 41 + i, x[1] - x[0] + 84, 44, [middleX, each], 0));
    for (const eachX of x) {
      for (const eachY of y) place(pen, binding, eachX, eachY);
    }
  });
}

/** The slot's name in gold on green lacquer. */
function sign() {
  const width = 640, height = 98, left = 20, top = 12;
  return fineSheet(width + 40, height + 36, (pen) => {
    const shadow = {colour: '#03302a99', down: 8, blur: 7};
    solid(pen, {...kLook.metal, soft: 0.5, shadow}, (pen) => {
      fill(pen, downwards(top, top + height, kGoldRim), box(left, top, width, height, 30));
    });
    const panel = box(left + 9, top + 9, width - 18, height - 18, 22);
    solid(pen, kLook.lacquer, (pen) => {
      fill(pen, downwards(top + 9, top + 89, kLacquerGreen), panel);
    });
    pen.save();
    pen.clip(panel);
    for (let row = 0; row < 6; row++) {
      for (let x = left - 20; x < left + width + 20; x += 44) {
        for (const radius of [21, 14, 7]) {
          stroke(
              pen, '#a0ebbe33', 2.2,
              arc(x + row % 2 * 22, top + 22 + row * 16, radius, radius, Math.PI, kTurn));
        }
      }
    }
    pen.restore();
    stroke(pen, '#ffd67a', 2, box(left + 16, top + 16, width - 32, height - 32, 17));
    raisedLetters(pen, 'DRAGON RIVER', left + width / 2, top + 73, 66, {
      colours: ['#fffde0', '#ffe066', '#ffab22', '#ffe9a0'],
      rim: '#5a2c06',
      shadow: {colour: '#021f18cc', down: 5, blur: 3},
      spacing: 4,
    });
  });
}
const kWetCane = ['#08251f', '#2a6a4a', '#6fae6a', '#d9f7c4'];
const kGoldenCane = ['#3a2006', '#8e5a16', '#e0a83a', '#fff0b0'];

/** Head and paw reach over the frame. */
const head = () => sheet(560, 480, (pen) => {
  pen.translate(30, 20);
  pen.scale(0.6, 0.6);
  shadowed(pen, {colour: '#01141ab3', down: 22, blur: 28}, dragonHead);
});

const paw = () => sheet(350, 280, (pen) => {
  shadowed(pen, {colour: '#01141a99', down: 10, blur: 12}, dragonPaw);
  // Its end lies behind the body.
  pen.globalCompositeOperation = 'destination-out';
  pen.drawImage(dragonAround(), -1770, -666);
});

// ---- An arch over the reels for the multipliers

// Its middle line: y at a distance from the screen's middle.
const archY = (x) => 138 + 42 * (x / 470) ** 2;

const arch = () => sheet(kGround.width, 260, (pen) => {
  const line = (colours, width) => (pen) => {
    const points = Array.from({length: 61}, (_, i) => (i / 30 - 1) * 470);
    const text = points.map((x) => `${1200 + x} ${archY(x)}`).join('L');
    stroke(pen, downwards(90, 260, colours), width, path(`M${text}`));
  };
  const shadow = {colour: '#01141abf', down: 8, blur: 10};
  solid(pen, {...kLook.metal, shadow}, line(kGoldRim, 70));
  solid(pen, {edge: 4.5, depth: -0.7, shine: 0}, line(['#0f5f4a', '#0a4a3c', '#062e28'], 52));
});

export const frame = {
  base: {
    board: {paint: () => board(kDryCane)},
    canes: {paint: () => canes(kDryCane, '#d8232f')},
    sign: {x: 860, y: 122, paint: sign},
  },
  feature: {
    board: {paint: () => board(kGoldenCane)},
    canes: {paint: () => canes(kWetCane, '#e8a52c')},
    arch: {paint: arch},
    paw: {x: 1770, y: 666, paint: paw},
    head: {x: 1688, y: 298, paint: head},
  },
};
