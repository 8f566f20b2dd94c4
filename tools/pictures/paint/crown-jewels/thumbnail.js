// The picture that leads to Crown Jewels: see thumbnails.js.
import {glow, symbol} from '../kit.js';
import {scenery, standing, thumbnail} from '../thumbnails.js';
import {crown} from '../treasures.js';

import {layers} from './ground.js';
import * as reels from './symbols.js';

export const symbols = {
  thumbnail: thumbnail({
    name: ['CROWN', 'JEWELS'],
    letters:
        {colours: ['#ffffff', '#d8e8ff', '#7aa8f0', '#f0f8ff'], dark: '#06145c', rim: '#ffc93a'},
    ground: '#040a3a',
    far(pen, middle) {
      scenery(
          pen, layers.base, ['depth', 'pillars', 'lake', 'walls', 'left-crystals', 'left-hoard'],
          [130, 400, 580]);
      glow(pen, 180, middle - 20, 200, '#5ab0ff', 0.6);
    },
    near(pen, middle) {
      standing(pen, symbol(crown), 180, middle + 8, 312);
      standing(pen, reels.symbols.ruby, 56, middle + 92, 120, -0.2);
      standing(pen, reels.symbols.emerald, 306, middle + 96, 106, 0.2);
    },
  })
};
