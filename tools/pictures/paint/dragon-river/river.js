// The land of Dragon River: peaks in the morning mist over jade water, and the same in a storm.
// clang-format off
import {
  bell, blend, box, circle, clamp, clouds, downwards, fade, fill, fineSheet, glow, kGround,
  mixColours, once, outwards, oval, painted, path, place, placed, ramp, randomFrom, resized, rgb,
  rightwards, shadowed, sheet, stroke, toned
} from '../kit.js';
// clang-format on

// ---- The river in the morning

const kShore = 750;  // where land and water meet
const kSun = [1992, 390];
const kSkyColours =
    [['#8ecdbf', 0], ['#b5e0cc', 0.25], ['#e6f0d2', 0.5], ['#fdf1cf', 0.75], ['#fff4d8', 1]];
const kWaterColours =
    [['#e9f4dc', 0], ['#a9dcc5', 0.12], ['#4fae98', 0.4], ['#1f7f74', 0.75], ['#115f5c', 1]];
const kMist = rgb('#fffbe9');

const sky = once(() => {
  const base = ramp(kSkyColours), cloud = rgb('#fffcec'), ray = rgb('#fffade');
  const air = painted(kGround.width, kGround.height, (x, y) => {
    const dx = x - kSun[0], dy = y - kSun[1], distance = Math.hypot(dx, dy);
    const cloudy = fade(0.5, 0.8, clouds(x / 420, y / 95, 5, 3));
    const rays = fade(0.5, 0.8, clouds(Math.atan2(dy, dx) * 9 + 40, 1, 2, 7));
    return blend(
        base(y / kShore), [cloud, cloudy * (0.55 - 0.22 * y / kShore)],
        [ray, 0.22 * rays * Math.exp(-distance / 700)], [ray, 0.75 * bell(distance, 325)]);
  }, 4);
  return sheet(kGround.width, kGround.height, (pen) => {
    pen.drawImage(air, 0, 0);
    fill(pen, '#fffdec', circle(...kSun, 77));
  });
});

/**
 * Pillars of rock that stand in the mist.
 *   pillars  [x, height, half the width, steepness] each
 *   colours  rock, woods, mist
 *   size     of the marks on the rock: larger when they are nearer
 */
function peaks(pillars, [rock, woods, haze], size, seed) {
  const outline = Array.from({length: kGround.width + 1}, (_, x) => {
    let best = {top: kShore, side: 0};
    for (const [middle, height, width, steepness] of pillars) {
      const side = (x - middle) / width;
      if (Math.abs(side) >= 1) continue;
      const rough = 0.12 * (clouds(x / 38 + middle, middle, 4, 2) - 0.5);
      const top = kShore - height * ((1 - Math.abs(side) ** steepness) ** 0.62 + rough);
      if (top < best.top) best = {top, side};
    }
    return best;
  });
  const [rockColour, woodColour, hazeColour, sunlight] = [rock, woods, haze, '#f2f2c6'].map(rgb);
  const shade = [rockColour[0] * 0.62, rockColour[1] * 0.74, rockColour[2] * 0.78];
  return painted(kGround.width, kShore, (x, y) => {
    // Steep sides are rugged too.
    const aside = 46 * (clouds(y / 46 + seed, x / 400, 4, seed + 33) - 0.5);
    const column = Math.floor(clamp(x + aside, 0, kGround.width - 1));
    const {top, side} = outline[column], depth = y - top;
    const slope = outline[column + 1].top - top;
    const edge = fade(-1, 1, depth / Math.hypot(1, slope));
    if (edge === 0) return null;
    const drift = clouds(x / 240, y / 70, 4, seed + 40) - 0.5;
    const veil = fade(kShore - 220, kShore - 20, y + drift * 170);
    if (veil === 1) return null;
    const strokes = clouds(x / (7 + 3 * size), y / (45 + 17 * size), 4, seed) - 0.5;
    const trees = clouds(x / (7 + 2 * size), y / (6 + 2 * size), 3, seed + 20);
    const sunny = clamp(0.5 + 0.55 * (x < kSun[0] ? side : -side));
    const colour = blend(
        rockColour, [shade, (0.55 - sunny) * 1.1 + strokes * 1.2],
        [sunlight, clamp(sunny - 0.45) * clamp(0.28 + strokes * 0.9)],
        [woodColour, 0.65 * fade(0.52, 0.62, trees) * fade(60 + 60 * size, 0, depth)],
        [sunlight, 0.5 * sunny * fade(7, 0, depth)],
        [hazeColour, 0.72 * fade(0, 1, depth / (250 + 60 * size) + drift / 2)], [kMist, veil]);
    return [...colour, edge * (1 - veil ** 4)];
  });
}

const farPeaks = once(
    () => peaks(
        [
          [60, 260, 150, 2.2], [445, 372, 190, 2.2], [700, 240, 180, 2], [980, 300, 160, 2.6],
          [1290, 220, 190, 2], [1560, 290, 170, 2.4], [1790, 240, 150, 2.2], [1985, 262, 218, 2.4],
          [2075, 310, 138, 2.2], [2330, 280, 170, 2.3]
        ],
        ['#b4dccb', '#a0d0bc', '#f2f3da'], 1, 10));
const middlePeaks = once(
    () => peaks(
        [
          [190, 330, 130, 2.4], [502, 440, 115, 2.4], [820, 330, 120, 2], [1130, 250, 130, 2.2],
          [1450, 320, 120, 2.2], [1700, 280, 110, 2], [1880, 430, 130, 2], [2250, 350, 140, 2.2]
        ],
        ['#79bfae', '#54a68c', '#e9f2da'], 2, 11));
const nearPeaks = once(
    () => peaks(
        [
          [-10, 430, 150, 2.4], [310, 560, 172, 2.6], [526, 300, 130, 2], [1850, 300, 92, 2],
          [2165, 500, 138, 2.3], [2390, 440, 150, 2.5]
        ],
        ['#2f8578', '#18604a', '#d4ebd3'], 3, 12));

/** Banks of mist over the shore: they may drift. */
const mist = () => painted(kGround.width, kGround.height, (x, y) => {
  const wisps = fade(0.46, 0.78, clouds(x / 300 + 9, y / 68, 5, 77));
  const bank = 0.85 * bell(y - kShore + 35, 85);
  return [...kMist, clamp(bank + 0.7 * wisps * (bell(y - 430, 60) + bell(y - 750, 80)))];
}, 4);

/** Water that mirrors the land, with brighter ripples towards the sun. */
const water = once(() => {
  // The mirror image is soft: half the size will do.
  const land = sheet(kGround.width / 2, kShore / 2, (pen) => {
    pen.scale(0.5, 0.5);
    for (const part of [sky, farPeaks, middlePeaks, nearPeaks, mist]) pen.drawImage(part(), 0, 0);
  });
  const {data} = land.getContext('2d').getImageData(0, 0, land.width, land.height);
  const mirrored = (x, y) => {
    const row = Math.floor(clamp(y / 2, 0, land.height - 1));
    const at = 4 * (row * land.width + Math.floor(clamp(x / 2, 0, land.width - 1)));
    return [data[at], data[at + 1], data[at + 2]];
  };
  const deep = ramp(kWaterColours), crest = rgb('#f5ffec'), sunlight = rgb('#fffad6');
  return painted(kGround.width, kGround.height - kShore, (x, depth) => {
    const near = depth / 390;          // 0 at the far shore, 1 at the screen's lower edge
    const length = 0.05 + 1.1 * near;  // of the waves that one sees
    const ripple = clouds(x / (132 * length) + 30, depth / (2.2 + 16 * near), 3, 70) - 0.5;
    const swell = clouds(x / (352 * length) + 60, depth / (3 + 24 * near), 3, 80) - 0.5;
    const fromX = x + swell * 70 * (0.2 + 1.6 * near);
    const fromY = kShore - 1.55 * depth + ripple * 50 * (0.3 + 2 * near);
    const [red, green, blue] = mirrored(fromX, fromY);
    const wave = clouds(x / (60 + 220 * near), depth / (2 + 13 * near), 3, 90);
    const sunPath = bell(x - kSun[0] + ripple * 140, 70 + 220 * near);
    const sparks = fade(0.42, 0.62, clouds(x / (40 + 90 * near), depth / (1.5 + 7 * near), 3, 95));
    return blend(
        [red * 0.82, green * 0.97, blue * 0.92], [deep(near * 1.7), 0.25 + 1.05 * near],
        [crest, fade(0.07, 0, Math.abs(wave - 0.55)) * (0.42 - 0.2 * near)],
        [sunlight, 0.5 * sunPath * sparks], [kMist, 0.8 * fade(70, 0, depth)]);
  });
});

// ---- What stands in the river

/** A tower with four roofs. */
const pagoda = () => fineSheet(240, 230, (pen) => {
  const bentRoof =
      path('M-1 -0.3Q-0.6 0.2 0 0.2Q0.6 0.2 1 -0.3Q0.5 -0.4 0.46 -1H-0.46Q-0.5 -0.4 -1 -0.3z');
  let y = 224, half = 46;
  for (let floor = 0; floor < 4; floor++) {
    const roof = y - 44 + floor * 4;
    fill(
        pen, rightwards(120 - half, 120 + half, ['#7c2a2a', '#b8483a', '#e58a5e']),
        box(120 - half, roof, half * 2, y - roof));
    for (const side of [-1, 0, 1])
      fill(pen, '#ffe3a0', box(120 + side * half * 0.6 - half * 0.14, y - 30, half * 0.28, 22, 2));
    fill(
        pen, downwards(roof - 22, roof + 5, ['#57a896', '#1c5a54']),
        placed(bentRoof, 120, roof, [half + 26, 22]));
    y = roof - 18;
    half *= 0.78;
  }
  fill(pen, '#e8c15a', box(118, y - 30, 4, 32), circle(120, y - 30, 5));
});

/** A boat with a roof of mats, a lantern and a man with a pole, above its mirror image. */
function boat() {
  const picture = fineSheet(300, 190, (pen) => {
    stroke(pen, '#7a5a2a', 4, path('M262 10L222 178'));
    fill(pen, '#27506a', path('M216 142Q214 88 236 74Q256 86 254 138z'));
    fill(pen, '#e9b58a', circle(236, 68, 9));
    fill(
        pen, rightwards(210, 262, ['#f7e0a0', '#b98a3a']),
        path('M208 66L236 44L264 66Q236 74 208 66z'));
    fill(
        pen, rightwards(60, 200, ['#8a5a24', '#e8c98a', '#a8742e']),
        path('M62 142Q60 70 128 70Q196 70 194 142z'));
    for (let i = 0; i < 8; i++) {
      stroke(
          pen, '#5a320a73', 2.4, path(`M${72 + i * 16} 142Q${78 + i * 13} 90 ${100 + i * 8} 71`));
    }
    fill(
        pen, downwards(110, 172, ['#a8623a', '#6a2f22', '#3a1518']),
        path('M6 112Q60 140 150 140Q240 140 292 104Q262 168 190 170H110Q36 166 6 112z'));
    stroke(pen, '#f0b46a', 4, path('M8 113Q60 141 150 141Q240 141 290 106'));
    stroke(pen, '#5a3a1a', 3, path('M20 116L24 60Q30 48 44 56'));
    fill(pen, outwards(44, 76, 18, ['#fff2a0', '#ff8a3a', '#d8242e']), oval(44, 76, 14, 17));
    fill(pen, '#5a1a12', box(37, 57, 14, 4), box(37, 91, 14, 4));
  });
  return sheet(360, 260, (pen) => {
    mirror(pen, picture, 180, 84, 236, 132);
    place(pen, picture, 180, 84, 236);
    glow(pen, 98, 69, 68, '#ffb45a', 0.55);
  });
}

/** A faint mirror image below a water line; the arguments are those of `place`, then the line. */
function mirror(pen, picture, x, y, width, shore) {
  pen.save();
  pen.globalAlpha = 0.3;
  pen.filter = 'blur(3px)';
  pen.translate(0, 2 * shore);
  pen.scale(1, -1);
  place(pen, picture, x, y, width);
  pen.restore();
}

/** A flower of 150 x 150 on the water. */
export const flowerOnWater = (flower) => sheet(190, 250, (pen) => {
  mirror(pen, flower, 95, 85, 150, 140);
  pen.drawImage(flower, 20, 10);
});

/** Three cranes far away. */
const birds = () => fineSheet(140, 90, (pen) => {
  const wings =
      path('M-26 -12Q-10 -10 0 2Q12 -14 30 -13Q14 -4 4 7L-14 9Q-4 4 -5 1Q-14 -5 -26 -12z');
  const tips = path('M-26 -12Q-18 -11 -13 -7L-20 -8zM30 -13Q22 -11 17 -7L22 -13z');
  for (const where of [[40, 42, 1, -0.1], [94, 22, 0.72, 0.05], [72, 74, 0.6, -0.15]]) {
    fill(pen, '#fffffff2', placed(wings, ...where));
    fill(pen, '#283c46cc', placed(tips, ...where));
  }
});

// ---- The storm of the feature

const kStorm =
    [['#021018', 0.14], ['#07303c', 0.41], ['#0d4a54', 0.62], ['#1b6a70', 0.83], ['#3f9a98', 1]];

/** Heavy clouds, lit from the side. */
const stormSky = () => painted(kGround.width, kGround.height, (x, y) => {
  const [dark, light, bright] = ['#04101c', '#265462', '#5aa0aa'].map(rgb);
  const bend = 2.2 * clouds(x / 300 + 7, y / 150, 4, 51);
  const thick = (dx, dy) => clouds(x / 260 + bend + dx, y / 120 + bend * 0.6 + dy, 5, 52);
  const here = thick(0, 0), side = clamp(0.42 + 5 * (here - thick(0.07, 0.16)));
  const colour = mixColours(dark, light, fade(0.3, 0.85, here) * 0.8 + side * 0.22);
  return mixColours(colour, bright, fade(250, 760, y + (here - 0.5) * 300) * 0.7);
}, 2);

/** A flash from one place to another with side branches; it glows. */
function lightning(pen, from, to, width, seed) {
  const random = randomFrom(seed);
  const crooked = ([fromX, fromY], [toX, toY], steps) => {
    let points = [[fromX, fromY], [toX, toY]];
    for (let step = 0; step < steps; step++) {
      points = points.flatMap(([x, y], i) => {
        if (i === 0) return [[x, y]];
        const [lastX, lastY] = points[i - 1], length = Math.hypot(x - lastX, y - lastY);
        const middleX = (x + lastX) / 2 + (random() - 0.5) * length * 0.46;
        return [[middleX, (y + lastY) / 2 + (random() - 0.5) * length * 0.2], [x, y]];
      });
    }
    return points;
  };
  const line = (points) => path(`M${points.map((point) => point.join(' ')).join('L')}`);
  const trunk = crooked(from, to, 5);
  const branches = Array.from({length: 5}, () => {
    const start = trunk[4 + Math.floor(random() * 22)];
    const end = [start[0] + (random() - 0.5) * 220, start[1] + 60 + random() * 130];
    return crooked(start, end, 4);
  });
  const draw = (pen) => {
    stroke(pen, '#eaffff', width, line(trunk));
    stroke(pen, '#eaffff', width * 0.45, ...branches.map(line));
  };
  for (const blur of [26, 26, 11, 4])
    shadowed(pen, {colour: blur > 20 ? '#3fb8e0' : '#9fe8ff', down: 0, blur}, draw);
}

/** Two flashes and the clouds around them, to be shown for moments only. */
const flashes = () => sheet(kGround.width, kGround.height, (pen) => {
  for (const [x, y] of [[430, 180], [1960, 150]]) glow(pen, x, y, 420, '#a8e8f0', 0.5, true);
  lightning(pen, [390, -10], [476, 620], 5, 5);
  lightning(pen, [2000, -10], [1930, 390], 4, 11);
});

// ---- What stands where, from far to near

export const morning = {
  sky: {paint: sky},
  'far-peaks': {paint: farPeaks},
  'middle-peaks': {paint: middlePeaks},
  'near-peaks': {paint: nearPeaks},
  water: {y: kShore, paint: water},
  mist: {paint: mist},
  pagoda: {x: 434, y: 194, paint: () => resized(pagoda(), 140, 134)},
  birds: {x: 1870, y: 214, paint: birds},
  boat: {x: 1790, y: 692, paint: boat},
};

export const storm = {
  sky: {paint: stormSky},
  'far-peaks': {paint: () => toned(farPeaks(), kStorm)},
  'middle-peaks': {paint: () => toned(middlePeaks(), kStorm)},
  'near-peaks': {paint: () => toned(nearPeaks(), kStorm)},
  water: {y: kShore, paint: () => toned(water(), kStorm)},
  flashes: {paint: flashes},
};
