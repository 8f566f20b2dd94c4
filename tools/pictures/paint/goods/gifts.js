// Gifts in coloured paper, with a golden bow.
import {box, downwards, fill, path, puppet, solid, symbol} from '../kit.js';
import {golden, goldenBall, heap} from '../treasures.js';

import {kMiddle, kShadow} from './chests.js';

const kPapers = {
  blue: ['#6ac0ff', '#2f86ee', '#1450b4'],
  green: ['#8ae87a', '#35b848', '#0f7a30'],
  orange: ['#ffb070', '#ff8424', '#c84c08'],
  pink: ['#ff94cc', '#f0468e', '#b41c62'],
  violet: ['#c088ff', '#8c3ce8', '#5412a8'],
};
const kPaper = {
  edge: 8,
  depth: 0.9,
  shine: 0.4,
  shadow: kShadow
};

const ribbon = (pen, ...shapes) =>
    golden(pen, (pen) => fill(pen, '#8c8c8c', ...shapes), {height: 0.4});

function drawBox(pen, colours) {
  solid(pen, kPaper, (pen) => fill(pen, downwards(128, 248, colours), box(32, 126, 196, 122, 10)));
  ribbon(pen, box(110, 128, 40, 119, 2));
}

/** The lid with its bow, as it lies on the box. */
function drawLid(pen, colours) {
  const loop = path('M4 0Q16 -60 68 -66Q108 -62 92 -24Q74 6 4 0z');
  solid(pen, kPaper, (pen) => fill(pen, downwards(84, 136, colours), box(20, 84, 220, 50, 12)));
  ribbon(pen, box(108, 85, 44, 48, 2));
  for (const side of [-1, 1]) {
    pen.save();
    pen.translate(kMiddle, 80);
    pen.scale(side, 1);
    golden(pen, (pen) => fill(pen, '#8c8c8c', loop), {height: 0.8});
    fill(pen, '#7a3404b0', path('M24 -10Q38 -44 68 -46Q84 -42 76 -26Q62 -10 24 -10z'));
    pen.restore();
  }
  goldenBall(pen, kMiddle, 78, 18);
}

export const gift = (paper) => symbol((pen) => {
  drawBox(pen, kPapers[paper]);
  drawLid(pen, kPapers[paper]);
});

/** A gift whose lid can jump off. Coins lie in it, hidden by the lid while it is closed. */
export const openingGift = (paper) => puppet({
  box(pen) {
    heap(pen, kMiddle, 140, 190, 50, 36, 6);
    drawBox(pen, kPapers[paper]);
  },
  lid: (pen) => drawLid(pen, kPapers[paper]),
});

/** Its lid leans beside it, and coins look out. */
export const openGift = (paper) => symbol((pen) => {
  pen.translate(-14, 48);
  pen.scale(0.78, 0.78);
  heap(pen, kMiddle, 140, 190, 70, 36, 6);
  drawBox(pen, kPapers[paper]);
  pen.translate(262, 196);
  pen.rotate(1.2);
  pen.scale(0.74, 0.74);
  pen.translate(-kMiddle, -110);
  drawLid(pen, kPapers[paper]);
});
