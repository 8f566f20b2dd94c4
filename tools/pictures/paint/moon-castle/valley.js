// The land of Moon Castle: mountains under snow in a clear night, and a castle on a hill.
// clang-format off
import {
  blend, box, circle, clamp, clouds, downwards, fade, fill, fineSheet, glow, inside, kGround, lit,
  mix, mixColours, noise, painted, path, place, ramp, randomFrom, rgb, rightwards, shadowed,
  sheet, solid, symbol, toMiddle
} from '../kit.js';
// clang-format on


import {flag, litWindow, spire, wall} from './castle.js';

// ---- The valley: places count from the top left of the ground, 2400 x 1200

const kShore = 760;  // where mountains and snowfield meet
const kMoon = [1978, 310];
const kMoonRadius = 112;
const kMoonReach = 213;  // how far it shines
const kHaze = rgb('#c4dcf4');

/** Noise with sharp ridges: mountains, frost. */
export function ridges(x, y, seed) {
  let sum = 0, weight = 1, weights = 0, previous = 1;
  for (let layer = 0; layer < 5; layer++) {
    const ridge = (1 - Math.abs(noise(x, y, seed + layer) * 2 - 1)) ** 2;
    sum += weight * ridge * previous;
    weights += weight;
    previous = clamp(ridge * 1.6);
    weight /= 2;
    [x, y] = [x * 1.62 - y * 1.27 + 3.1, x * 1.27 + y * 1.62 + 1.7];
  }
  return sum / weights;
}

/** Deep blue with stars and a faint band of light. */
const sky = () => {
  const air = ramp(
      [['#071335', 0], ['#102a63', 0.3], ['#2a5a9f', 0.62], ['#6d9fd6', 0.85], ['#b9d8f2', 1]]);
  const [band, halo] = ['#78a0e6', '#bedcff'].map(rgb), random = randomFrom(77);
  const dark = painted(kGround.width, kShore + 40, (x, y) => {
    const milky =
        fade(0.5, 0.85, clouds((x * 0.8 + y * 0.9) / 260, (y * 0.8 - x * 0.5) / 90 + 8, 5, 3));
    const colour = mixColours(air(y / 720), band, 0.28 * milky * fade(580, 160, y));
    const distance = Math.hypot(x - kMoon[0], y - kMoon[1]);
    return mixColours(colour, halo, 0.62 * Math.exp(-distance / 190));
  }, 4);
  return sheet(kGround.width, kShore + 40, (pen) => {
    pen.drawImage(dark, 0, 0);
    for (let i = 0; i < 1100; i++) {
      const y = 640 * random() ** 1.4,
            brightness = (0.35 + 0.65 * random() ** 3) * fade(660, 260, y);
      fill(
          pen, `rgba(255, 255, 255, ${brightness})`,
          circle(kGround.width * random(), y, 0.5 + brightness));
    }
  });
};

/** The full moon alone, so that it can grow. */
function fullMoon() {
  const craters = [
    [-0.35, -0.3, 0.17], [0.3, 0.42, 0.13], [0.05, -0.55, 0.1], [-0.5, 0.35, 0.09],
    [0.52, -0.12, 0.11], [-0.08, 0.12, 0.07]
  ];
  const [light, sea] = ['#fffdf4', '#bac8e2'].map(rgb), radius = kMoonRadius, reach = kMoonReach;
  const disc = painted(2 * radius, 2 * radius, (px, py) => {
    const x = px / radius - 1, y = py / radius - 1, distance = Math.hypot(x, y);
    if (distance >= 1) return null;
    const seas = fade(0.4, 0.7, clouds(x * 1.6 + 4, y * 1.6 + 2, 5, 31));
    const relief = craters.reduce((height, [craterX, craterY, size]) => {
      const dx = (x - craterX) / size, dy = (y - craterY) / size, away = Math.hypot(dx, dy);
      return height + (away < 1 ? 0.055 * (dx + dy) - 0.03 : away < 1.25 ? 0.035 : 0);
    }, 1);
    const colour = mixColours(light, sea, 0.7 * seas);
    const brightness = relief * (0.86 + 0.16 * Math.sqrt(1 - distance * distance));
    return [...lit(colour, brightness), fade(1, 1 - 1.5 / radius, distance)];
  });
  return sheet(2 * reach, 2 * reach, (pen) => {
    glow(pen, reach, reach, reach, '#cfe4ff', 0.8, true);
    place(pen, disc, reach, reach);
  });
}

/** A range of mountains under snow, lit by the moon. `haze` is what the air takes from 0 to 1. */
function mountains({foot, height, length, rock, snow, haze, seed}) {
  const top = Array.from(
      {length: kGround.width},
      (_, x) => foot - 20 - 1.5 * height * ridges(x / length + seed * 3.3, seed * 1.7, seed));
  const [rockColour, snowColour, air, white] = [rock, snow, '#96bee8', '#ffffff'].map(rgb);
  const relief = (x, y) => ridges(x / length * 2.2 + seed, y / length * 1.7 + seed * 2, seed + 50);
  return painted(kGround.width, kShore + 40, (x, y) => {
    const depth = y - top[Math.floor(x)];
    if (depth < -1) return null;
    const across = relief(x + 2.4, y) - relief(x - 2.4, y),
          down = relief(x, y + 2.4) - relief(x, y - 2.4);
    const towardsMoon = clamp((kMoon[0] - x) / 300, -1, 1);
    const light = clamp(0.5 + across * 3 * towardsMoon - down * 2.6);
    const colour = blend(
        rockColour, [snowColour, fade(0.2, 0.8, light)], [white, 0.5 * fade(5, 0, depth)],
        [air, haze], [kHaze, 0.72 * fade(kShore - 170, kShore - 10, y)]);
    return [...colour, fade(-1, 1, depth)];
  });
}
const farMountains = () => mountains(
    {foot: 750, height: 330, length: 420, rock: '#5f8fcb', snow: '#a9cbee', haze: 0.62, seed: 181});
const middleMountains = () => mountains(
    {foot: 772, height: 300, length: 300, rock: '#3d6db4', snow: '#cfe4fa', haze: 0.36, seed: 91});
const nearMountains = () => mountains(
    {foot: 800, height: 170, length: 210, rock: '#234f96', snow: '#e6f2ff', haze: 0.12, seed: 23});

const snowfield = () => {
  const [far, near, bright] = ['#cee2f6', '#78a0d6', '#f6fbff'].map(rgb);
  return painted(kGround.width, kGround.height - kShore + 30, (x, y) => {
    const edge = 20 + 14 * clouds(x / 260 + 2, y / 70, 4, 15), depth = y / 440;
    const drifts = 0.7 * fade(0.45, 0.75, clouds(x / 300, y / 46 + 3, 4, 17));
    const sparkle = 0.25 * fade(0.72, 0.78, noise(x / 1.7, y / 1.7, 6)) * fade(0.1, 0.5, depth);
    const colour = mixColours(mixColours(far, near, clamp(depth * 1.2)), bright, drifts + sparkle);
    return [...colour, fade(edge - 8, edge + 26, y)];
  }, 2);
};

/** The hill that carries the castle. */
function hill() {
  const [shade, light, white] = ['#7098d2', '#f6fbff', '#ffffff'].map(rgb);
  const relief = (x, y) => clouds(x / 120 + y / 200, y / 150 - x / 400, 4, 8);
  const middle = 420;
  return painted(2 * middle, 420, (x, y) => {
    const aside = x - middle;
    const top = 56 + 210 * Math.abs(aside / 330) ** 3.4 + 20 * (clouds(x / 46, 2, 3, 5) - 0.5);
    if (y < top - 1) return null;
    const across = relief(x + 6, y) - relief(x - 6, y), down = relief(x, y + 6) - relief(x, y - 6);
    const brightness = clamp(0.6 + across - down / 2 + aside / 460);
    const colour = mixColours(shade, light, fade(0, 0.95, brightness));
    return [
      ...mixColours(colour, white, 0.7 * fade(10, 0, y - top)),
      fade(top - 1, top + 1, y) * fade(415, 250, y)
    ];
  });
}

/** The castle on its hill, in the colours of the night, with light in its windows. */
function distantCastle() {
  // Each tower: middle, top, width, height, height of its roof.
  const towers = [
    [130, 52, 30, 180, 58], [88, 92, 24, 130, 46], [170, 78, 24, 150, 50], [56, 126, 26, 100, 44],
    [208, 118, 26, 110, 46], [110, 120, 22, 90, 36], [152, 126, 20, 90, 34], [22, 156, 28, 76, 40],
    [238, 160, 28, 72, 40]
  ];
  const windows = [
    [130, 80], [130, 112], [88, 122], [170, 108], [56, 152], [208, 146], [110, 148], [152, 152],
    [22, 186], [238, 188], [92, 184], [168, 184], [50, 206], [210, 206]
  ];
  const picture = symbol((pen) => {
    toMiddle(pen, 130, 118, 0.8);
    towers.forEach(([x, y, width, height, roof], index) => {
      if (index === 5) wall(pen, 70, 150, 120, 80);
      wall(pen, x - width / 2, y, width, height);
      spire(pen, x, y - 5, width + 2, roof);
    });
    wall(pen, 22, 176, 216, 52);
    inside(pen, (pen) => fill(pen, '#1c3c8470', box(-40, -40, 340, 340)));
    for (const [x, y, , , roof] of [towers[0], towers[7], towers[8]]) flag(pen, x, y - 5 - roof);
    for (const [x, y] of windows) litWindow(pen, x, y, 8, 14);
    fill(pen, '#2a1a12', box(114, 188, 32, 42, [16, 16, 0, 0]));
    fill(pen, '#ffb84a', box(118, 194, 24, 36, [12, 12, 0, 0]));
  });
  return sheet(840, 690, (pen) => {
    glow(pen, 424, 220, 260, '#ffca7a', 0.22, true);
    pen.drawImage(picture(380), 232, 0);
    pen.drawImage(hill(), 0, 262);
  });
}

/** A fir under snow. */
function fir(height, seed) {
  const width = height * 0.6, middle = width / 2, random = randomFrom(seed);
  return fineSheet(width, height, (pen) => {
    solid(pen, {edge: height * 0.025, depth: 0.5, shine: 0.08, soft: 1.5}, (pen) => {
      fill(
          pen, '#22304c', box(middle - height * 0.02, height * 0.86, height * 0.04, height * 0.13));
      for (let tier = 7; tier >= 0; tier--) firTier(pen, tier / 7, middle, height, random);
    });
  });
}

/** One tier of branches, `part` from 0 at the top to 1 at the foot. */
function firTier(pen, part, middle, height, random) {
  const top = height * mix(0.01, 0.6, part ** 0.95), foot = top + height * mix(0.15, 0.3, part);
  const reach = height * mix(0.07, 0.29, part ** 0.9), count = Math.round(10 + 14 * part);
  const shoulder = mix(top, foot, 0.55);
  const tips = Array.from({length: count + 1}, (_, i) => {
    const side = i / count * 2 - 1, hang = i % 2 ? -0.016 : 0.022 * (0.6 + random());
    return `${middle + side * reach} ${
        foot + height * (hang + 0.018 * (1 - side * side) - 0.035 * Math.abs(side) ** 1.6)}`;
  });
  const branches = path(
      `M${middle} ${top}Q${middle - reach * 0.3} ${shoulder} ${tips.join('L')}` +
      `Q${middle + reach * 0.3} ${shoulder} ${middle} ${top}z`);
  pen.save();
  fill(
      pen, rightwards(middle - reach, middle + reach, ['#0c2440', '#17405e', '#3a7a92']), branches);
  pen.clip(branches);
  fill(pen, '#040e2273', box(0, top, middle * 2, (foot - top) * 0.16));
  // Snow lies on the upper part and hangs down in lobes.
  let snow = `M${middle} ${top - 4}L${middle - reach * 1.1} ${foot - height * 0.02}`;
  const lobes = Math.round(6 + 7 * part);
  for (let i = 0; i <= lobes; i++) {
    const side = i / lobes * 2 - 1, x = middle + side * reach * 1.05;
    const y = mix(top, foot, mix(0.74, 0.9, Math.abs(side) ** 1.2) + (random() - 0.5) * 0.13);
    snow += `Q${x - reach / lobes} ${y + height * 0.028 * (random() + 0.4)} ${x} ${y}`;
  }
  fill(
      pen, rightwards(middle - reach, middle + reach, ['#8fb2de', '#d8e8fb', '#ffffff']),
      path(`${snow}L${middle + reach * 1.1} ${foot - height * 0.02}z`));
  pen.restore();
}

/** Firs on one side; the nearest last. Each: x, y, height, seed. */
const firs = (trees) => () => sheet(640, 700, (pen) => {
  for (const [x, y, height, seed] of trees) {
    shadowed(
        pen, {colour: '#0b215066', down: 8, blur: 10},
        (pen) => pen.drawImage(fir(height, seed), x, y));
  }
});

/** A mound of snow in front. */
const drift = () => sheet(1000, 360, (pen) => {
  solid(pen, {edge: 40, depth: 0.6, shine: 0.1, soft: 6}, (pen) => {
    fill(
        pen, downwards(0, 220, ['#ffffff', '#d3e6fb', '#8fb6e6']),
        path('M-60 400C160 90 320 10 500 10S840 90 1060 400z'));
  });
});

// ---- What stands where, from far to near

export const valley = {
  sky: {paint: sky},
  moon: {x: kMoon[0] - kMoonReach, y: kMoon[1] - kMoonReach, paint: fullMoon},
  'far-mountains': {paint: farMountains},
  'middle-mountains': {paint: middleMountains},
  'near-mountains': {paint: nearMountains},
  snowfield: {y: kShore - 30, paint: snowfield},
  castle: {x: 24, y: 274, paint: distantCastle},
  'left-firs':
      {x: 60, y: 560, paint: firs([[250, 150, 260, 6], [420, 80, 250, 5], [100, 60, 330, 3]])},
  'right-firs':
      {x: 1760, y: 540, paint: firs([[170, 150, 250, 4], [40, 80, 300, 7], [290, 40, 380, 9]])},
  'left-drift': {x: -160, y: 890, paint: drift},
  'right-drift': {x: 1560, y: 890, paint: drift},
};
