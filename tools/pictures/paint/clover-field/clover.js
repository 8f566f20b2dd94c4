// A clover leaf: on the reels, and over the frame.
import {kTurn, once, outwards, part, path, stroke, symbol} from '../kit.js';

export const kFigure = {
  height: 0.5,
  shade: '#5a5a9a',
  shine: 0.5,
  below: '#f4ffc0',
  line: '#3a1408'
};
export const kLeaf = {
  ...kFigure,
  height: 0.35,
  shade: '#4a8a7a',
  line: '#084a1c'
};
export const kHollow = {
  edge: 9,
  depth: -0.7,
  shine: 0
};

/** A clover of four heart-shaped leaves: `place` it in any size. */
export const clover =
    once(() => symbol((pen) => {
           const green = outwards(0, 0, 135, ['#1fa834', '#2fc43a', '#b8ff6a', '#3fd04a']);
           const heart = path(
               'M0 0C-36 -16 -68 -57 -52 -94C-39 -120 -10 -114 0 -91' +
               'C10 -114 39 -120 52 -94C68 -57 36 -16 0 0z');
           const stem = path('M130 140Q138 218 172 246');

           stroke(pen, kLeaf.line, 22, stem);
           stroke(pen, '#2fc43a', 14, stem);
           for (let i = 0; i < 4; i++) {
             pen.save();
             pen.translate(130, 130);
             pen.rotate((i + 0.5) * kTurn / 4);
             part(pen, kLeaf, green, heart);
             stroke(pen, '#0a7a2ca0', 4, path('M0 -8V-73M0 -31L-23 -60M0 -31L23 -60'));
             pen.restore();
           }
         })(400));
