// Clover Field: a green meadow on a bright morning. In its feature a rainbow stands over it.
// Places count from the top left of the ground, 2400 x 1200.
// clang-format off
import {
  bell, box, clamp, clouds, downwards, fade, fill, icon, kGround, kTurn, mixColours, noise, once,
  oval, painted, path, ramp, randomFrom, rgb, rightwards, sheet
} from '../kit.js';
// clang-format on


import {grass} from './grass.js';

const kFoliage = ['#c8f04e', '#0f6a34'];  // in the sun, in the shade
const kCloud = ['#ffffff', '#a9cdf0'];

const kSun = {
  x: 470,
  y: 390
};

function sky() {
  const air = ramp(
      [['#1f86e8', 0], ['#4fb4fa', 0.28], ['#a6e2ff', 0.55], ['#fff6d8', 0.72], ['#ffeab0', 1]]);
  const white = rgb('#ffffff'), warm = rgb('#fff4c0');
  return painted(kGround.width, kGround.height, (x, y) => {
    const dx = x - kSun.x, dy = y - kSun.y, distance = Math.hypot(dx, dy);
    const veil = 0.5 * fade(0.48, 0.8, clouds(x / 420, y / 60 + x / 900, 5));
    const turn = (Math.atan2(dy, dx) / kTurn + 1) * 22 % 1;  // 22 rays
    const ray = 0.3 * fade(0.3, 0.2, Math.abs(turn - 0.5)) * Math.exp(-distance / 800);
    const colour = mixColours(mixColours(air((y - 60) / 900), white, veil), warm, ray);
    return mixColours(colour, white, clamp(0.9 * bell(distance, 230) + 0.6 * bell(distance, 75)));
  }, 3);
}

/**
 * Round puffs that grew together, lit from the upper left. `balls` are [x, y, radius] in parts of
 * the picture's height, `colours` in the sun and in the shade, `size` how large its lumps are.
 */
function puffs(width, height, seed, balls, colours, {size, edge, contrast}) {
  const [sunny, shady] = colours.map(rgb);
  const thickAt = (x, y) => {
    let sum = 1e-6;
    for (const [ballX, ballY, radius] of balls)
      sum += Math.exp(5 - 5 * Math.hypot(x / height - ballX, y / height - ballY) / radius);
    return Math.log(sum) / 5 + 0.45 * (clouds(x / size, y / size, 4, seed) - 0.5);
  };
  return painted(width, height, (x, y) => {
    const thick = thickAt(x, y);
    if (thick < 0.02) return null;
    const slope = thick - thickAt(x - height * 0.03, y - height * 0.06);
    const light = clamp(0.58 + contrast * slope - 0.9 * (y / height - 0.45));
    return [...mixColours(shady, sunny, light), fade(0.02, edge, thick)];
  });
}

/** A cloud, flat below. */
const cloud = (width, height, seed) => () => {
  const random = randomFrom(seed);
  const balls = Array.from({length: 9}, (_, i) => {
    const arch = Math.sin(Math.PI * clamp(i / 8, 0.06, 0.94));
    const radius = 0.17 + 0.19 * arch * (0.6 + 0.6 * random());
    const y = 0.74 - 0.75 * radius * (0.3 + 0.9 * random()) * arch;
    return [width / height * (0.16 + 0.085 * i), y, radius];
  });
  const look = {size: height * 0.16, edge: 0.2, contrast: 2};
  return sheet(width, height, (pen) => {
    pen.drawImage(puffs(width, height, seed, balls, kCloud, look), 0, 0);
    pen.globalCompositeOperation = 'destination-out';
    const below = downwards(height * 0.7, height * 0.95, ['#00000000', '#000000']);
    fill(pen, below, box(0, 0, width, height));
  });
};

/** A rainbow that stands on the hills. */
function rainbow() {
  const colours =
      ramp(['#c060f0', '#5a7cff', '#34c8f0', '#4fe06a', '#ffe23a', '#ff9a2a', '#ff4a4a']);
  return painted(kGround.width, 860, (x, y) => {
    const across = (Math.hypot(x - 1200, y - 960) - 800) / 100;
    if (across < -0.15 || across > 1.15) return null;
    const soft = fade(-0.12, 0.12, across) * fade(1.12, 0.88, across);
    return [...colours(across), 0.7 * soft * fade(820, 620, y)];
  }, 2);
}

/** Soft waves from edge to edge; `turns` is how far apart they are. */
const waves = (y, height, turns, shift) => (x) =>
    y + height * (Math.sin(x / turns + shift) + 0.4 * Math.sin(2.3 * x / turns + 2 * shift));

/** A meadow below a line; `colours` from the shade into the sun, `blades` is how rough it is. */
function hill(topAt, colours, blades, seed) {
  const green = ramp(colours);
  return painted(kGround.width, kGround.height, (x, y) => {
    const depth = y - topAt(x) - 5 * blades * (noise(x / 3, seed) - 0.5);
    if (depth < -1) return null;
    const near = 1 + depth / 70, slope = (topAt(x + 6) - topAt(x - 6)) / 12;
    const patches = clouds(x / (90 * near) + seed * 3, depth / (26 * Math.sqrt(near)), 4);
    const tufts = noise(x / (2.2 * near) + seed, depth / (7 * near));
    const light = 0.1 + 0.62 * Math.exp(-depth / 110) + 0.3 * patches -
        0.25 * clamp(2.4 * slope, -1, 0.6) + 0.2 * blades * (tufts - 0.5);
    return [...green(clamp(light)), clamp(depth + 1)];
  });
}

const tree = (size, seed) => () => sheet(size, size, (pen) => {
  const random = randomFrom(seed), x = size / 2, foot = size * 0.96, half = size * 0.035;
  const crown = Array.from({length: 13}, (_, i) => {
    const away = 0.075 * Math.sqrt(i), right = Math.cos(2.4 * i), down = Math.sin(2.4 * i);
    return [0.5 + 1.1 * away * right, 0.4 + away * down, 0.09 + 0.05 * random()];
  });
  const trunk = path(
      `M${x - half} ${size * 0.5}Q${x - half / 2} ${size * 0.8} ${x - 2 * half} ${foot}` +
      `H${x + 2 * half}Q${x + half / 2} ${size * 0.8} ${x + half} ${size * 0.5}z`);
  const look = {size: 15, edge: 0.08, contrast: 1.1};
  fill(pen, '#0c4a1a60', oval(x, foot, size * 0.34, size * 0.035));
  fill(pen, rightwards(x - half, x + half, ['#a8733e', '#5a3418']), trunk);
  pen.drawImage(puffs(size, size, seed, crown, kFoliage, look), 0, 0);
});

/** A house or an animal in the grass. */
const emoji = (name, size) => () => sheet(size, size, (pen) => {
  fill(pen, '#0c4a1a50', oval(size / 2, size * 0.96, size * 0.45, size * 0.04));
  icon(pen, `emoji:${name}`, size / 2, size / 2, size * 0.96);
});

const kNearHill = waves(795, 30, 300, 4.1), kFrontHill = waves(910, 22, 240, 1.2);

/** The meadow before the trees, with flowers in it. */
function meadow() {
  const random = randomFrom(4);
  return sheet(kGround.width, kGround.height, (pen) => {
    pen.drawImage(hill(kNearHill, ['#2c9a3c', '#62c83a', '#d8f66a'], 1, 3), 0, 0);
    grass(pen, 900, 41, [0, kGround.width], (x) => kNearHill(x) + 12, 18, 2);
    for (let i = 0; i < 340; i++) {
      const x = kGround.width * random(), depth = random() ** 0.8;
      const size = 1.6 + 3 * depth * (0.6 + 0.5 * random());
      const y = kNearHill(x) + 16 + 150 * depth;
      fill(pen, ['#ffffff', '#ffffff', '#ffe23a', '#ff9ad0'][i % 4], oval(x, y, size, size * 0.7));
      fill(pen, '#ffb020', oval(x, y, size * 0.4, size * 0.3));
    }
  });
}

/** Grass near the eye. */
const front = () => sheet(kGround.width, kGround.height, (pen) => {
  pen.drawImage(hill(kFrontHill, ['#157a2c', '#3cb22e', '#b8ee4a'], 1, 4), 0, 0);
  grass(pen, 1300, 3, [0, kGround.width], (x) => kFrontHill(x) + 20, 46, 3.4);
});

const kClouds = {
  'left-cloud': {x: 300, y: 156, paint: cloud(430, 170, 8)},
  'right-cloud': {x: 1670, y: 180, paint: cloud(560, 230, 3)},
  'low-cloud': {x: 1880, y: 390, paint: cloud(340, 120, 12)},
};
const kLand = {
  'far-hill': {
    paint: once(() => hill(waves(660, 26, 260, 0.1), ['#5aa8a0', '#7cc8a8', '#c8f0b8'], 0.3, 1)),
  },
  'middle-hill': {
    paint: once(() => hill(waves(710, 34, 330, 2.7), ['#4aa860', '#7cd060', '#d4f48a'], 0.5, 2)),
  },
  meadow: {paint: once(meadow)},
  'left-tree': {x: 180, y: 640, paint: tree(190, 6)},
  'right-tree': {x: 1770, y: 590, paint: tree(270, 12)},
  cottage: {x: 1996, y: 652, paint: emoji('house-with-garden', 170)},
  ewe: {x: 260, y: 798, paint: emoji('ewe', 66)},
  lamb: {x: 476, y: 768, paint: emoji('ewe', 50)},
  ram: {x: 1940, y: 810, paint: emoji('ram', 60)},
  front: {paint: once(front)},
};

const kSky = {
  paint: once(sky)
};
export const layers = {
  base: {sky: kSky, ...kClouds, ...kLand},
  feature: {sky: kSky, rainbow: {paint: rainbow}, ...kClouds, ...kLand},
};
