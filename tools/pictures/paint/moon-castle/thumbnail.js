// The picture that leads to Moon Castle: see thumbnails.js.
import {downwards, fill, glow, mix, randomFrom, solid, through} from '../kit.js';
import {scenery, standing, thumbnail} from '../thumbnails.js';

import {layers} from './ground.js';
import * as reels from './symbols.js';

/** Snow that lies on an edge. */
function snow(pen, from, to, y, height, seed) {
  const random = randomFrom(seed), count = Math.round((to - from) / 22);
  const edge = (side) => Array.from({length: count + 1}, (_, i) => {
    const part = i / count, thin = Math.min(1, 6 * Math.min(part, 1 - part));
    return [mix(from, to, part), y + side * height * thin * (0.3 + 0.7 * random())];
  });
  const white = downwards(y - height, y + height, ['#ffffff', '#f2f8ff', '#bcd4f0']);
  const shadow = {colour: '#0b215080', down: 3, blur: 4};
  solid(
      pen, {edge: 0.6 * height, depth: 0.8, shine: 0.2, shadow},
      (pen) => fill(pen, white, through([...edge(-1), ...edge(0.8).reverse()])));
}

export const symbols = {
  thumbnail: thumbnail({
    name: ['MOON', 'CASTLE'],
    letters:
        {colours: ['#ffffff', '#e6f3ff', '#8fc2f2', '#f2faff'], dark: '#0a1c50', rim: '#e4f0ff'},
    ground: '#0d2358',
    far(pen, middle) {
      scenery(
          pen, layers.base,
          [
            'sky', 'far-mountains', 'middle-mountains', 'near-mountains', 'snowfield', 'castle',
            'left-firs'
          ],
          [230, 260, 620]);
      glow(pen, 214, middle, 200, '#cfe4ff', 0.5);
    },
    trim(pen) {
      snow(pen, 20, 150, 8, 16, 3);
      snow(pen, 250, 352, 8, 13, 5);
    },
    near: (pen, middle) => standing(pen, reels.symbols.owl, 214, middle + 4, 296),
  })
};
