// What comes and goes on the reels of Dragon River.
import {along, blade, fill, fineSheet, solid, winningCell} from '../kit.js';

import {kReels} from './frame.js';
import {kLook, kWater} from './materials.js';
import {multiplier} from './multipliers.js';

/** Water that a wave throws: from where, to where, how broad and how bent. */
const splash = (...tongues) => () => fineSheet(260, 200, (pen) => {
  for (const [x, y, tipX, tipY, ...shape] of tongues) {
    solid(pen, kLook.lacquer, (pen) => {
      fill(pen, along(x, y, tipX, tipY, kWater), blade(x, y, tipX, tipY, ...shape));
    });
  }
});

export const effects = {
  'win-cell': {paint: () => winningCell(kReels.width, (kReels.bottom - kReels.top) / 3)},
  // Balls of the ladder; the game writes on them.
  'ball-used': {paint: () => multiplier('', 'used')},
  'ball-now': {paint: () => multiplier('', 'now')},
  'ball-next': {paint: () => multiplier('', 'next')},
  'ball-last': {paint: () => multiplier('', 'last')},
  'splash-1': {
    paint: splash(
        [20, 150, 120, 20, 30, 0.3], [40, 156, 190, 46, 34, 0.35], [60, 164, 240, 104, 28, 0.3])
  },
  'splash-2': {paint: splash([16, 136, 236, 56, 44, 0.4], [40, 150, 150, 164, 20, -0.3])},
  'splash-3': {paint: splash([60, 130, 190, 80, 30, 0.25])},
};
