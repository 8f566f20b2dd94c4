// The body of the guide: a hedgehog that carries finds from the slots' places on its back.
// clang-format off
import {
  along, blade, circle, downwards, fill, mix, onBothSides, outwards, oval, part, path, place,
  randomFrom, rounded, shadowed, solid, stroke
} from '../kit.js';
// clang-format on
import {symbols as cloverField} from '../clover-field/symbols.js';
import {symbols as crownJewels} from '../crown-jewels/symbols.js';
import {symbols as dragonRiver} from '../dragon-river/symbols.js';
import {symbols as goldenOrchard} from '../golden-orchard/symbols.js';
import {star} from '../treasures.js';

import {kFur, kLook, kMiddle, kScarf, kShadow, kSpines, patch} from './look.js';

const kBelly = ['#fffaf0', '#ffeccc', '#f0c898'];

/** A ring of spines around a place; angles count clockwise from straight up. */
function spines(pen, x, y, {count, from, to, start, length, width, colours, seed}) {
  const random = randomFrom(seed);
  const order = Array.from({length: count}, (_, i) => i).sort((a, b) => a % 2 - b % 2);
  solid(pen, {edge: 6, depth: 0.85, shine: 0.25, soft: 1.2, shadow: kShadow}, (pen) => {
    for (const i of order) {
      const angle = mix(from, to, (i + 0.3 * (random() - 0.5)) / (count - 1));
      const reach = length * (0.9 + 0.2 * random()), right = Math.sin(angle), up = -Math.cos(angle);
      const rootX = x + start * right, rootY = y + start * up;
      const tipX = x + (start + reach) * right, tipY = y + (start + reach) * up + 10 * right ** 2;
      fill(
          pen, along(rootX, rootY, tipX, tipY, colours),
          blade(rootX, rootY, tipX, tipY, width, 0.07 * Math.sign(right)));
    }
  });
}

export const back = patch(20, 30, 760, 720, (pen) => {
  const ring = {from: -2.55, to: 2.55, width: 25};
  fill(pen, kSpines.far[0], oval(kMiddle, 400, 250, 270));
  spines(
      pen, kMiddle, 390,
      {...ring, count: 37, start: 170, length: 168, colours: kSpines.far, seed: 3});
  spines(
      pen, kMiddle, 385,
      {...ring, count: 33, start: 140, length: 142, colours: kSpines.middle, seed: 5});
  spines(pen, kMiddle, 385, {
    ...ring,
    from: -1.75,
    to: 1.75,
    count: 25,
    start: 120,
    length: 118,
    colours: kSpines.near,
    seed: 8
  });
});

/** What it has found: something from an orchard, a cave, a river and a meadow. */
export const finds = patch(40, 30, 720, 420, (pen) => {
  for (const [find, x, y, size, turn] of [
           [goldenOrchard.cherry, 170, 190, 132, -0.5], [dragonRiver.lotus, 300, 96, 128, -0.2],
           [crownJewels.ruby, 470, 92, 104, 0.3], [cloverField.butterfly, 628, 196, 136, 0.5]])
    shadowed(pen, kShadow, (pen) => place(pen, find(2 * size), x, y, size, {turn}));
});

export const feet =
    patch(250, 670, 300, 110, (pen) => onBothSides(pen, (pen) => {
                                part(pen, kLook, downwards(690, 760, kFur), oval(66, 728, 56, 30));
                                stroke(pen, '#9a5c40', 4, path('M46 742v10M66 746v10M86 742v10'));
                              }, kMiddle));

export const body = patch(230, 430, 340, 320, (pen) => {
  const shape = path(
      'M400 440C500 440 552 540 546 630C540 710 476 738 400 738S260 710 254 630' +
      'C248 540 300 440 400 440z');
  part(pen, kLook, downwards(440, 740, kFur), shape);
  rounded(pen, {...kLook, height: 0.4, shine: 0}, (pen) => {
    fill(pen, downwards(480, 730, kBelly), oval(kMiddle, 620, 104, 104));
  });
});

/** The right arm from its shoulder at 0, 0; it hangs down. The left one is its mirror image. */
export function restingArm(pen) {
  part(
      pen, kLook, downwards(-20, 120, kFur),
      path(
          'M-26 -6C-30 50 -44 74 -40 100C-36 126 4 128 12 104C20 76 30 40 26 -4' +
          'C20 -34 -20 -34 -26 -6z'));
  stroke(pen, '#9a5c40', 3.5, path('M-24 106v12M-10 110v12'));
}

/** Raised to the side, with open fingers. */
export function raisedArm(pen) {
  pen.rotate(0.62);
  pen.scale(1.3, 1.3);
  part(
      pen, kLook, downwards(-140, 20, kFur),
      path(
          'M-24 6C-10 -40 0 -66 8 -92C0 -112 14 -120 22 -106C24 -128 42 -130 44 -108' +
          'C54 -124 70 -116 64 -98C80 -102 84 -84 68 -74C60 -40 44 0 24 20C4 34 -24 26 -24 6z'));
}

/** Stretched to the right, one finger out. */
export function pointingArm(pen) {
  part(
      pen, kLook, downwards(-40, 40, kFur),
      path(
          'M-14 -24C30 -34 70 -34 100 -38C124 -42 140 -38 168 -36C184 -34 184 -14 168 -13L136 -13' +
          'C142 2 132 10 124 10C118 22 100 22 92 14C60 22 24 28 -6 24C-34 14 -34 -16 -14 -24z'));
  stroke(pen, '#9a5c40', 3.5, path('M136 -13C124 -14 116 -12 110 -8M124 10C114 8 108 4 104 0'));
}

/** An arm as a layer: its shoulder is its pivot. */
export const arm = (draw, side, reach = 210) => {
  const x = kMiddle + side * 128, y = 530;
  return patch(x - reach, y - reach, 2 * reach, 2 * reach, (pen) => {
    pen.translate(x, y);
    pen.scale(side, 1);
    shadowed(pen, kShadow, draw);
  });
};

export const scarf = patch(240, 440, 330, 190, (pen) => {
  const cloth =
      {...kLook, height: 0.7, shade: '#7a0a3c', shine: 0.2, below: '#ff9a7a', line: '#5a0620'};
  part(
      pen, cloth, downwards(500, 620, kScarf),
      path('M470 500C510 530 520 570 506 612L470 606L452 620C460 570 450 530 440 510z'));
  part(
      pen, cloth, downwards(450, 530, kScarf),
      path(
          'M262 468C320 500 480 500 538 468C552 488 546 508 530 518C470 548 330 548 270 518' +
          'C254 508 248 488 262 468z'));
  shadowed(pen, kShadow, (pen) => star(pen, 458, 520, 30));
});

export const head = patch(170, 150, 460, 380, (pen) => {
  onBothSides(pen, (pen) => {
    part(pen, kLook, outwards(160, 220, 60, ['#f0b088', '#c8784c']), oval(152, 226, 44, 46, 0.3));
    fill(pen, '#f7a08c', oval(148, 232, 24, 27, 0.3));
  }, kMiddle);
  const face = path(
      'M400 214C510 206 588 290 582 376C576 458 500 502 400 502S224 458 218 376' +
      'C212 290 290 206 400 214z');
  part(pen, kLook, downwards(220, 500, kFur), face);
  rounded(pen, {...kLook, height: 0.3, shine: 0}, (pen) => onBothSides(pen, (pen) => {
                                                    fill(
                                                        pen, '#fffaf0', oval(58, 384, 78, 90, 0.2));
                                                  }, kMiddle));
  onBothSides(pen, (pen) => {
    fill(
        pen, outwards(130, 424, 40, ['#ff8a7a90', '#ff8a7a60', '#ff8a7a00']), circle(130, 424, 40));
  }, kMiddle);
});

/** Spines that grow from its forehead, and three that have a mind of their own. */
export const fringe = patch(170, 60, 460, 260, (pen) => {
  const tuft = [[372, 232, 338, 282, 17], [428, 232, 458, 278, 16], [400, 226, 396, 296, 19]];
  solid(pen, {edge: 6, depth: 0.85, shine: 0.25, shadow: kShadow}, (pen) => {
    for (const [x, y, tipX, tipY, width] of tuft)
      fill(
          pen, along(x, y - 20, tipX, tipY, kSpines.near),
          blade(x, y - 20, tipX, tipY, width, 0.12));
  });
});

export const nose = patch(330, 360, 140, 90, (pen) => {
  part(
      pen, {...kLook, height: 0.9, shade: '#140408', shine: 0.9, below: '#a05a50'}, '#4a2428',
      path(
          'M400 372C430 370 444 384 438 400C430 420 414 426 400 426S370 420 362 400' +
          'C356 384 370 370 400 372z'));
});
