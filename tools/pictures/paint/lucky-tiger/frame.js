// Lucky Tiger's frame: reels of cream paper in a gate of red wood with a golden roof. Places count
// from the top left of the ground, 2400 x 1200.
// clang-format off
import {
  bell, blend, box, circle, clamp, clouds, downwards, fade, fill, fineSheet, kGround, kTurn, lit,
  mix, mixColours, noise, onBothSides, outwards, painted, path, place, raisedLetters, ramp, rgb,
  rightwards, shadowed, sheet, solid, starShape, stroke
} from '../kit.js';
// clang-format on


import {kGold, kGoldRim, kLook} from './materials.js';
import {bigLantern, litLantern} from './street.js';

export const reelColour = '#fbf1dc';
export const grid = {
  rows: 4,
  cell: [216, 168],
  middle: [960, 528],
  size: 168
};

export const kReels = {
  left: 665,
  top: 254,
  right: 1735,
  bottom: 926,
  width: 206,
  gap: 10
};
const kRedWood = ['#4e0614', '#9a0f22', '#d8202e', '#ff6a50'];
const kDarkWood = ['#38040f', '#5e0818', '#8e0f22', '#c01a2c'];
const kBrass = ['#8e5312', '#ffe69a', '#f2b93a', '#7a4410'];

/** Painted wood with its grain from left to right, lighter at the top. */
function wood(width, height, colours, seed) {
  const tone = ramp(colours);
  return painted(width, height, (x, y) => {
    const grain = clouds(x / 90 + seed * 7, y / 3.2, 4, seed) - 0.5;
    return tone(clamp(1 - y / height + grain * 0.45));
  });
}

/** A board of red wood with the reels of paper in it. */
function board() {
  const {left, top, right, bottom, width, gap} = kReels, height = bottom - top;
  const [light, dark, fibre, edge] = ['#fff9e8', '#f4deb2', '#e2c48c', '#964624'].map(rgb);
  const paper = painted(width, height, (x, y) => {
    const spots =
        (clouds(x / 5, y / 5, 4, 3) - 0.5) / 2 + (clouds(x / 46, y / 46, 5, 8) - 0.5) * 0.9;
    const fibres = 0.3 * fade(0.6, 0.9, clouds(x / 2.2, y / 26, 3, 6));
    const round = 0.3 * Math.abs(y / height * 2 - 1) ** 7 + 0.13 * Math.abs(x / width * 2 - 1) ** 4;
    return blend(light, [dark, 0.2 + spots], [fibre, fibres], [edge, round]);
  });
  return sheet(kGround.width, kGround.height, (pen) => {
    const panel = [left - 35, top - 28, right - left + 70, height + 60];
    solid(pen, {edge: 6, shadow: {colour: '#2a0606bf', down: 16, blur: 26}}, (pen) => {
      pen.clip(box(...panel, 14));
      pen.drawImage(wood(panel[2], panel[3], kRedWood, 3), panel[0], panel[1]);
    });
    fill(pen, kGold, box(left - 10, top - 10, right - left + 20, height + 20, 9));
    fill(pen, '#4a0610', box(left - 7, top - 7, right - left + 14, height + 14, 7));
    for (let x = left; x < right; x += width + gap) {
      pen.save();
      pen.clip(box(x, top, width, height, 6));
      pen.drawImage(paper, x, top);
      fill(pen, downwards(top, top + 64, ['#46060e9e', '#46060e00']), box(x, top, width, 64));
      fill(
          pen, downwards(bottom - 36, bottom, ['#46060e00', '#46060e4d']),
          box(x, bottom - 36, width, 36));
      pen.restore();
    }
    for (let x = left + width; x < right - gap; x += width + gap) {
      fill(
          pen, rightwards(x, x + gap, ['#8a0e20', '#e8404a', '#5e0818']),
          box(x + 1, top, gap - 2, height));
      fill(pen, '#ffd66ee6', box(x + gap / 2 - 1, top, 2, height));
    }
  });
}

/** Two round posts with brass rings on a beam. */
function posts() {
  const {left, right, bottom} = kReels;
  const tone = ramp(['#3a040e', '#9a0f22', '#e02a34', '#ff9a80']), white = rgb('#fffff0');
  const post = painted(48, 760, (x, y) => {
    const across = (x - 24) / 24, grain = clouds(x / 2.4, y / 80, 4, 2) - 0.5;
    const light = 0.12 + 0.78 * Math.sqrt(1 - across * across) - 0.34 * across + 0.22 * grain;
    return mixColours(tone(light), white, 0.4 * bell(across + 0.42, 0.12));
  });
  return sheet(kGround.width, kGround.height, (pen) => {
    for (const x of [left - 32, right + 32]) {
      shadowed(
          pen, {colour: '#2a040499', right: 3, down: 6, blur: 9},
          (pen) => place(pen, post, x, 580));
      solid(pen, {...kLook.metal, soft: 0.5}, (pen) => {
        const brass = rightwards(x - 28, x + 28, kBrass);
        fill(pen, brass, ...[274, 330, 582, 840, 896].map((y) => box(x - 28, y, 56, 18, 6)));
      });
    }
    const width = right - left + 150, start = left - 75;
    solid(pen, {edge: 5, shadow: {colour: '#2a040499', down: 6, blur: 8}}, (pen) => {
      pen.clip(box(start, bottom, width, 46, 10));
      pen.drawImage(wood(width, 46, kRedWood, 9), start, bottom);
    });
    solid(pen, {edge: 3.5, depth: 0.8, shine: 0.35, soft: 0.5}, (pen) => {
      const brass = downwards(bottom, bottom + 42, ['#ffd66a', '#f0a828', '#a5641a']);
      onBothSides(pen, (pen) => {
        fill(pen, brass, path(`M${width / 2} ${bottom}h-86q26 21 0 42h86z`));
      }, kGround.width / 2);
      for (let i = -4; i <= 4; i++)
        fill(pen, brass, path(`M${1200 + i * 108} ${bottom + 10}l28 11l-28 11l-28 -11z`));
    });
  });
}

// The roof on a sheet of its own: half its width at the eaves and at the ridge.
const kRoof = {
  width: 1400,
  height: 220,
  middle: 700,
  eaves: 612,
  ridge: 372
};

const eavesAt = (x) => 152 - 40 * (Math.abs(x - kRoof.middle) / kRoof.eaves) ** 6;

function ridgeAt(x) {
  const aside = Math.abs(x - kRoof.middle), {eaves, ridge} = kRoof;
  if (aside < ridge) return 52 - 6 * (aside / ridge) ** 3;
  return 46 + 64 * clamp((aside - ridge) / (eaves - ridge)) ** 0.72;
}

/** Golden tiles in rows that widen towards the eaves. */
function roofTiles() {
  const tone = ramp([['#6e3206', 0], ['#d97f12', 0.3], ['#ffc23a', 0.62], ['#fff0a0', 1]]);
  return painted(kRoof.width, kRoof.height, (x, y) => {
    const bottom = eavesAt(x), top = ridgeAt(x);
    if (Math.abs(x - kRoof.middle) > kRoof.eaves || y > bottom + 3 || y < top) return null;
    const down = clamp((y - 50) / (bottom - 50));
    const column = (x - kRoof.middle) / mix(0.66, 1, down ** 0.9) / 30 + 200, row = down * 5.5;
    const across = column % 1, underTile = row % 1 > 0.86 ? 0.38 : 0;
    const light =
        0.5 * Math.sin(across * Math.PI) + 0.23 + 0.23 * Math.cos((across - 0.38) * kTurn);
    const own = noise(Math.floor(column) * 3.1, Math.floor(row) * 7.3, 2) - 0.5;
    return lit(tone(light + 0.12 * down - underTile), 1 + 0.16 * own);
  }, 0.5);
}

const roof = () => fineSheet(kRoof.width, kRoof.height + 20, (pen) => {
  const {middle, eaves, ridge} = kRoof;
  const tileEnds = Array.from({length: 41}, (_, i) => middle + (i - 20) * 30)
                       .filter((x) => Math.abs(x - middle) < eaves - 8);
  fill(pen, '#5a0a12', box(middle - 556, 126, 1112, 50));
  solid(pen, {edge: 3.5, depth: 1, shine: 0.4, soft: 0.5}, (pen) => {
    for (let i = -15; i <= 15; i++) {
      const x = middle + i * 36, colours = i % 2 ? ['#3fb6e0', '#14609e'] : ['#37c08a', '#0e6a4e'];
      fill(pen, downwards(142, 176, colours), path(`M${x - 17} 138h34l-7 22v12h-20v-12z`));
      fill(pen, kGold, circle(x, 159, 5));
    }
  });
  const tiles = roofTiles();
  shadowed(pen, {colour: '#28040acc', down: 8, blur: 7}, (pen) => pen.drawImage(tiles, 0, 0));
  solid(pen, {...kLook.metal, soft: 0.5}, (pen) => {
    for (const x of tileEnds) {
      fill(
          pen, outwards(x - 2, eavesAt(x) - 1, 14, ['#fff6c0', '#ffc23a', '#b5610c']),
          circle(x, eavesAt(x) + 2, 12.5));
    }
  });
  for (const x of tileEnds) fill(pen, '#782806b3', circle(x, eavesAt(x) + 2, 5));

  // The ridges end in curls; x counts from the middle to one side.
  const slope = Array.from({length: 40}, (_, i) => {
    const x = mix(ridge, eaves - 2, i / 39);
    return `${x} ${ridgeAt(middle + x)}`;
  });
  const red = downwards(10, 130, ['#ff7a5a', '#d8202e', '#8a0e20']);
  const shadow = {colour: '#4a1a008c', down: 5, blur: 5};
  solid(
      pen, {edge: 8.5, depth: 1, shine: 0.6, shadow},
      (pen) => onBothSides(pen, (pen) => {
        stroke(pen, red, 17, path(`M${slope.join('L')}Q${eaves + 34} 122 ${eaves + 42} 84`));
        stroke(pen, red, 20, path(`M-2 52L${ridge} 46`));
        const curl = ridge + 36;
        stroke(
            pen, red, 15,
            path(
                `M${ridge - 40} 47C${ridge + 8} 46 ${curl} 40 ${curl} 22` +
                `C${curl} 8 ${ridge + 14} 6 ${ridge + 12} 20`));
        fill(pen, red, circle(ridge + 13, 22, 9));
      }, middle));
  solid(
      pen, {...kLook.metal, edge: 3.5, soft: 0.5},
      (pen) => onBothSides(pen, (pen) => {
        fill(pen, kGold, circle(eaves + 42, 82, 9));
        for (let i = 0; i < 9; i++) fill(pen, kGold, circle(i * 38 + 24, 51.5 - i * 0.6, 5));
        for (let x = ridge + 44; x < eaves - 10; x += 38)
          fill(pen, kGold, circle(x, ridgeAt(middle + x), 5));
      }, middle));
});

/** The slot's name on dark wood in a golden rim. */
const sign = () => fineSheet(620, 150, (pen) => {
  solid(pen, {...kLook.metal, edge: 8, shadow: {colour: '#3a0a00a6', down: 9, blur: 9}}, (pen) => {
    fill(pen, downwards(12, 116, kGoldRim), box(30, 12, 560, 104, 18));
  });
  solid(pen, {edge: 4, depth: -0.8, shine: 0}, (pen) => {
    pen.clip(box(41, 23, 538, 82, 10));
    pen.drawImage(wood(538, 82, kDarkWood, 5), 41, 23);
  });
  for (const x of [60, 560]) {
    for (const y of [39, 89]) fill(pen, kGold, starShape(x, y, 9, 4, 0.45));
  }
  raisedLetters(pen, 'LUCKY TIGER', 310, 90, 72, {
    colours: ['#ffffff', '#fff3c0', '#ffc93a', '#fff0b0'],
    rim: '#3a0410',
    shadow: {colour: '#1f0004cc', down: 5, blur: 3},
    spacing: 4,
  });
});

const machine = {
  board: {paint: board},
  posts: {paint: posts},
  roof: {x: 500, y: 80, paint: roof},
  sign: {x: 890, y: 98, paint: sign},
};

export const frame = {
  base: {
    ...machine,
    'left-lantern': {x: 457, y: 180, paint: bigLantern},
    'right-lantern': {x: 1753, y: 180, paint: bigLantern},
  },
  feature: {
    ...machine,
    'left-lantern': {x: 342, y: 90, paint: litLantern},
    'right-lantern': {x: 1638, y: 90, paint: litLantern},
  },
};
