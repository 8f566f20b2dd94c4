// What falls and flies at celebrations: coins that spin, paper, jewels.
import * as gems from '../gems.js';
// clang-format off
import {
  along, css, downwards, fill, fineSheet, kTurn, once, oval, path, place, rgb, sheet, solid, stroke
} from '../kit.js';
// clang-format on
import {coin} from '../treasures.js';

import {rays} from './skies.js';

const coinFace = once(() => coin(320));

/** A coin in the air; it turns once from 0 to 1. */
function spinningCoin(turn, size = 160) {
  const across = Math.cos(kTurn * turn), flat = Math.max(0.02, Math.abs(across));
  const thick = 0.13 * Math.sin(kTurn * turn), radius = 0.46;
  return fineSheet(size, size, (pen) => {
    pen.scale(size, size);
    pen.translate(0.5, 0.5);
    const edge =
        downwards(-radius, radius, ['#c87a14', '#ffe68a', '#ffc83a', '#e08a14', '#7a3004']);
    const rim = (part) => oval(thick * (part - 0.5), 0, flat * radius, radius);
    for (let i = 0; i <= 16; i++) fill(pen, edge, rim(i / 16));
    for (let angle = -1.4; angle < 1.5; angle += 0.14) {  // the notches of its edge
      const side = Math.sign(thick * across), y = radius * Math.sin(angle);
      const x = side * flat * radius * Math.cos(angle);
      stroke(pen, '#9a4c0890', 0.008, path(`M${x - thick / 2} ${y}L${x + thick / 2} ${y}`));
    }
    pen.translate(-thick / 2 * Math.sign(across), 0);
    pen.scale(flat, 1);
    place(pen, coinFace(), 0, 0, 0.98);
  });
}

/** So near that it is out of focus. */
const nearCoin = () => sheet(300, 300, (pen) => {
  pen.filter = 'blur(7px)';
  pen.drawImage(spinningCoin(0.06, 250), 25, 25);
});

const kPaper = ['#ff4f9a', '#ffd23e', '#3cc8ff', '#6ae04a', '#b06aff', '#ff8a2c'];

/** Paper in the air: a flake, a curl, a wave. Its back is darker. */
const kCuts = [
  ['M14 20L44 10L48 38L18 48z', ''],
  ['M10 34Q18 8 34 14Q30 30 36 46Q18 50 10 34z', 'M34 14Q52 10 52 28Q50 42 36 46Q30 30 34 14z'],
  ['M6 22Q18 8 30 24L30 40Q18 24 6 38z', 'M30 24Q42 38 54 22L54 38Q42 54 30 40z']
];
const confetti = once(() => kPaper.map((colour, i) => {
  const [front, back] = kCuts[i % kCuts.length], dark = rgb(colour).map((value) => value * 0.74);
  return fineSheet(
      60, 60, (pen) => solid(pen, {edge: 3, depth: 0.6, shine: 0.5}, (pen) => {
                fill(pen, css(dark), path(back));
                fill(pen, along(0, 0, 60, 60, ['#ffffff', colour, colour]), path(front));
              }));
}));

const kStones = [gems.kRuby, gems.kEmerald, gems.kSapphire, gems.kTopaz, gems.kAmethyst];
const jewels = once(() => kStones.map((colours, i) => sheet(150, 150, (pen) => {
                                        gems.stone(
                                            pen, gems.kRound, 75, 75, 140,
                                            {colours, tip: 0.5 + 0.1 * i, lean: 0.3, spin: i});
                                      })));

const kCoinTurns = 10;
const named = (name, count, paint) => Object.fromEntries(
    Array.from({length: count}, (_, i) => [`${name}-${i}`, {paint: () => paint(i)}]));

export const effects = {
  rays: {paint: rays({count: 16, sharp: 0.4})},
  'bent-rays': {paint: rays({count: 18, sharp: 0.5, twist: 0.9})},
  // Half a turn: then it looks as at the start.
  ...named('coin', kCoinTurns, (i) => spinningCoin((i + 0.15) / kCoinTurns / 2, 128)),
  'near-coin': {paint: nearCoin},
  ...named('confetti', kPaper.length, (i) => confetti()[i]),
  ...named('jewel', kStones.length, (i) => jewels()[i]),
};
