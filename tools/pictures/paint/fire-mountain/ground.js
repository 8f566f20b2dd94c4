// Fire Mountain: black rock under an orange glow. In its feature the mountain erupts: lava runs
// down, ash and embers fill the air.
// clang-format off
import {
  bell, blade, circle, clamp, clouds, css, downwards, fade, fill, glow, inside, kGround, mix,
  mixColours, noise, once, oval, painted, path, polygon, ramp, randomFrom, rgb, sheet, shining,
  stroke
} from '../kit.js';
// clang-format on


import {kHeat, stoneAt} from './materials.js';

const kFire = rgb('#ff6a18');
const kSmoke = [['#0b0607', 0], ['#251010', 0.4], ['#54200f', 0.7], ['#b04a18', 1]];
const kDusk = [
  ['#0c0a10', 0], ['#1c1116', 0.35], ['#3a1a18', 0.6], ['#7a3018', 0.78], ['#c8602a', 0.9],
  ['#f0904a', 1]
];
const kBurning = [
  ['#090506', 0], ['#1c0a0a', 0.3], ['#4a120a', 0.55], ['#b03a10', 0.75], ['#f08028', 0.86],
  ['#ffb04a', 1]
];

const kCrater = {
  x: 1930,
  y: 360
};
// Where the crater lies in the fountain's own picture
const kFountain = {
  x: 500,
  y: 420
};

/** Clouds over a glowing horizon, which lights them from below. */
function sky(colours) {
  const air = ramp(colours), smoke = ramp(kSmoke);
  const cloudAt = (x, y) => clouds(x / 300, y / 210 + 1.4 * clouds(x / 160, y / 160, 3), 5);
  return painted(kGround.width, kGround.height, (x, y) => {
    const cloud = cloudAt(x, y);
    const light = 0.25 + 6 * (cloudAt(x, y + 26) - cloud);
    const cover = 0.85 * fade(0.5, 0.72, cloud) * fade(820, 360, y);
    return mixColours(air(y / 920), smoke(0.9 * light), cover);
  }, 4);
}

/** Smoke that rises from the crater and leans to the left; `fire` lights it from below. */
function smoke(fire) {
  const shades = ramp(kSmoke), width = 1100, height = 380;
  return painted(width, height, (x, y) => {
    const up = Math.max(0, (height - y) / 330);
    const middle = 750 - 260 * up ** 1.7, reach = 60 + 330 * up ** 0.8;
    const puffs = clouds(x / 220, y / 150 + 1.2 * clouds(x / 135, y / 135, 3), 5);
    const thick = fade(1.25, 0.35, Math.abs(x - middle) / reach + 1.5 * (puffs - 0.5));
    if (!thick) return null;
    const puff = clamp(0.5 + 3.2 * (clouds(x / 92 + puffs, y / 80 + 1.2 * puffs, 5) - 0.48));
    const near = fire * Math.exp(-Math.hypot(x - 750, y - height) / 230);
    const colour = shades(puff * (0.25 + 1.4 * near) + 0.05);
    return [...mixColours(colour, kFire, near * puff), thick * fade(0, 60, y)];
  }, 3);
}

/** A range of mountains from edge to edge, with light on its crest. */
function ridge(seed, y, height, width, colours) {
  const [dark, light, crest] = colours.map(rgb);
  const tops = Float32Array.from({length: kGround.width}, (_, x) => {
    const fold = 1 - Math.abs(2 * clouds(x / width + seed * 7.3, seed, 6) - 1);
    return y - 1.25 * height * fold ** 2 + height / 2;
  });
  return painted(kGround.width, kGround.height, (x, y) => {
    const depth = y - tops[Math.floor(x)];
    if (depth < -1) return null;
    const folds = Math.abs(2 * clouds(x / 38 + seed + depth / 90, depth / 60 + x / 130, 4) - 1);
    const colour = mixColours(dark, light, (0.75 - 1.5 * folds) * fade(240, 0, depth));
    return [...mixColours(colour, crest, 0.6 * Math.exp(-depth / 5)), clamp(depth + 1)];
  }, 2);
}

/** The mountain in polar coordinates: all gullies and streams run apart from above the crater. */
function onMountain(x, y) {
  const fall = y - kCrater.y + 110;
  return {across: (x - kCrater.x) / fall, down: Math.log(fall / 100)};
}

/** How far a place lies below the mountain's outline. */
function belowOutline(x, y) {
  const side = Math.abs(x - kCrater.x);
  const rim = kCrater.y + 10 * (noise(x / 9, 3) - 0.5);
  const flank = kCrater.y + Math.max(0, side - 58) * (0.86 + 0.12 * Math.sin(side / 90)) +
      46 * (clouds(x / 46, 1.5) - 0.5) * fade(40, 160, side);
  return y - Math.max(rim, flank);
}

function mountain() {
  const [dark, light, haze] = ['#0e080a', '#7a2e1c', '#a04a24'].map(rgb);
  return painted(kGround.width, kGround.height, (x, y) => {
    const depth = belowOutline(x, y);
    if (depth < -1) return null;
    const {across, down} = onMountain(x, y);
    const bend = 1.2 * clouds(5 * across, 4 * down, 2);
    const gullies = 1 - Math.abs(2 * clouds(13 * across + 5 + bend, 3.4 * down, 5) - 1);
    const nearTop = 0.35 + 0.65 * Math.exp(-depth / 240);
    const rock = mixColours(dark, light, clamp(2.6 * (gullies - 0.55)) * nearTop);
    return [...mixColours(rock, haze, 0.5 * fade(620, 920, y)), clamp(depth + 1)];
  }, 2);
}

/** Lava that runs down the mountain. */
function lava(streams) {
  return painted(kGround.width, kGround.height, (x, y) => {
    const depth = belowOutline(x, y);
    if (depth < -1) return null;
    const {across, down} = onMountain(x, y);
    let hot = Math.exp(-depth / 7) * fade(80, 50, Math.abs(x - kCrater.x)), halo = hot;
    for (const [start, width, bends, end] of streams) {
      const middle = start + bends * (clouds(3.1 * down + 9 * start, 5 * start + 2, 3) - 0.5);
      const wide = width * (1 + 0.6 * noise(12 * down, 30 * start));
      const away = Math.abs(across - middle) / wide, here = fade(end, end - 60, y);
      hot = Math.max(hot, here * bell(away, 0.9));
      halo = Math.max(halo, here * Math.exp(-0.55 * away));
    }
    if (halo < 0.02) return null;
    const bright = fade(0.08, 0.5, hot);
    const colour = kHeat(0.25 + 0.85 * hot - 0.25 * noise(x / 7, y / 11));
    return [...mixColours(kFire, colour, bright), Math.max(0.6 * halo, bright)];
  }, 2);
}

/** Lava that leaps from the crater. */
function fountain() {
  const x = kFountain.x, y = kFountain.y, random = randomFrom(5);
  return sheet(2 * x, 2 * y, (pen) => {
    glow(pen, x, y, y, '#ff7a1c', 0.9, true);
    shining(pen, 60, (pen) => {
      const flames = downwards(y - 240, y, ['#ff8a2000', '#ffb03080', '#ffe9a0', '#ffe9a000']);
      for (const [tip, high] of [[-62, 190], [6, 240], [66, 170]])
        fill(pen, flames, blade(x + tip / 3, y, x + tip, y - high, 30, 0));
    });
    shining(pen, 10, (pen) => {
      for (let i = 0; i < 60; i++) {
        const angle = 1.3 * (random() - 0.5), speed = 150 + 290 * random();
        const right = speed * Math.sin(angle), up = speed * Math.cos(angle);
        const at = (time) => [x + right * time, y - up * time + 150 * time * time];
        const end = 0.5 + 0.85 * random();
        stroke(
            pen, ['#ffe89ac0', '#ffb03ac0', '#ff7a1ec0'][i % 3], 1.5 + 3 * random(),
            path(`M${at(0.35 * end)}Q${at(0.7 * end)} ${at(end)}`));
        fill(pen, '#fff0b0', circle(...at(end), 2 + 4.5 * random() ** 2));
      }
    });
    glow(pen, x, y - 20, 230, '#ffc040');
    glow(pen, x, y - 20, 120, '#fff6d0');
  });
}

/** A lake of lava under a thin crust. */
function lake() {
  const top = 790;
  return painted(kGround.width, kGround.height, (x, y) => {
    if (y < top) return null;
    const far = 60 / (y - top + 60);  // 1 at the horizon
    const across = (x - 1200) * far / 40, swirl = 1.2 * clouds((x - 1200) * far / 30, 9 * far, 2);
    const {toCrack} = stoneAt(across + 40 + swirl, 20 * far);
    const crust = fade(0.02, 0.22, toCrack + 0.25 * (noise(x / 40, y / 14) - 0.5));
    const heat = mix(0.8 - 0.62 * crust, 0.62, fade(0.55, 1, far));
    return [...kHeat(heat), fade(top, top + 40, y + 20 * noise(x / 50, 4))];
  }, 2);
}

/** Basalt breaks into columns with six sides: a heap of them that falls to the right. */
function columns() {
  const width = 860, height = 590, across = 84, random = randomFrom(12);
  return sheet(width, height, (pen) => {
    for (let row = 0; row < 9; row++) {
      for (let i = -1; i < 13; i++) {
        const x = (i + (row % 2) / 2) * across * 0.78, fall = Math.max(0, x - 200) / 290;
        const rise = 265 * Math.exp(-(fall ** 2.1)) * (1 - row * 0.13);
        const top = 300 - rise + 20 * row + 60 * fall ** 3 - 26 * random();
        if (top < height) column(pen, x, top, across, 0.08 + 0.4 * fall);
      }
    }
    const grain = (x, y) => [0, 0, 0, 1.1 * clouds(x / 14, y / 34, 4) - 0.2];
    inside(pen, (pen) => pen.drawImage(painted(width, height, grain, 2), 0, 0));
  });
}

/** `glow`: how much of the lava's light reaches it, 0 to 1. */
function column(pen, x, top, width, glow) {
  const warm = ([dark, bright]) => css(mixColours(rgb(dark), rgb(bright), clamp(glow, 0, 0.8)));
  const left = x - width / 2, right = x + width / 2, bottom = 600;
  const innerLeft = x - width / 4, innerRight = x + width / 4, tilt = width * 0.15;
  const side = (colours, fromX, fromY, toX, toY) => {
    fill(
        pen, downwards(top, top + 240, [warm(colours), '#1a1214', '#070405']),
        polygon([[fromX, fromY], [toX, toY], [toX, bottom], [fromX, bottom]]));
  };
  side(['#2e2021', '#6a2c14'], left, top, innerLeft, top + tilt);
  side(['#42302f', '#7a3a1e'], innerLeft, top + tilt, innerRight, top + tilt);
  side(['#20161a', '#4a1c0e'], innerRight, top + tilt, right, top);
  const lid = polygon([
    [left, top], [innerLeft, top - tilt], [innerRight, top - tilt], [right, top],
    [innerRight, top + tilt], [innerLeft, top + tilt]
  ]);
  const lights = [['#5a4240', '#c8602a'], ['#3c2a28', '#6a3018']];
  fill(pen, downwards(top - tilt, top + tilt, lights.map(warm)), lid);
  stroke(pen, warm(['#9a6a50', '#ffb060']), 1.6, lid);
}

/** Sparks in the air, to drift upwards. */
const embers = () => sheet(800, 800, (pen) => {
  const random = randomFrom(77), colours = ['#ffd070', '#ff9a30', '#ff6a18'];
  shining(pen, 10, (pen) => {
    for (let i = 0; i < 70; i++) {
      const x = 20 + 760 * random(), y = 20 + 760 * random(), size = 1.2 + 3.2 * random() ** 2;
      fill(pen, colours[i % 3], oval(x, y, size, size * (1 + random())));
    }
  });
});

const flipped = (picture) => sheet(picture.width, picture.height, (pen) => {
  pen.scale(-1, 1);
  pen.drawImage(picture, -picture.width, 0);
});

// Each stream of lava: how far from the middle, its width, how much it bends, its lower end.
const kStreams = [
  [-0.1, 0.055, 0.5, 1060], [0.34, 0.035, 0.4, 860], [-0.5, 0.03, 0.5, 880], [0.75, 0.02, 0.3, 700],
  [0.12, 0.026, 0.4, 700]
];
const kSmokePlace = {
  x: kCrater.x - 750,
  y: kCrater.y - 370
};
const kFar = {
  ridge: {paint: once(() => ridge(1, 750, 150, 210, ['#3a120c', '#8a3413', '#ff8a3c']))},
};
const kNear = {
  lake: {paint: once(lake)},
  'left-columns': {y: 640, paint: columns},
  'right-columns': {x: 1540, y: 640, paint: () => flipped(columns())},
};

export const layers = {
  base: {
    sky: {paint: () => sky(kDusk)},
    ...kFar,
    smoke: {...kSmokePlace, paint: () => smoke(0.35)},
    mountain: {paint: once(mountain)},
    lava: {paint: () => lava(kStreams.slice(-1))},
    ...kNear,
  },
  feature: {
    sky: {paint: () => sky(kBurning)},
    ...kFar,
    smoke: {...kSmokePlace, paint: () => smoke(1)},
    mountain: {paint: once(mountain)},
    lava: {paint: () => lava(kStreams)},
    fountain: {x: kCrater.x - kFountain.x, y: kCrater.y - kFountain.y, paint: fountain},
    ...kNear,
    embers: {x: 200, y: 200, paint: embers},
  },
};
