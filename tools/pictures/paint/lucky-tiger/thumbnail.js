// The picture that leads to Lucky Tiger: see thumbnails.js.
import {glow, place} from '../kit.js';
import {pictureOf, scenery, standing, thumbnail} from '../thumbnails.js';

import {frame} from './frame.js';
import {layers} from './ground.js';
import * as reels from './symbols.js';

export const symbols = {
  thumbnail: thumbnail({
    name: ['LUCKY', 'TIGER'],
    letters:
        {colours: ['#ffffff', '#fff3c0', '#ffc93a', '#fff0b0'], dark: '#4a0410', rim: '#d8202e'},
    ground: '#5a0818',
    far(pen, middle) {
      scenery(pen, layers.base, ['sky', 'clouds', 'street', 'right-shops'], [1880, 330, 500]);
      glow(pen, 180, middle, 220, '#ff5a3a', 0.7);
    },
    trim(pen) {
      for (const x of [36, 324]) place(pen, pictureOf(frame.base['left-lantern']), x, 62, 92);
    },
    near(pen, middle) {
      standing(pen, reels.symbols.tiger, 180, middle + 4, 320);
      standing(pen, reels.symbols.ingot, 180, middle + 118, 200);
    },
  })
};
