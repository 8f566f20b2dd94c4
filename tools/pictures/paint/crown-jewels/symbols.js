// What lies on the reels of Crown Jewels.
import * as gems from '../gems.js';
// clang-format off
import {
  circle, fill, glow, kTurn, path, puppet, rightwards, shadowed, stroke, symbol, word
} from '../kit.js';
// clang-format on
import {golden, goldenBall, kGoldSide, smallCrown} from '../treasures.js';

import {spire} from './spires.js';

const kMiddle = 130;
const kShadow = {
  colour: '#020826b0',
  down: 6,
  blur: 6
};

/** A stone in a pool of the light that falls through it. */
function jewel(planes, size, light, look) {
  const paint = (pen, part) => gems.stone(pen, planes, kMiddle, kMiddle, size, {...look, ...part});
  const result = puppet({
    body(pen) {
      glow(pen, 138, 150, 118, light, 0.75, true);
      shadowed(pen, kShadow, paint);
    },
    flash: (pen) => glow(pen, 106, 98, 20, '#ffffff', 0.8, true)
  });
  result.pieces.table = symbol((pen) => paint(pen, {table: true}));  // once more, to swell alone
  return result;
}

// Outlines, as wide as high as 1; the drop is a circle with a tip whose sides touch it.
const kRoundOutline = gems.corners(16, {turn: kTurn / 32});
const kHexagon = gems.corners(6, {turn: kTurn / 12});
const kLozenge = gems.blunted(gems.corners(4, {wide: 1.04, tall: 1.04}), 0.12);
const kTall = gems.blunted(gems.corners(4, {turn: kTurn / 8, wide: 1.02, tall: 1.34}), 0.17);
const kDrop = [
  [0, -1.02],
  ...Array.from(
      {length: 11},
      (_, i) => {
        const angle = kTurn * (-0.092 + 0.0684 * i);
        return [0.7 * Math.cos(angle), 0.3 + 0.7 * Math.sin(angle)];
      })
];
const kRoundRings = [[0.58, 0.32], [0.8, 0.2], [1, 0.03], [1, -0.04], [0, -0.86]];

const topaz = jewel(gems.cut(kDrop, gems.kSteps), 240, '#ffb020', {colours: gems.kTopaz});
const amethyst = jewel(
    [...gems.cut(kHexagon, gems.kBrilliant), ...gems.cornerFacets(kHexagon, [[1, 0.03, 0.7]])], 246,
    '#a040ff', {colours: gems.kAmethyst});
const sapphire =
    jewel(gems.cut(kRoundOutline, kRoundRings), 232, '#2a90ff', {colours: gems.kSapphire});
const emerald = jewel(gems.cut(kTall, gems.kSteps), 244, '#20e080', {colours: gems.kEmerald});
const ruby = jewel(gems.cut(kLozenge, gems.kSteps), 250, '#ff2040', {colours: gems.kRuby});
const diamond = jewel(gems.kSide, 262, '#60d0ff', gems.kFromTheSide);

/** Spires of clear crystal: [x, y, height, lean, spin]. */
const quartz = (spires) => (pen) => shadowed(pen, kShadow, (pen) => {
  for (const [x, y, height, lean, spin] of spires)
    spire(pen, x, y, height, lean, gems.kQuartz, {spin, bend: 1.6, fire: 0.01});
});

const crystal = puppet({
  body(pen) {
    glow(pen, kMiddle, 150, 124, '#a0e4ff', 0.7, true);
    quartz([
      [92, 226, 150, -0.5, 0.2], [172, 226, 160, 0.46, 0.4], [108, 234, 190, -0.16, 0.1],
      [154, 236, 168, 0.18, 0.6]
    ])(pen);
  },
  table: quartz([[130, 244, 236, 0.02, 0.3], [86, 240, 96, -0.34, 0.5], [176, 242, 100, 0.3, 0.2]]),
  flash: (pen) => glow(pen, 118, 76, 20, '#ffffff', 0.8, true)
});

const ring = puppet({
  band(pen) {
    const claws = path('M86 92Q130 130 174 92L160 120Q130 136 100 120z');
    glow(pen, kMiddle, 130, 122, '#ffd060', 0.45, true);
    golden(pen, (pen) => stroke(pen, rightwards(50, 210, kGoldSide), 21, circle(kMiddle, 168, 66)));
    golden(pen, (pen) => fill(pen, '#8c8c8c', claws));
    for (const x of [68, 192]) gems.stone(pen, gems.kSmall, x, 138, 26, {colours: gems.kSapphire});
  },
  gem(pen) {
    const look = {colours: gems.kQuartz, tip: 0.45, bend: 2.2, fire: 0.03};
    shadowed(pen, kShadow, (pen) => gems.stone(pen, gems.kRound, kMiddle, 72, 142, look));
    for (const [x, y] of [[78, 92], [182, 92], [100, 116], [160, 116]]) goldenBall(pen, x, y, 8);
  }
});

// Each side of the opal has a colour of its own, and its table has none.
const kOpal = [
  gems.kTopaz, gems.kEmerald, ['#003a5c', '#0898c8', '#28d8f0', '#a8f8ff', '#ffffff'],
  gems.kSapphire, gems.kAmethyst, ['#5a0040', '#d81a90', '#ff5ac0', '#ffb8e4', '#ffffff'],
  gems.kRuby, ['#6a1c00', '#e85a0c', '#ff8a2c', '#ffd09a', '#ffffff'],
  ['#6a7ad0', '#a8b8f4', '#e0ecff', '#ffffff', '#ffffff']
].map((colours) => colours.slice(1));

const wild = puppet({
  picture(pen) {
    const opal = {colours: kOpal, tip: 0.1, bend: 2};
    glow(pen, kMiddle, 112, 128, '#ff9ae8', 0.6, true);
    golden(pen, (pen) => fill(pen, rightwards(20, 240, kGoldSide), circle(kMiddle, 108, 104)));
    shadowed(pen, kShadow, (pen) => gems.stone(pen, gems.kRound, kMiddle, 108, 184, opal));
    for (let i = 0; i < 12; i++) {
      const angle = kTurn * (i + 0.5) / 12;
      const x = kMiddle + 92 * Math.cos(angle), y = 108 + 92 * Math.sin(angle);
      gems.stone(pen, gems.kSmall, x, y, 20, {colours: gems.kDiamond});
    }
  },
  label: (pen) => word(pen, 'WILD', kMiddle, 240, 60, {rim: '#8a0a5a'})
});

const kIce = ['#ffffff', '#d8f4ff', '#6ac8ff', '#e8faff'];
const scatter = puppet({
  picture(pen) {
    glow(pen, kMiddle, 116, 128, '#ffc040', 0.7, true);
    smallCrown(pen);
  },
  label: (pen) => word(pen, 'SCATTER', kMiddle, 242, 42, {colours: kIce, rim: '#0a2a8c'})
});

export const symbols = {
  wild,
  scatter,
  topaz,
  amethyst,
  sapphire,
  emerald,
  ruby,
  crystal,
  ring,
  diamond
};
