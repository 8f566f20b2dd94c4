// Moon Castle's frame: frosted glass in steel, and a ladder of moons above.
// clang-format off
import {
  blend, box, circle, clamp, clouds, downwards, fade, fill, fineSheet, kGround, kTurn, mix,
  painted, path, place, raisedLetters, ramp, randomFrom, rgb, sheet, solid, stroke, through
} from '../kit.js';
// clang-format on


import {ridges} from './valley.js';

export const reelColour = '#e9f2fb';
export const grid = {
  cell: [224, 217],
  middle: [960, 541],
  size: 200
};
const kSteel = ['#3c4d72', '#8195b8', '#cddaec', '#ffffff'];

const kReels = {
  left: 646,
  top: 276,
  right: 1754,
  bottom: 926,
  width: 212,
  gap: 12
};

/** Brushed steel, lighter at the top. */
function steel(width, height, seed, colours = kSteel) {
  const tone = ramp(colours);
  return painted(width, height, (x, y) => {
    const brushed = clouds(x / 240 + seed * 5, y * 1.3, 3, seed) - 0.5;
    const mirrored = 0.06 + 0.06 * Math.sin(x / 170 + seed);
    return tone(0.92 - 0.75 * y / height + 0.34 * brushed + mirrored);
  });
}

/** A plate of steel with round corners. */
function steelPlate(pen, x, y, width, height, radius, seed) {
  const shadow = {colour: '#030d28cc', down: 14, blur: 22};
  solid(pen, {edge: 7, depth: 1, shine: 0.7, gloss: 24, soft: 0.5, shadow}, (pen) => {
    pen.clip(box(x, y, width, height, radius));
    pen.drawImage(steel(width, height, seed), x, y);
  });
}

/** A dark hollow in a plate. */
function hollow(pen, x, y, width, height, radius, colours) {
  solid(pen, {edge: 5, depth: -0.8, shine: 0}, (pen) => {
    fill(pen, downwards(y, y + height, colours), box(x, y, width, height, radius));
  });
}

/** A bank of snow that lies on an edge. */
function snowBank(pen, from, to, y, height, seed) {
  const random = randomFrom(seed), count = Math.max(3, Math.round((to - from) / 46));
  const edge = (side, steepness, rise) => Array.from({length: count + 1}, (_, i) => {
    const part = i / count, thin = Math.min(1, Math.min(part, 1 - part) * steepness);
    return [mix(from, to, part), y + side * height * thin * rise()];
  });
  const upper = edge(-1, 6, () => 0.55 + 0.5 * random());
  const lower = edge(1, 8, () => 0.12 + 0.75 * random() ** 2).reverse();
  const shadow = {colour: '#0b215080', down: 4, blur: 5};
  solid(pen, {edge: height * 0.55, depth: 0.8, shine: 0.25, soft: 1.5, shadow}, (pen) => {
    fill(
        pen, downwards(y - height, y + height, ['#ffffff', '#f2f8ff', '#bcd4f0']),
        through([...upper, ...lower]));
  });
}

/** Icicles of different lengths that hang from an edge. */
function icicles(pen, from, to, y, longest, seed) {
  const random = randomFrom(seed), ice = ['#ecf8fff2', '#a0d4fad9', '#e2f6fff2'];
  const shadow = {colour: '#0b215059', down: 3, blur: 3};
  solid(pen, {edge: 3.5, depth: 1, shine: 1, gloss: 26, soft: 0.5, shadow}, (pen) => {
    for (let x = from; x < to; x += 8 + 28 * random()) {
      const half = 5 + 7 * random(), length = longest * (0.25 + 0.75 * random() ** 1.6);
      fill(
          pen, downwards(y, y + length, ice),
          path(
              `M${x - half} ${y}Q${x - half * 0.3} ${y + length * 0.4} ${x} ${y + length}` +
              `Q${x + half * 0.3} ${y + length * 0.4} ${x + half} ${y}z`));
    }
  });
}

/** Glass with ferns of frost that grow from its rims. */
function frostedGlass(width, height) {
  const [light, low, rim, white, shade, top] =
      ['#f6fbff', '#cee2f6', '#b0ceee', '#ffffff', '#7aa8d8', '#345c96'].map(rgb);
  return painted(width, height, (x, y) => {
    const fromRim = Math.min(x, width - x, y, height - y), cloudy = clouds(x / 42, y / 42, 5, 4);
    const fern = ridges(x / 26, y / 26, 60);
    const reach = fade(38, 0, fromRim + 22 * (cloudy - 0.5));
    return blend(
        light, [low, 0.75 * fade(-0.2, 1, y / height * 2 - 1)],
        [rim, 0.45 * fade(0.35, 1, Math.abs(x / width * 2 - 1))],
        [white, 0.25 * fade(0.5, 0.75, cloudy)], [white, clamp(fern * 1.6) * reach],
        [shade, clamp(0.6 - fern * 1.6) * reach * 0.55], [top, 0.6 * fade(26, 0, y)]);
  });
}

function board() {
  const {left, top, right, bottom, width, gap} = kReels, height = bottom - top;
  const glass = frostedGlass(width, height);
  const bar = steel(height, gap - 4, 20, ['#24355c', '#5d729a', '#b9c9e2', '#ffffff']);
  return sheet(kGround.width, kGround.height, (pen) => {
    steelPlate(pen, left - 28, top - 26, right - left + 56, height + 52, 26, 3);
    fill(pen, '#14305e', box(left - 8, top - 8, right - left + 16, height + 16, 14));
    stroke(pen, '#eaf6ff', 2, box(left - 8, top - 8, right - left + 16, height + 16, 14));
    for (let x = left; x < right; x += width + gap) {
      pen.save();
      pen.clip(box(x, top, width, height, 9));
      pen.drawImage(glass, x, top);
      pen.restore();
    }
    for (let x = left + width + gap / 2; x < right; x += width + gap)
      place(pen, bar, x, (top + bottom) / 2, height, {turn: kTurn / 4});
    solid(pen, {edge: 4.5, depth: 1.1, shine: 0.9, soft: 0.5}, (pen) => {
      for (let i = 0; i < 9; i++) {
        const y = top + 20 + i * (height - 40) / 8;
        fill(pen, '#dfe9f8', circle(left - 18, y, 5.4), circle(right + 18, y, 5.4));
      }
      for (let i = 0; i < 13; i++)
        fill(pen, '#dfe9f8', circle(left + 24 + i * (right - left - 48) / 12, bottom + 17, 5.4));
    });
  });
}

/** Snow and icicles on the frame's upper edge: they may fall off in the feature. */
const frost = () => sheet(kGround.width, 420, (pen) => {
  const {left, top, right} = kReels;
  snowBank(pen, left - 34, left + 40, top - 22, 13, 25);
  snowBank(pen, right - 40, right + 34, top - 22, 13, 27);
  icicles(pen, left + 10, right - 10, top - 8, 30, 31);
});
const kLadder = {
  left: 651,
  width: 1098,
  top: 168
};

const ladder = () => sheet(kGround.width, 340, (pen) => {
  const {left, width, top} = kLadder;
  steelPlate(pen, left, top, width, 112, 34, 11);
  hollow(pen, left + 15, top + 14, width - 30, 80, 26, ['#0a1a48', '#14306e', '#1d4690']);
  snowBank(pen, left + 26, left + 190, top + 4, 13, 21);
  snowBank(pen, left + width - 210, left + width - 26, top + 4, 14, 23);
});

const sign = () => fineSheet(640, 150, (pen) => {
  steelPlate(pen, 40, 34, 560, 76, 26, 7);
  hollow(pen, 52, 46, 536, 52, 16, ['#16367c', '#0d2358', '#091840']);
  raisedLetters(pen, 'MOON CASTLE', 320, 93, 60, {
    colours: ['#ffffff', '#e6f3ff', '#8fc2f2', '#f2faff'],
    rim: '#061336',
    shadow: {colour: '#020816cc', down: 4, blur: 3},
    spacing: 4,
  });
  snowBank(pen, 52, 230, 36, 13, 5);
  snowBank(pen, 510, 610, 36, 12, 9);
});

export const frame = {
  base: {
    board: {paint: board},
    ladder: {paint: ladder},
    frost: {paint: frost},
    sign: {x: 880, y: 46, paint: sign},
  },
};
