// The picture that leads to Fire Mountain: see thumbnails.js.
import {place} from '../kit.js';
import {pictureOf, scenery, standing, thumbnail} from '../thumbnails.js';

import {layers} from './ground.js';
import * as reels from './symbols.js';

export const symbols = {
  thumbnail: thumbnail({
    name: ['FIRE', 'MOUNTAIN'],
    letters:
        {colours: ['#fffbd2', '#ffe04a', '#ff8a1a', '#e8320a'], dark: '#1a0a0a', rim: '#5a1204'},
    ground: '#1a0806',
    far: (pen) => scenery(
        pen, layers.feature, ['sky', 'ridge', 'smoke', 'mountain', 'lava', 'fountain', 'lake'],
        [1410, 120, 720]),
    near(pen, middle) {
      standing(pen, reels.symbols.rex, 130, middle + 36, 270);
      place(pen, pictureOf(layers.feature.embers), 180, middle, 390);
    },
  })
};
