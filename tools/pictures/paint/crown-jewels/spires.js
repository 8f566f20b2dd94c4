// Crystals that grow in the cave of Crown Jewels.
import * as gems from '../gems.js';

/** A crystal that stands on x, y. */
export function spire(pen, x, y, height, lean, colours, look) {
  pen.save();
  pen.translate(x, y);
  pen.rotate(lean);
  gems.stone(pen, gems.kSpire, 0, -height / 2, height, {colours, tip: 1.5, lean: 0.25, ...look});
  pen.restore();
}

export const kPink = ['#4a0838', '#b8207c', '#f060b4', '#ffc4e4', '#ffffff'];
export const kCyan = ['#06305c', '#0c7cc4', '#38c4f4', '#b4f4ff', '#ffffff'];
