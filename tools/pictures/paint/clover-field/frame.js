// Clover Field's frame: white reels in light wood. In its feature grass and clover grow over it.
// clang-format off
import {
  box, circle, clouds, fill, kGround, kTurn, mixColours, noise, once, oval, painted, place,
  polygon, raisedLetters, ramp, randomFrom, rgb, shadowed, sheet, solid, stroke, symbol
} from '../kit.js';
// clang-format on


import {clover, kHollow} from './clover.js';
import {grass} from './grass.js';

// clang-format on

export const reelColour = '#f7fcf2';
const kWood = ['#a8652a', '#cf9650', '#e9bf7e', '#f8dca6', '#fff0c8'];

export const kReels = {
  x: 610,
  y: 226,
  width: 1180,
  height: 696,
  columns: 5
};
const kBeam = 40;    // how thick the frame is
const kMargin = 40;  // around it, for its shadow

/** A plank; its grain runs along x. */
function plank(width, height, seed) {
  const colours = ramp(kWood);
  return painted(width, height, (x, y) => {
    const rings = 0.5 + 0.5 * Math.sin(y * 0.16 + 5 * clouds(x / 190, y / 36, 3, seed));
    const fibres = clouds(x / 60, y / 1.7, 3, seed);
    return colours(
        0.5 + 0.36 * (rings - 0.5) + 0.42 * (fibres - 0.5) +
        0.3 * (noise(x / 300, y / 50, seed) - 0.5));
  });
}

/** Four beams around the reels, with a white rail inside. */
function beams() {
  const width = kReels.width + 2 * kBeam, height = kReels.height + 2 * kBeam, rail = 11;
  const corners = [[0, 0, width], [width, 0, height], [width, height, width], [0, height, height]];
  return sheet(width + 2 * kMargin, height + 2 * kMargin, (pen) => {
    pen.translate(kMargin, kMargin);
    shadowed(pen, {colour: '#0a3a18a0', down: 12, blur: 12}, (pen) => {
      pen.clip(box(0, 0, width, height, 30));
      corners.forEach(([x, y, length], i) => {
        pen.save();
        pen.translate(x, y);
        pen.rotate(i * kTurn / 4);
        beam(pen, length, i);
        pen.restore();
      });
      const inner =
          box(kBeam - rail / 2, kBeam - rail / 2, kReels.width + rail, kReels.height + rail, 18);
      solid(pen, {edge: 5, depth: 0.7, shine: 0.2}, (pen) => stroke(pen, '#fffdf2', rail, inner));
    });
  });
}

/** A beam is cut slanting where it meets the next one. */
function beam(pen, length, seed) {
  solid(pen, {edge: 6, depth: 0.9, shine: 0.3}, (pen) => {
    pen.clip(polygon([[0, 0], [length, 0], [length - kBeam, kBeam], [kBeam, kBeam]]));
    pen.drawImage(plank(length, kBeam, seed), 0, 0);
  });
}

/** White reels between slats of wood. */
function reels() {
  const {width, height, columns} = kReels, cell = width / columns;
  const [white, side, end] = ['#ffffff', '#dcf0d4', '#b4dcb0'].map(rgb), wood = ramp(kWood);
  return painted(width, height, (x, y) => {
    const toSide = 2 * Math.abs(x % cell / cell - 0.5), toEnd = 2 * Math.abs(y / height - 0.5);
    const slat = x > cell / 2 && x < width - cell / 2 && Math.min(x % cell, cell - x % cell) < 4;
    if (slat) return wood(0.55 + 0.2 * noise(y / 50, x));
    return mixColours(mixColours(white, side, toSide ** 5), end, 0.8 * toEnd ** 7);
  });
}

// ---- What hangs on the frame and grows over it

/** A board of planks on its shadow. */
function board(width, height, seed) {
  return sheet(width + 40, height + 40, (pen) => {
    const shadow = {colour: '#0a3a18a0', down: 8, blur: 8};
    solid(pen, {edge: 8, depth: 0.9, shine: 0.25, shadow}, (pen) => {
      pen.clip(box(20, 12, width, height, 26));
      for (let y = 0; y < height; y += 104) {
        pen.drawImage(plank(width, 104, seed + y), 20, 12 + y);
        if (y) fill(pen, '#7a4a1c', box(20, 10 + y, width, 3));
      }
    });
  });
}

function title() {
  const picture = board(660, 98, 9);
  raisedLetters(picture.getContext('2d'), 'CLOVER FIELD', 350, 85, 76, {
    colours: ['#ffffff', '#e8ffb0', '#a8ee4a', '#d8ff8a'],
    rim: '#12602a',
    shadow: {colour: '#0a3a18a0', down: 4, blur: 3},
    spacing: 3,
  });
  return picture;
}

/** A sign on a post for the symbols that flood. */
const sign = () => sheet(290, 760, (pen) => {
  pen.save();
  pen.translate(165, 400);
  pen.rotate(kTurn / 4);
  pen.drawImage(plank(360, 40, 5), 0, 0);
  pen.restore();
  pen.drawImage(board(250, 424, 11), 0, 0);
  const fields = [[62, 90, 166, 166, 30], [56, 294, 84, 84, 20], [150, 294, 84, 84, 20]];
  for (const field of fields) solid(pen, kHollow, (pen) => fill(pen, '#b88648', box(...field)));
});

/** A daisy seen from above: `place` it in any size. */
const daisy =
    once(() => symbol((pen) => {
           const petals = Array.from({length: 9}, (_, i) => {
             const angle = kTurn * i / 9;
             return oval(130 + 70 * Math.cos(angle), 130 + 70 * Math.sin(angle), 52, 29, angle);
           });
           solid(pen, {edge: 16, depth: 0.6, shine: 0}, (pen) => fill(pen, '#ffffff', ...petals));
           solid(pen, {edge: 30, shine: 0.3}, (pen) => fill(pen, '#ffc22e', circle(130, 130, 38)));
         })(120));

/** Grass, clover and daisies that grow over the frame, on the ground's whole width. */
function overgrowth() {
  const random = randomFrom(21), {x: left, width, y: top, height} = kReels;
  const right = left + width, bottom = top + height + kBeam;
  const bunch = (pen, x, y, across, down, count) => {
    const near = (place, reach) => place + reach * (random() - 0.5);
    for (let i = 0; i < count; i++) {
      const turn = kTurn * random();
      place(pen, clover(), near(x, across), near(y, down), 36 + 40 * random(), {turn});
    }
    for (let i = 0; i < count / 3; i++)
      place(pen, daisy(), near(x, across), near(y, down), 26 + 20 * random());
  };
  return sheet(kGround.width, kGround.height, (pen) => {
    shadowed(pen, {colour: '#0a3a1880', down: 5, blur: 5}, (pen) => {
      const ground = () => bottom + 14;
      grass(pen, 420, 9, [left - 70, right + 70], ground, 50, 4);
      grass(pen, 150, 10, [left - 90, left + 10], ground, 120, 5);
      grass(pen, 150, 11, [right - 10, right + 90], ground, 120, 5);
      for (const x of [left - 30, right + 30]) {
        bunch(pen, x, bottom - 90, 70, 190, 15);
        bunch(pen, x, top - 14, 110, 70, 9);
      }
    });
  });
}

const kMachine = {
  reels: {x: kReels.x, y: kReels.y, paint: once(reels)},
  beams: {x: kReels.x - kBeam - kMargin, y: kReels.y - kBeam - kMargin, paint: once(beams)},
  title: {x: 850, y: 110, paint: once(title)},
};
export const frame = {
  base: kMachine,
  feature: {
    ...kMachine,
    overgrowth: {paint: overgrowth},
    sign: {x: 254, y: 300, paint: sign},
  },
};

export const grid = {
  cell: [236, 232],
  middle: [960, 514],
  size: 206
};
