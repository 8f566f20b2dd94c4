// The awning of the shop: striped cloth that leans towards us from a golden bar.
import {box, downwards, fill, kTurn, path, sheet, solid, stroke} from '../kit.js';
import {golden} from '../treasures.js';

const kStripes = [['#ff8cc4', '#ee3c86', '#b41e62'], ['#ffffff', '#efe4ff', '#cbb8ee']];
const kStripe = 104;

const awning = (count) => () => {
  const width = count * kStripe, low = 140;
  const waves = (x, y) => 3 * Math.sin((x - width / 2) / kStripe * kTurn) * y / low;
  const shadow = {colour: '#0c0222c0', down: 14, blur: 12};
  const scallop = (i, inner) => `A${kStripe / 2 - inner} ${44 - inner} 0 0 ${i}`;
  return sheet(width + 40, low + 90, (pen) => {
    pen.translate(20, 10);
    solid(pen, {edge: 7, depth: 0.9, shine: 0.25, soft: 2, bump: waves, shadow}, (pen) => {
      for (let i = 0; i < count; i++) {
        const x = i * kStripe, top = (at) => width / 2 + (at - width / 2) * 0.97;
        const shape =
            `M${top(x)} 0H${top(x + kStripe)}L${x + kStripe} ${low}${scallop(1, 0)} ${x} ${low}z`;
        fill(pen, downwards(0, low + 50, kStripes[i % 2]), path(shape));
      }
    });
    golden(pen, (pen) => {
      for (let x = 0; x < width - 1; x += kStripe)
        stroke(
            pen, '#8c8c8c', 7, path(`M${x + 3} ${low}${scallop(0, 3)} ${x + kStripe - 3} ${low}`));
      fill(pen, '#8c8c8c', box(16, -6, width - 32, 24, 12));
    });
  });
};

export const effects = {
  awning: {paint: awning(18)},
};
