// City at Night: rain, pink and cyan light tubes. In its feature one looks over the roofs.
// Places count from the top left of the ground, 2400 x 1200.
// clang-format off
import {
  bell, box, circle, clamp, clouds, downwards, fade, fill, icon, kGround, mixColours, noise, once,
  painted, path, ramp, randomFrom, rgb, sheet, shining, solid, stroke
} from '../kit.js';
// clang-format on


import {kAmber, kGreen} from './materials.js';
import {kCyan, kFarTowers, kNearTowers, kPink, neon, neonLetters, skyline} from './neon.js';
import {roofs} from './roofs.js';

const kStreet = 860;  // where the houses stand

const sky = once(() => {
  const air = ramp(
      [['#03060e', 0], ['#07182c', 0.35], ['#0e3a58', 0.65], ['#1c7a92', 0.85], ['#4fd0d8', 1]]);
  const haze = rgb('#5a7a90'), pink = rgb(kPink);
  return painted(kGround.width, kStreet, (x, y) => {
    const cloud = clouds(x / 360, y / 120, 5), low = fade(60, kStreet, y);
    const colour = mixColours(air(y / 920), haze, 0.35 * fade(0.42, 0.75, cloud) * low);
    return mixColours(colour, pink, 0.5 * low * bell(x - 570, 520) * (0.5 + 0.5 * cloud));
  }, 4);
});

const farTowers = once(() => skyline(6, kFarTowers, {width: 90, height: 470, ground: kStreet}));
const nearTowers =
    once(() => skyline(9, kNearTowers, {width: 120, height: 560, gap: 160, ground: kStreet}));

/** A wall of bricks in the light of its signs. */
const bricks = (width, height) => painted(width, height, (x, y) => {
  const row = Math.floor(y / 13), across = x + row % 2 * 17;
  const joint = Math.min(y % 13, across % 34) < 2;
  const stone = noise(Math.floor(across / 34) * 3.1, row * 1.7);
  const light = (joint ? 0.45 : 1) * (13 + 13 * stone + 8 * clouds(x / 8, y / 8, 3));
  const pink = 5 * bell(Math.hypot(x - 490, (y - 330) * 0.6), 150);
  const cyan = 4 * bell(Math.hypot(x - 335, y - 240), 140);
  return [0.75 + pink, 1.15 + cyan + pink / 5, 1.6 + cyan * 1.2 + pink / 2].map(
      (value) => value * light);
});

/** The bar at the corner, with its signs and its dancers. */
function drawBar(pen) {
  const windows = [[262, ['#ffe6a0', '#ff9a3a']], [354, ['#1a3a54', '#123048']]];
  const lamplight = downwards(700, kStreet, ['#ffd890', '#ff8a3a']);
  const doors = [box(276, 712, 60, 148, 2), box(346, 712, 60, 148, 2)];
  const doorFrame = path('M276 780H406M341 706V866M271 866V706H411V866');

  pen.drawImage(bricks(560, kStreet - 120), 0, 120);
  solid(pen, {edge: 4}, (pen) => {
    fill(pen, '#1c4a64', box(0, 114, 568, 14, 2), box(548, 120, 12, kStreet));
  });
  for (const [x, light] of windows) {
    fill(pen, '#06121c', box(x - 5, 176, 64, 96, 3));
    fill(pen, downwards(181, 267, light), box(x, 181, 54, 86, 2));
    stroke(pen, '#06121c', 4, path(`M${x + 27} 181V267M${x} 220H${x + 54}`));
    fill(pen, '#27566c', box(x - 9, 270, 72, 8, 2));
  }
  shining(pen, 60, (pen) => fill(pen, lamplight, ...doors));
  for (const [dancer, x] of [['woman-dancing', 304], ['man-dancing', 376]])
    icon(pen, `emoji:${dancer}`, x, 824, 76, () => [16, 0.7, 0.16]);  // as a shadow
  stroke(pen, '#050d14', 6, doorFrame);
  solid(pen, {edge: 6, shadow: {colour: '#000000a0', down: 8, blur: 8}}, (pen) => {
    for (let i = 0; i < 10; i++) {  // its awning
      const strip = path(`M${248 + 19 * i} 656h19l2 44q-10 12 -21 0z`);
      fill(pen, i % 2 ? '#e8f8ff' : '#e0206a', strip);
    }
  });

  fill(pen, '#07131f', box(444, 296, 116, 420, 22));
  neon(pen, kCyan, 5, box(454, 306, 96, 400, 14));
  [...'JAZZ'].forEach((letter, i) => neonLetters(pen, letter, 502, 400 + i * 94, 94, kPink));
  neon(pen, kCyan, 6, path('M280 330H400L340 410zM340 410V490M306 492H374'));
  neon(pen, kPink, 5, path('M298 352H382M266 540H416'));
  neon(pen, '#ffe04a', 5, path('M352 360L392 292'));
  neon(pen, kGreen, 5, circle(344, 381, 9));
  neonLetters(pen, 'BAR', 340, 616, 72, kAmber);
}
const bar = once(() => sheet(620, kStreet, drawBar));

/** The wet street mirrors what stands on it, blurred downwards and broken by puddles. */
function street() {
  const above = sheet(kGround.width, kStreet, (pen) => {
    for (const paint of [sky, farTowers, nearTowers, bar]) pen.drawImage(paint(), 0, 0);
  });
  const {data} = above.getContext('2d').getImageData(0, 0, kGround.width, kStreet);
  const mirrored = (x, y) => {
    const column = Math.floor(clamp(x, 0, kGround.width - 1));
    return 4 * (Math.floor(clamp(y, 0, kStreet - 1)) * kGround.width + column);
  };
  const asphalt = [5, 11, 19], blur = [-9, -3, 3, 9];
  return painted(kGround.width, kGround.height - kStreet, (x, y) => {
    const ripple = (clouds(x / 46, y / 5 + 3, 3) - 0.5) * (8 + y * 0.3);
    const puddle = fade(0.36, 0.6, clouds(x / 130, y / 22 + 7, 4));
    const from = kStreet - 2 - 1.9 * y - 1.6 * ripple;
    const pixels = blur.map((step) => mirrored(x + ripple * 0.7, from + step));
    return asphalt.map((dark, channel) => {
      const light = pixels.reduce((sum, pixel) => sum + data[pixel + channel], 0) / blur.length;
      return dark + light * (0.42 + 0.6 * puddle);
    });
  });
}

/** Rain, to fall past. */
const rain = () => sheet(kGround.width, kGround.height, (pen) => {
  const random = randomFrom(900), colours = ['#bff4ff', '#e8faff', '#ffc4e2'];
  for (let i = 0; i < 900; i++) {
    const x = kGround.width * random(), y = kGround.height * random(), fall = 24 + 32 * random();
    pen.globalAlpha = 0.16 + 0.24 * random();
    stroke(pen, colours[i % 3], 0.9 + 0.9 * random(), path(`M${x} ${y}l${fall / -8} ${fall}`));
  }
});

export const layers = {
  base: {
    sky: {paint: sky},
    'far-towers': {paint: farTowers},
    'near-towers': {paint: nearTowers},
    bar: {paint: bar},
    street: {y: kStreet, paint: street},
    rain: {paint: rain},
  },
  feature: roofs,
};
