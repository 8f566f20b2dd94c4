// The vault that the last chest opens: its disc turns below the pointer.
import {circle, fill, kTurn, path, puppet, rounded, solid, word} from '../kit.js';
import {golden, goldenBall, kGold, kSilver} from '../treasures.js';

import {kMiddle, kShadow} from './chests.js';

const kHeight = 122;  // of the disc's middle
const kQuarters = [
  ['2', '#2a78e4', '#0a2a8c'], ['3', '#0fa45a', '#034a30'], ['5', '#e0207c', '#7a0644'],
  ['10', '#f59a10', '#9a4004']
];

export const vault = puppet({
  door(pen) {
    golden(pen, (pen) => fill(pen, '#8c8c8c', path('M46 250L76 204H184L214 250z')));
    rounded(
        pen, {metal: kGold, height: 0.5, shadow: kShadow},
        (pen) => fill(pen, '#8c8c8c', circle(kMiddle, kHeight, 120)));
    rounded(
        pen, {metal: kSilver, height: 0.5},
        (pen) => fill(pen, '#787878', circle(kMiddle, kHeight, 108)));
    for (let i = 1; i < 12; i++) {
      const angle = kTurn * (i / 12 - 0.25);
      goldenBall(pen, kMiddle + 95 * Math.cos(angle), kHeight + 95 * Math.sin(angle), 7);
    }
    golden(pen, (pen) => fill(pen, '#8c8c8c', circle(kMiddle, kHeight, 82)), {height: 0.4});
  },
  disc(pen) {
    solid(pen, {edge: 6, depth: 0.9, shine: 0.5}, (pen) => kQuarters.forEach(([, colour], i) => {
      const from = kTurn * (i / 4 - 0.25) + 0.03, to = kTurn * i / 4 - 0.03;
      const at = (angle) => `${kMiddle + 73 * Math.cos(angle)} ${kHeight + 73 * Math.sin(angle)}`;
      fill(pen, colour, path(`M${kMiddle} ${kHeight}L${at(from)}A73 73 0 0 1 ${at(to)}z`));
    }));
    pen.translate(kMiddle, kHeight);
    for (const [value, , rim] of kQuarters) {  // each stands upright when it is at the top
      pen.rotate(kTurn / 8);
      word(pen, `×${value}`, 0, -33, 34, {colours: ['#ffffff', '#ffffff'], rim});
      pen.rotate(kTurn / 8);
    }
  },
  hub(pen) {
    goldenBall(pen, kMiddle, kHeight, 17);
    const pointer = (size) => path(`M${kMiddle - size} ${30 - size}H${kMiddle + size}L${kMiddle} ${
        30 + 1.1 * size}z`);
    golden(pen, (pen) => fill(pen, '#8c8c8c', pointer(26)));
    rounded(pen, {shade: '#5a0018', shine: 0.6}, (pen) => fill(pen, '#f02a50', pointer(15)));
  },
});
