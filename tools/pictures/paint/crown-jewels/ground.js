// The crystal cave behind the reels of Crown Jewels; in its feature it opens to a throne room.
// Places count from the top left of the ground, 2400 x 1200.
import * as gems from '../gems.js';
// clang-format off
import {
  bell, box, clamp, clouds, downwards, fade, fill, glow, inside, kGround, mixColours, noise, once,
  painted, piece, place, ramp, rgb, shadowed, sheet
} from '../kit.js';
// clang-format on
import {heap} from '../treasures.js';

import {kCyan, kPink, spire} from './spires.js';
import {throneRoom} from './throne-room.js';

const fromMiddle = (x) => Math.abs(x - kGround.width / 2);

const kLake = 850;  // where rock and water meet
// Where light falls through holes in the roof: [from the middle, width, strength]
const kShafts = [[980, 22, 0.8], [1090, 10, 0.55], [900, 9, 0.4]];

const kLight = rgb('#d8fcff');

/** How bright the shafts of light are, without the mist in them. */
const shaftsAt = (x, y) => fade(1020, 300, y) *
    kShafts.reduce((sum, [at, width, strength]) =>
                       sum + strength * bell(fromMiddle(x) - at + 0.28 * y, width + 0.05 * y), 0);

/** The same by themselves, on one side, to swell and fade. */
const shafts = (left) => ({
  x: left,
  paint: () => painted(700, 1020, (x, y) => [...kLight, 0.7 * clamp(shaftsAt(left + x, y))], 3)
});

/** Blue air with shafts of light. */
function depth() {
  const air = ramp(['#9af0ff', '#3a9cf0', '#1848b8', '#0a1c68', '#050a34']);
  return painted(kGround.width, kGround.height, (x, y) => {
    const far = Math.hypot((fromMiddle(x) - 760) / 700, (y - 600) / 620);
    const mist = clouds(x / 260, y / 150, 4, 3) - 0.5;
    const shine = shaftsAt(x, y) * (0.5 + 0.7 * mist);
    return mixColours(air(clamp(0.12 + 0.6 * far - 0.4 * mist)), kLight, clamp(shine));
  }, 3);
}

/**
 * Rock in relief, lit from the middle. `inner(x, y)` tells how far its edge is; below 0 is none.
 */
function rock(inner, {colours, light, relief}) {
  const shade = ramp(colours), height = (x, y) => clouds(x / 90, y / 144, 5, 20);
  return painted(kGround.width, kGround.height, (x, y) => {
    const fromEdge = inner(x, y);
    if (fromEdge < 0) return null;
    const here = height(x, y), slope = here - height(x + (x < 1200 ? 7 : -7), y + 6);
    const tone = light + 0.5 * (here - 0.4) + relief * slope + 0.4 * bell(fromEdge, 7);
    return [...shade(clamp(tone)), fade(0, 3, fromEdge)];
  }, 2);
}

/** Stones that hang and stand far away, or have met in the middle. */
function pillars() {
  const colours = ['#0c2c84', '#1a50b4', '#3a84d4', '#7cc4f4', '#c8f4ff'];
  const thickness = (x, y) => clouds(x / 120, y / 1000, 3, 31) - 0.47 - 0.1 * bell(y - 540, 330);
  return rock((x, y) => y > kLake ? -1 : 300 * thickness(x, y), {colours, light: 0.3, relief: 1});
}

/** The roof and the sides of the cave, near the eye. */
function walls() {
  const colours = ['#040824', '#0c1c5c', '#1c4a9c', '#4a9ce0', '#b8f0ff'];
  const teeth = (x) => 190 * Math.max(0, noise(x / 44, 3, 8) - 0.42) + 60 * noise(x / 190, 5, 9);
  return rock((x, y) => {
    const roof = 66 + teeth(x) - y + 0.2 * Math.max(0, fromMiddle(x) - 700);
    const side = fromMiddle(x) - 1010 + 90 * (clouds(y / 130, x < 1200 ? 1 : 7, 3, 4) - 0.5);
    return Math.max(roof, side);
  }, {colours, light: 0.2, relief: 1.6});
}

/** Still water that mirrors the light above it. */
function lake() {
  const deep = ramp(['#2a7ad8', '#103c9c', '#081a5c', '#040a30']), shine = rgb('#b8f4ff');
  return painted(kGround.width, kGround.height - kLake, (x, y) => {
    const ripples = fade(0.5, 0.72, clouds(x / (50 + y), y / (2.5 + y / 26), 4, 50));
    const light = 0.9 * ripples * (bell(fromMiddle(x) - 720, 190) + 0.25);
    return [...mixColours(deep(clamp(y / 260)), shine, clamp(light)), fade(0, 12, y)];
  }, 2);
}

const cluster = once(() => sheet(760, 700, paintCluster));

/** Crystals that grow from one place. */
function paintCluster(pen) {
  const spires = [  // x, height, lean, colours, spin
    [190, 370, -0.5, kPink, 0.3], [560, 350, 0.5, kCyan, 0.1], [262, 500, -0.24, kCyan, 0.5],
    [480, 480, 0.26, gems.kAmethyst, 0.2], [370, 670, 0.03, gems.kSapphire, 0.42],
    [160, 230, -0.74, gems.kAmethyst, 0.1], [440, 310, 0.13, kPink, 0.4],
    [304, 330, -0.12, gems.kAmethyst, 0.3], [580, 200, 0.8, kPink, 0.2],
    [372, 190, 0.02, kCyan, 0.2]
  ];
  for (const [x, height, lean, colours, spin] of spires) {
    const [dark, main] = colours;
    shadowed(pen, {colour: '#020628a0', down: 0, blur: 9}, (pen) => {
      spire(pen, x, 690, height, lean, colours, {spin, bend: 1.55, relief: 0.8});
      const deeper = downwards(690 - height, 700, ['#ffffff18', main + '40', dark + 'b0']);
      inside(pen, (pen) => fill(pen, deeper, box(0, 0, 760, 700)));
    });
  }
}

/** Two clusters, [x, y, size, flip], on one side of the cave. */
const crystals = (left, ...places) => piece(left, 380, 760, 720, (pen) => {
  for (const [x, y, size, flip] of places) {
    glow(pen, x, y, size * 0.8, '#48a8ff', 0.35, true);
    place(pen, cluster(), x, y, size, {flip});
  }
});
const leftCrystals = crystals(0, [90, 740, 640], [420, 776, 470, true]);
const rightCrystals = crystals(kGround.width - 760, [2310, 740, 640, true], [1990, 772, 490]);

/** What somebody hid here; `side` is -1 on the left. */
function hoard(side, floor) {
  const middle = kGround.width / 2 + side * 790;
  const stones = [  // towards the wall, above the floor, size
    [-70, 62, 52, gems.kRuby], [36, 84, 46, gems.kEmerald], [104, 40, 44, gems.kAmethyst]
  ];
  return piece(middle - 240, floor - 140, 480, 180, (pen) => {
    shadowed(pen, {colour: '#02062899', down: 6, blur: 12}, (pen) => {
      heap(pen, middle, floor, 440, 92, 56, 3 + side);
      for (const [out, up, size, colours] of stones) {
        gems.stone(
            pen, gems.kRound, middle + side * out, floor - up, size, {colours, tip: 0.5, spin: up});
      }
    });
  });
}

export const layers = {
  base: {
    depth: {paint: depth},
    'left-shafts': shafts(0),
    'right-shafts': shafts(kGround.width - 700),
    pillars: {paint: pillars},
    lake: {y: kLake, paint: lake},
    walls: {paint: walls},
    'left-crystals': leftCrystals,
    'right-crystals': rightCrystals,
    'left-hoard': hoard(-1, 980),
    'right-hoard': hoard(1, 980),
  },
  feature: throneRoom({
    'left-crystals': leftCrystals,
    'right-crystals': rightCrystals,
    'left-hoard': hoard(-1, 1050),
    'right-hoard': hoard(1, 1050),
  }),
};
