// What bursts over the screen on the way to Crown Jewels' feature.
import * as gems from '../gems.js';
import {fineSheet} from '../kit.js';

import {kCyan, kPink, spire} from './spires.js';

const splinter = (colours, spin) => () => fineSheet(120, 120, (pen) => {
  spire(pen, 60, 118, 116, 0, colours, {spin, bend: 1.55, relief: 0.8});
});

export const effects = {
  'splinter-blue': {paint: splinter(gems.kSapphire, 0.4)},
  'splinter-cyan': {paint: splinter(kCyan, 0.2)},
  'splinter-pink': {paint: splinter(kPink, 0.3)},
};
