// The picture that leads to City at Night: see thumbnails.js.
import {glow} from '../kit.js';
import {scenery, standing, thumbnail} from '../thumbnails.js';

import {layers} from './ground.js';
import * as reels from './symbols.js';

export const symbols = {
  thumbnail: thumbnail({
    name: ['CITY AT', 'NIGHT'],
    letters:
        {colours: ['#ffffff', '#ffd0ea', '#ff5aa8', '#ffc0e0'], dark: '#12041c', rim: '#22e0ff'},
    ground: '#04101c',
    far(pen, middle) {
      scenery(
          pen, layers.base, ['sky', 'far-towers', 'near-towers', 'bar', 'street', 'rain'],
          [430, 170, 700]);
      glow(pen, 172, middle, 230, '#ff2f8e', 0.45);
    },
    near(pen, middle) {
      standing(pen, reels.symbols.saxophone, 283, middle + 50, 164, 0.2);
      standing(pen, reels.symbols.cat, 172, middle - 4, 320);
    },
  })
};
