// What shows the player where to tap.
import {box, circle, downwards, fill, part, path, shadowed, symbol, toMiddle} from '../kit.js';
import {golden} from '../treasures.js';

import {kScarf} from './look.js';

/** The hand that taps: a white glove that points down. Its fingertip is at 124, 240. */
export const hand = symbol((pen) => {
  const glove =
      {height: 0.75, shade: '#a4a0e0', shine: 0.3, below: '#fff4d8', line: '#2a1458', thick: 4};
  const cuff = {...glove, shade: '#7a0a3c', shine: 0.5, below: '#ff9a7a', line: '#5a0620'};
  const white = downwards(0, 260, ['#ffffff', '#f2f0ff']);
  const folded = [[142, 108, 30, 66], [170, 116, 29, 60], [196, 128, 26, 52]];
  toMiddle(pen, 134, 130, 0.92, Math.PI + 0.26);
  shadowed(pen, {colour: '#0a021ca0', down: 9, blur: 8}, (pen) => {
    part(pen, glove, white, path('M96 168C74 132 44 116 34 132C26 148 56 176 78 204L104 206z'));
    part(
        pen, glove, white,
        path(
            'M92 36Q92 14 112 14T132 36V118H196Q222 124 220 158' +
            'Q218 196 196 214H104Q86 196 86 160z'));
    for (const [x, y, wide, high] of folded)
      part(pen, {...glove, thick: 3}, white, box(x - wide / 2, y - 18, wide, high, wide / 2));
    part(pen, cuff, kScarf[1], box(88, 206, 122, 40, 14));
  });
  golden(pen, (pen) => fill(pen, '#8c8c8c', circle(150, 226, 10)));
});
