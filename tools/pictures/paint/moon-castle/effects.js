// What comes and goes on the reels and the ladder of Moon Castle.
import {winningCell} from '../kit.js';

import {kReels} from './frame.js';
import {waxingMoon} from './moons.js';

export const effects = {
  'win-cell': {paint: () => winningCell(kReels.width, (kReels.bottom - kReels.top) / 3)},
  'moon-used': {paint: () => waxingMoon(0, 'used')},
  'moon-now': {paint: () => waxingMoon(2, 'now')},
  'moon-next': {paint: () => waxingMoon(4, 'next')},
  'moon-last': {paint: () => waxingMoon(7, 'next')},
};
