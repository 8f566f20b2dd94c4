// What comes and goes on the reels of City at Night.
import {box, coin, downwards, fill, glow, place, shadowed, sheet, stroke} from '../kit.js';

import {drink, glassBack, glassFront} from './glass.js';
import {kAmber, kGreen} from './materials.js';
import {kCyan, kPink, neon} from './neon.js';
import {bats, houses} from './roofs.js';

/** Stands behind a winning symbol. */
const winCell = () => sheet(316, 312, (pen) => {
  const edge = box(49, 49, 218, 214, 22);
  fill(pen, '#ff9a2a24', edge);
  neon(pen, kAmber, 8, edge);
});

/** A coin on the reels, with a field for what it is worth. */
const coinTag = () => sheet(160, 140, (pen) => {
  const field = box(18, 82, 124, 42, 21);
  glow(pen, 80, 70, 70, kAmber, 0.7, true);
  place(pen, coin(180), 80, 58, 90);
  fill(pen, '#160a22', field);
  stroke(pen, '#ffcf4d', 3.5, field);
});

/** A panel of smoked glass in a light tube; stretch it between its corners. */
const panel = (colour) => ({
  room: 40,
  border: [40, 40, 40, 40],
  paint: () => sheet(260, 260, (pen) => {
    const pane = box(40, 40, 180, 180, 34);
    shadowed(pen, {colour: '#000000c0', down: 8, blur: 10}, (pen) => {
      fill(pen, downwards(40, 220, ['#17384af0', '#0a1c2af0', '#071420f0']), pane);
    });
    neon(pen, colour, 5, pane);
  }),
});

export const effects = {
  'win-cell': {paint: winCell},
  'coin-tag': {paint: coinTag},
  'panel-cyan': panel(kCyan),
  'panel-pink': panel(kPink),
  'panel-green': panel(kGreen),
  'glass-back': {paint: glassBack},
  drink: {paint: () => drink(1)},
  'glass-front': {paint: glassFront},
  ...houses,
  ...bats,
};
