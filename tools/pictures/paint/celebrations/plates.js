// The plates on which sums count up. Lamps run along their golden frames.
import * as gems from '../gems.js';
// clang-format off
import {
  box, downwards, fill, kGround, kTurn, piece, shadowed, shining, solid, stroke
} from '../kit.js';
// clang-format on
import {golden, mounted} from '../treasures.js';

const kMiddle = kGround.width / 2;

const kRadius = 54;  // of its corners

/** The plate on which the sum counts up: `y` is its upper edge. */
export const plate = ({y, width, height, colours, lamps, stones = []}) =>
    onPlate({y, width, height}, (pen, frame) => {
      const left = kMiddle - width / 2, ground = downwards(y, y + height, colours);
      shadowed(pen, {colour: '#000000b0', down: 14, blur: 18}, (pen) => fill(pen, ground, frame));
      solid(pen, {edge: 10, depth: -0.7, shine: 0}, (pen) => fill(pen, ground, frame));
      golden(pen, (pen) => stroke(pen, '#8c8c8c', lamps ? 26 : 18, frame), {height: 0.7});
      if (lamps) bulbs(pen, frame, {width, height, lamps: 2 * lamps}, '#ffc83a', 0);
      stones.slice(0, 4).forEach((colours, i) => {
        const right = i % 2 * width, down = i < 2 ? 0 : height;
        mounted(pen, left + right, y + down, 72, colours, gems.kRound);
      });
    });

/** The light of every second lamp on its frame; `odd` is 0 or 1. */
export const light = (look, odd) => onPlate(
    look, (pen, frame) => shining(pen, 16, (pen) => bulbs(pen, frame, look, '#ffffff', odd)));

const onPlate = ({y, width, height}, draw) => {
  const left = kMiddle - width / 2, reach = 60;
  return piece(
      left - reach, y - reach, width + 2 * reach, height + 2 * reach,
      (pen) => draw(pen, box(left, y, width, height, kRadius)), 2);
};

function bulbs(pen, frame, {width, height, lamps}, colour, odd) {
  const around = 2 * (width + height) - (8 - kTurn) * kRadius;
  pen.setLineDash([0.1, 2 * around / lamps - 0.1]);
  pen.lineDashOffset = odd * around / lamps;
  stroke(pen, colour, 14, frame);
}
