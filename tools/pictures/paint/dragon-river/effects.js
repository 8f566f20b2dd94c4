// What comes and goes on the reels of Dragon River.
import {winningCell} from '../kit.js';

import {kReels} from './frame.js';
import {multiplier} from './multipliers.js';

export const effects = {
  'win-cell': {paint: () => winningCell(kReels.width, (kReels.bottom - kReels.top) / 3)},
  'ball-used': {paint: () => multiplier('×2', 'used')},
  'ball-now': {paint: () => multiplier('×5', 'now')},
  'ball-next': {paint: () => multiplier('×8', 'next')},
  'ball-last': {paint: () => multiplier('×15', 'last')},
};
