// Blades of grass: on the meadow, and over the frame.
import {blade, fill, mix, randomFrom} from '../kit.js';

const kGrass = ['#1f8a2c', '#2fa832', '#55c83a', '#8fe04a', '#147028'];

/** Blades of grass along a line. */
export function grass(pen, count, seed, [left, right], topAt, length, width) {
  const random = randomFrom(seed);
  for (let i = 0; i < count; i++) {
    const x = mix(left, right, random()), y = topAt(x) + 14 * random();
    const high = length * (0.55 + 0.6 * random()), lean = 0.8 * (random() - 0.5);
    const wide = width * (0.6 + 0.6 * random());
    const colour = kGrass[Math.floor(kGrass.length * random())];
    fill(pen, colour, blade(x, y, x + lean * high, y - high, wide, lean / 4));
  }
}
