// What comes and goes on the reels of Clover Field.
// clang-format off
import {
  bell, box, clamp, clouds, fade, mixColours, painted, ramp, rgb, sheet, shining, stroke
} from '../kit.js';
// clang-format on


import {kReels} from './frame.js';

/** Thick paint that floods a reel downwards; each cell is lighter in its middle. */
function flood() {
  const width = kReels.width / kReels.columns - 6, height = kReels.height, cell = height / 3;
  const paint = ramp(['#c8102a', '#f23a34', '#ff8a52', '#ffd08a', '#fff2c8']);
  const [thick, bright, dark] = ['#f23330', '#ffd8b0', '#8a0a1c'].map(rgb);
  const drips = [[34, 17, 40], [84, 13, 20], [128, 19, 58], [176, 12, 26], [208, 15, 44]];
  const lowest = (x) => drips.reduce(  // [x, half the width, length]
      (low, [middle, half, length]) => low + length * Math.exp(-(((x - middle) / half) ** 4)),
      height - 66 + 6 * Math.sin(x / 21));
  return painted(width, height, (x, y) => {
    const above = lowest(x) - y;
    if (above < -1) return null;
    const away = Math.hypot(x / width - 0.5, y % cell / cell - 0.5);
    const streaks = clouds(x / 34, y / 260 + x / 200, 4) - 0.5;
    let colour = paint(0.15 + 0.72 * fade(0.62, 0.08, away) + 0.35 * streaks);
    colour = mixColours(colour, thick, 0.8 * fade(46, 8, above));
    colour = mixColours(colour, bright, 0.85 * bell(above - 13, 4.5));
    return [...mixColours(colour, dark, 0.6 * Math.exp(-above / 3)), clamp(above + 1)];
  });
}

/** Marks a symbol whose reel will be flooded too. */
const marked = () => sheet(296, 292, (pen) => {
  const edge = box(41, 41, 214, 210, 25);
  shining(pen, 24, (pen) => stroke(pen, '#ff4a34', 7, edge));
  stroke(pen, '#ffd9b0', 2, edge);
});

export const effects = {
  flood: {paint: flood},
  marked: {paint: marked},
};
