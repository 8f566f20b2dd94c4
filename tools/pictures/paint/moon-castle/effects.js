// What comes and goes on the reels and the ladder of Moon Castle.
import {winningCell} from '../kit.js';

import {kReels} from './frame.js';
import {kMultipliers, moonRing, waxingMoon} from './moons.js';

export const effects = {
  'win-cell': {paint: () => winningCell(kReels.width, (kReels.bottom - kReels.top) / 3)},
  'moon-ring': {paint: moonRing},
  // The game writes on them.
  ...Object.fromEntries(kMultipliers.map(
      (_, index) => [`moon-${index + 1}`, {paint: () => waxingMoon(index, 'next', '')}])),
};
