// What comes and goes on the reels of Lucky Tiger.
import {winningCell} from '../kit.js';

import {kReels} from './frame.js';

export const effects = {
  'win-cell': {paint: () => winningCell(kReels.width, (kReels.bottom - kReels.top) / 4)},
};
