// Stone, gold and heat that several pieces of Fire Mountain share.
import {noise, ramp} from '../kit.js';

export const kGold = ['#fff3b0', '#ffc02e', '#b45c08'];
export const kHeat = ramp([
  ['#1a0405', 0], ['#7a1204', 0.25], ['#e8480a', 0.5], ['#ffa024', 0.72], ['#ffe27a', 0.9],
  ['#fffbe0', 1]
]);
export const kHollow = {
  edge: 8,
  depth: -0.7,
  shine: 0
};

/** What a place in a wall of stones is: how far from the nearest crack, and in which stone. */
export function stoneAt(x, y) {
  const column = Math.floor(x), row = Math.floor(y);
  let nearest = 9, next = 9, stone = 0;
  for (let left = column - 1; left <= column + 1; left++) {
    for (let top = row - 1; top <= row + 1; top++) {
      const middleX = left + 0.15 + 0.7 * noise(left, top);
      const middleY = top + 0.15 + 0.7 * noise(left, top, 9);
      const distance = Math.hypot(x - middleX, y - middleY);
      if (distance < nearest) {
        [nearest, next] = [distance, nearest];
        stone = noise(left, top, 5);
      } else if (distance < next) {
        next = distance;
      }
    }
  }
  return {toCrack: next - nearest, stone};
}
