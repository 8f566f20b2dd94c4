// The picture that leads to Dragon River: see thumbnails.js.
import {glow, outlined, shadowed} from '../kit.js';
import {kLow, scenery, standing, thumbnail} from '../thumbnails.js';

import {dragonBody, dragonHead} from './dragon.js';
import {frame} from './frame.js';
import {layers} from './ground.js';
import * as reels from './symbols.js';

function dragon(pen, x, y, size) {
  pen.save();
  pen.translate(x - size / 2, y - 0.43 * size);
  pen.scale(size / 820, size / 820);
  const shadow = {colour: '#021f1899', down: 16, blur: 18};
  outlined(pen, {colour: '#062c22', width: 4, shadow}, dragonHead);
  pen.restore();
}

const kCoil = [  // x, y, radius: from the neck to the tail's tip
  [270, 190, 34], [322, 250, 36], [300, 318, 36], [210, 332, 34], [112, 316, 30], [44, 330, 24],
  [15, 390, 17], [20, 448, 10], [42, 486, 4]
];

/** The dragon's body, coiled around a large frame. */
function coil(pen) {
  const {canvas} = pen, {a: scale, e: left, f: top} = pen.getTransform();
  const onCanvas = ([x, y, radius]) => [x * scale + left, y * scale + top, radius * scale];
  const body = dragonBody(canvas.width, canvas.height, kCoil.map(onCanvas));
  pen.save();
  pen.resetTransform();
  shadowed(pen, {colour: '#01141ab3', down: 10, blur: 14}, (pen) => pen.drawImage(body, 0, 0));
  pen.restore();
}

export const symbols = {
  thumbnail: thumbnail({
    name: ['DRAGON', 'RIVER'],
    letters:
        {colours: ['#fffde0', '#ffe066', '#ffab22', '#ffe9a0'], dark: '#4a2204', rim: '#0e7a5a'},
    ground: '#063a2e',
    far(pen, middle) {
      scenery(
          pen, layers.base,
          ['sky', 'far-peaks', 'middle-peaks', 'near-peaks', 'water', 'mist', 'pagoda', 'grove'],
          [170, 150, 800]);
      glow(pen, 200, middle, 190, '#fffbe0', 0.5);
    },
    trim(pen, high) {
      if (high > kLow) coil(pen);
      standing(pen, reels.symbols.lotus, 44, high - 54, 96);
      standing(pen, reels.symbols.lotus, 326, high - 46, 80);
    },
    near: (pen, middle) => dragon(pen, 184, middle, 352),
  })
};
