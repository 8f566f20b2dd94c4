// What comes and goes on the reels of Lucky Tiger and in its street.
import {sheet, winningCell} from '../kit.js';

import {kReels} from './frame.js';
import {firework, litLantern, smallLantern} from './street.js';

const burst = (colour, seed) =>
    ({paint: () => sheet(440, 440, (pen) => firework(pen, 220, 200, 160, colour, seed))});

export const effects = {
  'win-cell': {paint: () => winningCell(kReels.width, (kReels.bottom - kReels.top) / 4)},
  lantern: {paint: litLantern},
  'red-lantern': {paint: () => smallLantern(true)},
  'yellow-lantern': {paint: () => smallLantern(false)},
  'firework-red': burst('#ff5a4a', 1),
  'firework-gold': burst('#ffc83a', 2),
  'firework-blue': burst('#4ad8e8', 3),
  'firework-pink': burst('#ff7ab8', 4),
};
