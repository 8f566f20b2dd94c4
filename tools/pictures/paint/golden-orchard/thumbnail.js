// The picture that leads to Golden Orchard: see thumbnails.js.
import {glow, place} from '../kit.js';
import {pictureOf, scenery, standing, thumbnail} from '../thumbnails.js';

import {frame} from './frame.js';
import {layers} from './ground.js';
import * as reels from './symbols.js';

export const symbols = {
  thumbnail: thumbnail({
    name: ['GOLDEN', 'ORCHARD'],
    letters:
        {colours: ['#fffbd2', '#ffd84a', '#ff9a1e', '#ffe680'], dark: '#6a2404', rim: '#fff4e0'},
    ground: '#6a2408',
    far(pen, middle) {
      scenery(
          pen, layers.base, ['sky', 'hills', 'left-rows', 'sunlight', 'meadow', 'left-tree'],
          [120, 210, 720]);
      glow(pen, 210, middle, 210, '#ff8a1a', 0.8);
    },
    trim: (pen) => place(pen, pictureOf(frame.base['left-bough']), 36, 52, 276),
    near(pen, middle) {
      standing(pen, reels.symbols.cherry, 84, middle + 58, 180, -0.12);
      standing(pen, reels.symbols.bell, 214, middle - 8, 296, 0.16);
    },
  })
};
