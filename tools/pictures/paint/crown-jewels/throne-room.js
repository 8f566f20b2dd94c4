// The throne room into which the cave of Crown Jewels opens, with its wheel of fortune.
// Places count from the top left of the ground, 2400 x 1200.
import * as gems from '../gems.js';
// clang-format off
import {
  box, circle, clouds, downwards, fill, glow, kGround, kTurn, once, outwards, painted,
  path, piece, place, ramp, rightwards, rounded, shadowed, sheet, solid, stroke, symbol, within
} from '../kit.js';
// clang-format on
import {crown, golden, goldenBall, kGoldSide} from '../treasures.js';

const kMiddle = kGround.width / 2;
const kShadow = {
  colour: '#04082ca6',
  down: 10,
  blur: 14
};

const kMarble = ['#24348c', '#8ea8f4', '#dce6ff', '#7a90e4', '#2c3c9c', '#141e64'];
const kVelvet = ['#ff5068', '#d01a42', '#8a0a32', '#5a0422'];
const kEvening = ['#fff4cc', '#ffd676', '#ffab4c', '#e0704a'];

/** Draws what belongs to the left half, and the same mirrored on the right. */
function bothSides(pen, draw) {
  const half = sheet(kMiddle, kGround.height, draw);
  place(pen, half, kMiddle / 2, kGround.height / 2);
  place(pen, half, kMiddle * 1.5, kGround.height / 2, kMiddle, {flip: true});
}

/** The back wall, its windows and the floor. */
function hall() {
  const wall = ramp(['#4a80ec', '#2a58cc', '#1a389c', '#101f66']);
  const stones = painted(kGround.width, kGround.height, (x, y) => {
    const far = Math.hypot((x - kMiddle) / 1300, (y - 300) / 900);
    const grain = clouds(x / 60, y / 60, 3, 4) - 0.5;
    const joint = y % 110 < 4 || (x + (Math.floor(y / 110) % 2) * 120) % 240 < 4 ? 0.07 : 0;
    return wall(Math.min(1, Math.max(0, far + 0.12 * grain + joint)));
  }, 2);
  return sheet(kGround.width, kGround.height, (pen) => {
    pen.drawImage(stones, 0, 0);
    bothSides(pen, (pen) => {
      for (const each of [[406, 190, 136, 690], [594, 250, 112, 600], [130, 150, 150, 740]]) {
        const [x, y, width, height] = each;
        within(pen, [x - width, y - 40, 2 * width, height + 80], (pen) => window(pen, ...each));
      }
    });
    const tiles = downwards(850, 1200, ['#5478e4', '#2440a4', '#0b1650']);
    fill(pen, tiles, box(0, 850, kGround.width, 350));
    for (let i = -14; i <= 14; i++)
      stroke(pen, '#a8c4ff40', 2, path(`M${kMiddle + i * 90} 850L${kMiddle + i * 300} 1200`));
    for (const y of [862, 884, 916, 962, 1030, 1130])
      stroke(pen, '#a8c4ff40', 2, path(`M0 ${y}H${kGround.width}`));
    bothSides(pen, (pen) => {
      for (const x of [130, 406, 594]) glow(pen, x, 900, 190, '#ffc870', 0.5);
    });
  });
}

function window(pen, x, y, width, height) {
  const arch = (by) => {
    const half = width / 2 + by;
    return path(`M${x - half} ${y + height}V${y + width / 2}A${half} ${half} 0 0 1 ${x + half} ${
        y + width / 2}V${y + height}z`);
  };
  golden(pen, (pen) => fill(pen, '#808080', arch(13)));
  fill(pen, '#3a1c50', arch(3));
  fill(pen, downwards(y, y + height, kEvening), arch(0));
  const bars = path(`M${x} ${y}V${y + height}M${x - width / 2} ${y + width / 2}H${x + width / 2}M${
      x - width / 2} ${y + height * 0.6}H${x + width / 2}`);
  stroke(pen, '#6a3050', 6, bars);
  glow(pen, x, y + height * 0.4, width * 2, '#ffd080', 0.4);
}

/** A column of fluted marble with golden rings. */
function column(pen, x, width, top, height) {
  const bottom = top + height;
  const flutes = (px) => 0.03 * width * Math.abs(Math.sin((px - x) / width * 22));
  solid(pen, {edge: width * 0.2, depth: 0.9, shine: 0.35, bump: flutes, shadow: kShadow}, (pen) => {
    fill(
        pen, rightwards(x - width / 2, x + width / 2, kMarble),
        box(x - width / 2, top, width, bottom - top));
  });
  const ring = (y, wide, high) => golden(
      pen,
      (pen) => fill(
          pen, rightwards(x - wide / 2, x + wide / 2, kGoldSide),
          box(x - wide / 2, y, wide, high, high / 2)));
  ring(top + width * 0.3, width * 1.16, width * 0.14);
  ring(top, width * 1.44, width * 0.28);
  ring(bottom - width * 0.5, width * 1.16, width * 0.14);
  ring(bottom - width * 0.3, width * 1.44, width * 0.32);
}

const smallCrown = once(() => symbol(crown)(130));

/** A banner of velvet with a crown. */
function banner(pen, x, width, y, height) {
  const cloth = path(`M${x - width / 2} ${y}H${x + width / 2}V${y + height * 0.86}L${x} ${
      y + height}L${x - width / 2} ${y + height * 0.86}z`);
  const folds = (px) => 0.05 * width * Math.sin((px - x) / width * 13);
  solid(
      pen, {edge: 4, depth: 0.9, shine: 0.15, soft: 2, bump: folds, shadow: kShadow},
      (pen) => fill(pen, downwards(y, y + height, kVelvet), cloth));
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 6, cloth), {shadow: null});
  golden(pen, (pen) => fill(pen, '#8c8c8c', box(x - width * 0.6, y - 9, width * 1.2, 18, 9)));
  place(pen, smallCrown(), x, y + height * 0.42, width * 0.66);
}

/** Columns and banners that come nearer: [what, its middle, width, top, height]. */
const leftColumns = piece(0, 0, 760, 1060, (pen) => {
  const row = [
    [column, 680, 74, 190, 672], [banner, 594, 92, 150, 330], [column, 505, 96, 140, 766],
    [banner, 406, 124, 110, 440], [column, 296, 124, 70, 906], [banner, 150, 140, 90, 500],
    [column, 20, 140, 40, 970]
  ];
  for (const [draw, x, width, y, height] of row) {
    within(
        pen, [x - width, y - 40, 2 * width, height + 90], (pen) => draw(pen, x, width, y, height));
  }
});
leftColumns.paint = once(leftColumns.paint);  // the right ones are their mirror image
const rightColumns = piece(kGround.width - 760, 0, 760, 1060, (pen) => {
  place(pen, leftColumns.paint(), kGround.width - 380, 530, 760, {flip: true});
});

const kBack = path(
    'M670 1070V490Q670 310 800 258Q940 220 1010 140Q1100 94 1200 92Q1300 94 1390 140' +
    'Q1460 220 1600 258Q1730 310 1730 490V1070z');
const kStone = ['#b4c8ff', '#4a68dc', '#1c2e8c'];

/** The throne on its steps, as wide as the wheel that stands before it. */
const throne = piece(370, 70, 1660, 1130, (pen) => {
  for (const [y, width] of [[932, 1240], [996, 1420], [1064, 1620]]) {
    const step = box(kMiddle - width / 2, y, width, 90, 6);
    solid(
        pen, {edge: 6, depth: 0.8, shine: 0.3, shadow: kShadow},
        (pen) => fill(pen, downwards(y, y + 80, kStone), step));
  }
  fill(pen, downwards(930, 1200, kVelvet), path('M1000 932H1400L1480 1200H920z'));
  solid(
      pen, {edge: 14, depth: 0.8, shine: 0.25, soft: 3, bump: tufts, shadow: kShadow},
      (pen) => fill(pen, downwards(92, 1070, kVelvet), kBack));
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 30, kBack));
  bothSides(pen, (pen) => within(pen, [600, 100, 440, 1000], arm));
});

/** Velvet with a button where two seams cross. */
function tufts(x, y) {
  const toSeam = (at) => 0.5 - Math.abs((at / 80 % 1 + 1) % 1 - 0.5);
  return 22 * Math.sqrt(Math.min(toSeam(x + y * 0.6), toSeam(x - y * 0.6)));
}

/** The throne's left arm and the stones on its back. */
function arm(pen) {
  golden(pen, (pen) => fill(pen, '#8c8c8c', box(640, 800, 64, 270, 12)));
  golden(pen, (pen) => fill(pen, '#8c8c8c', box(624, 1030, 96, 44, 16)));
  rounded(
      pen, {shade: '#5a0422', below: '#ff9a9a', shadow: kShadow},
      (pen) => fill(pen, kVelvet[1], box(620, 750, 130, 66, 33)));
  goldenBall(pen, 652, 783, 45);
  for (const [x, y, radius, colours] of [
           [692, 312, 42, gems.kSapphire], [984, 152, 32, gems.kEmerald]]) {
    goldenBall(pen, x, y, radius);
    gems.stone(pen, gems.kRound, x, y, radius * 1.5, {colours});
  }
}

// ---- The wheel: a disc that turns, the rim around it, a hub and a pointer

const kRadius = 462, kSlices = 404, kHub = 122;
// As the settings of the feature have them.
const kValues = [250, 5, 25, 10, 50, 5, 100, 10, 25, 5, 50, 10];
const kColours = {
  5: ['#0a2a8c', '#1c62e0', '#62b4ff'],
  10: ['#380c84', '#7c30dc', '#c890ff'],
  25: ['#034a30', '#0fa45a', '#6cf09a'],
  50: ['#8a2404', '#ee5a14', '#ff9a5a'],
  100: ['#7a0644', '#e0207c', '#ff8ac4'],
  250: ['#c85a04', '#ffae14', '#ffe680']
};

const kAxis = 626, kReach = kRadius + 20;
/** A layer with the wheel's middle at 0, 0. */
const onWheel = (draw) => piece(kMiddle - kReach, kAxis - kReach, 2 * kReach, 2 * kReach, (pen) => {
  pen.translate(kMiddle, kAxis);
  draw(pen);
}, 1.5);

/** Draws once for each slice, turned so that it points upwards. */
function eachSlice(pen, draw) {
  kValues.forEach((value, i) => {
    pen.save();
    pen.rotate(kTurn * i / kValues.length);
    draw(pen, value, i);
    pen.restore();
  });
}

const kHalf = kTurn / kValues.length / 2 - 0.008;  // half a slice, without its bar
const onCircle = (radius, angle) => `${radius * Math.sin(angle)} ${- radius * Math.cos(angle)}`;
const kSlice = path(
    `M${onCircle(kHub, -kHalf)}L${onCircle(kSlices, -kHalf)}` +
    `A${kSlices} ${kSlices} 0 0 1 ${onCircle(kSlices, kHalf)}L${onCircle(kHub, kHalf)}z`);

/** The part that turns: slices like cushions of glass between golden bars. */
const disc = onWheel((pen) => {
  fill(pen, '#1a0838', circle(0, 0, kSlices + 4));
  solid(
      pen, {edge: 12, depth: 0.9, shine: 0.5, soft: 1.5},
      (pen) => eachSlice(pen, (pen, value) => {
        const [dark, main, light] = kColours[value];
        const glass = [[dark, 0], [dark, 0.3], [main, 0.66], [main, 0.88], [light, 1]];
        fill(pen, outwards(0, 0, kSlices, glass), kSlice);
      }));
  golden(pen, (pen) => eachSlice(pen, (pen) => {
                pen.rotate(kHalf);
                stroke(pen, '#8c8c8c', 9, path(`M0 ${- kHub}V${- kSlices}`));
              }));
  eachSlice(pen, (pen, value) => {
    if (value === 250) place(pen, smallCrown(), 0, -232, 84);
    if (value === 100) gems.stone(pen, gems.kRound, 0, -236, 72, {colours: gems.kAmethyst});
  });
});

/** The topmost slice in plain white, to light or darken any of them. */
const slice = onWheel((pen) => fill(pen, '#ffffff', kSlice));

const kLampOn = ['#ffffff', '#fff8c8', '#ffc040'], kLampOff = ['#ffe0a0', '#e08a30', '#8a3c10'];

/** Draws every so many of the 24 lamps. */
function eachLamp(step, draw) {
  for (let i = 0; i < 24; i += step) {
    const angle = kTurn * (i + 0.5) / 24;
    draw(428 * Math.sin(angle), -428 * Math.cos(angle));
  }
}

/** The rim with its lamps out; it stands still. */
const rim = onWheel((pen) => {
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 20, circle(0, 0, kRadius - 10)));
  solid(
      pen, {edge: 12, depth: -0.8, shine: 0.2},
      (pen) => stroke(pen, '#5a1460', 32, circle(0, 0, 428)));
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 13, circle(0, 0, kSlices + 5)));
  eachLamp(1, (x, y) => fill(pen, outwards(x - 3, y - 4, 15, kLampOff), circle(x, y, 12)));
});

/** Every second lamp lit; turned by one lamp, the others. */
const lamps = onWheel((pen) => eachLamp(2, (x, y) => {
                        fill(pen, outwards(x - 3, y - 4, 15, kLampOn), circle(x, y, 12));
                        glow(pen, x, y, 44, '#ffd060', 0.8);
                      }));

const hub = piece(kMiddle - 145, kAxis - 145, 290, 290, (pen) => {
  pen.translate(kMiddle, kAxis);
  golden(pen, (pen) => fill(pen, '#909090', circle(0, 0, 136)), {height: 0.6});
  solid(pen, {edge: 10, depth: -0.9, shine: 0}, (pen) => {
    fill(pen, outwards(0, -30, 120, ['#5a9cff', '#1e4ed0', '#0a1c74']), circle(0, 0, 106));
  });
  for (let i = 0; i < 12; i++) {
    const x = 121 * Math.sin(kTurn * i / 12), y = 121 * Math.cos(kTurn * i / 12);
    gems.stone(pen, gems.kSmall, x, y, 20, {colours: i % 2 ? gems.kRuby : gems.kDiamond});
  }
  place(pen, symbol(crown)(178), 0, 0);
});

/** A ruby in gold whose tip shows the slice that wins. */
const pointer = piece(kMiddle - 90, 62, 180, 200, (pen) => {
  pen.translate(kMiddle - 90, 62);
  const setting = path('M90 182L28 84Q14 18 90 12Q166 18 152 84z');
  golden(pen, (pen) => fill(pen, rightwards(20, 160, kGoldSide), setting), {height: 0.7});
  shadowed(
      pen, {colour: '#3a0404a0', down: 3, blur: 3},
      (pen) => gems.stone(pen, gems.kRound, 90, 72, 100, {colours: gems.kRuby}));
});

/** The room's layers from far to near; what the cave left stands before its columns. */
export const throneRoom = (fromCave) => ({
  hall: {paint: hall},
  'left-columns': leftColumns,
  'right-columns': rightColumns,
  ...fromCave,
  throne,
  slice,
  wheel: disc,
  rim,
  lamps,
  hub,
  pointer,
});
