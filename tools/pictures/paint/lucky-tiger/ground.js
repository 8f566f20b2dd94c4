// Lucky Tiger: a festival street by day. In its feature night falls, lanterns glow and fireworks
// rise.
import {behindBoardAdrift, hiddenByBoard} from '../machine.js';

import {byDay, byNight} from './street.js';

export const layers = {
  base: {
    ...byDay,
    'behind-board': hiddenByBoard(80),
    'behind-board-adrift': behindBoardAdrift,
  },
  feature: byNight
};
