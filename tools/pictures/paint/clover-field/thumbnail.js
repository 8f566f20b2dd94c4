// The picture that leads to Clover Field: see thumbnails.js.
import {cutting, scenery, standing, thumbnail} from '../thumbnails.js';

import {frame} from './frame.js';
import {layers} from './ground.js';
import * as reels from './symbols.js';

export const symbols = {
  thumbnail: thumbnail({
    name: ['CLOVER', 'FIELD'],
    letters:
        {colours: ['#ffffff', '#e8ffb0', '#a8ee4a', '#d8ff8a'], dark: '#0c4a1c', rim: '#e9bf7e'},
    ground: '#0c5a20',
    far(pen) {
      const {feature} = layers;
      scenery(pen, feature, ['sky'], [600, 100, 740]);
      scenery(pen, feature, ['rainbow'], [430, 0, 1560]);
      scenery(
          pen, feature, ['far-hill', 'middle-hill', 'meadow', 'cottage', 'front'],
          [1520, 300, 640]);
    },
    trim(pen, high) {
      const {overgrowth} = frame.feature;
      cutting(pen, overgrowth, [490, 770, 190, 230], 36, high - 52, 106);
      cutting(pen, overgrowth, [1735, 750, 180, 250], 330, high - 56, 104);
    },
    near(pen, middle) {
      standing(pen, reels.symbols.leprechaun, 158, middle - 2, 300);
      standing(pen, reels.symbols.ladybird, 306, middle + 66, 118, 0.4);
    },
  })
};
