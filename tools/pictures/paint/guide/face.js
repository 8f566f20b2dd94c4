// Eyes and mouths of the guide, which change places.
import {box, circle, fill, onBothSides, outwards, oval, path, stroke} from '../kit.js';

import {kLine, kMiddle, patch} from './look.js';

const eyes = (draw) => patch(250, 240, 300, 180, (pen) => onBothSides(pen, draw, kMiddle));

const lookingEye = (pen) => {
  fill(pen, kLine, oval(82, 344, 40, 47));
  fill(pen, outwards(82, 362, 46, ['#b8682c', '#6a3018', '#2a1010']), oval(82, 346, 36, 43));
  fill(pen, '#160808', oval(82, 344, 23, 28));
  fill(pen, '#ffb46060', oval(82, 372, 20, 11));
};

/** Both eyes look at the same lamp: their lights aren't mirrored. */
export const openEyes = patch(250, 240, 300, 180, (pen) => {
  onBothSides(pen, lookingEye, kMiddle);
  for (const x of [-82, 82])
    fill(pen, '#ffffff', oval(kMiddle + x - 12, 326, 13, 15), circle(kMiddle + x + 13, 362, 6));
  onBothSides(pen, brow, kMiddle);
});

const brow = (pen) => stroke(pen, '#8a4a34', 8, path('M58 278Q84 264 110 280'));

export const closedEyes = eyes((pen) => {
  stroke(pen, kLine, 9, path('M46 350Q82 374 118 350'));
  brow(pen);
});

export const happyEyes = eyes((pen) => {
  stroke(pen, kLine, 11, path('M46 362Q82 306 118 362'));
  stroke(pen, '#8a4a34', 8, path('M58 276Q84 258 110 276'));
});

const mouth = (draw) => patch(320, 420, 160, 90, draw);
export const smile = mouth(
    (pen) => stroke(pen, kLine, 7, path('M400 428V440Q380 462 356 446M400 440Q420 462 444 446')));
export const openMouth = (wide, deep) => mouth((pen) => {
  const lips = path(`M${kMiddle - wide} 440Q400 ${446} ${kMiddle + wide} 440Q${kMiddle + wide} ${
      440 + deep} 400 ${440 + deep}Q${kMiddle - wide} ${440 + deep} ${kMiddle - wide} 440z`);
  stroke(pen, kLine, 8, lips);
  fill(pen, '#7a1424', lips);
  pen.save();
  pen.clip(lips);
  fill(pen, '#ff7a7a', oval(kMiddle, 440 + deep, wide * 0.8, deep * 0.5));
  fill(pen, '#fffdf4', box(kMiddle - 16, 436, 32, 14, 4));
  pen.restore();
});
