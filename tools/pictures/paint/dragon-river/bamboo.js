// Bamboo: canes for frames, and a living grove.
// clang-format off
import {
  bell, blend, box, clamp, clouds, downwards, fade, fill, fineSheet, kTurn, lit, oval, painted,
  path, place, ramp, randomFrom, rgb, rightwards, shadowed, sheet, solid
} from '../kit.js';
// clang-format on

export const kDryCane = ['#6d5a24', '#b4984a', '#e2cf86', '#fbf3c4'];

/**
 * A bamboo cane from left to right, lit from above; `joint` is about how far its knots are apart.
 */
export function cane(length, thickness, seed, joint = 170, colours = kDryCane, green = 0.25) {
  const random = randomFrom(seed);
  const knots = [-joint * 0.7 * random()];
  while (knots.at(-1) < length + joint) knots.push(knots.at(-1) + joint * (0.85 + 0.3 * random()));
  const [dark, low, main, high] = colours;
  const shade = ramp([[dark, 0], [low, 0.42], [main, 0.78], [high, 1.08]]);
  const [groove, lip, white] = ['#56421a', '#fffad6', '#fffff0'].map(rgb);
  const middle = thickness / 2 + 2;
  return painted(length, 2 * middle, (x, y) => {
    const fromKnot = knots.reduce(
        (nearest, knot) => Math.abs(x - knot) < Math.abs(nearest) ? x - knot : nearest, joint);
    const radius = thickness / 2 * (0.93 + 0.07 * bell(fromKnot, 7));
    const height = (y - middle) / radius;  // -1 is the upper edge, 1 the lower one
    if (Math.abs(height) >= 1) return null;
    const light = 0.5 * Math.sqrt(1 - height * height) - 0.5 * height + 0.34;
    const grain = clouds(x / 70 + seed * 9, y / 2.1, 3, 4) - 0.5;
    const spots = green * 2 * fade(0.45, 0.8, clouds(x / 60, seed * 7 + y / 50, 3, 9));
    const [red, greenPart, blue] = lit(shade(light), 1 + 0.22 * grain);
    const colour = blend(
        [red, greenPart, blue], [[red * 0.74, greenPart, blue * 0.66], spots],
        [white, 0.5 * bell(height + 0.5, 0.13)],
        [groove, 0.85 * bell(fromKnot, 1.7) + 0.4 * bell(fromKnot + 5, 2.6)],
        [lip, 0.5 * clamp(light + 0.2) * bell(fromKnot - 4.2, 2)]);
    return [...colour, fade(1, 0.94, Math.abs(height))];
  }, 0.5);
}

/** Cord wound crosswise where two canes meet. */
export function knot(colour) {
  return fineSheet(92, 92, (pen) => {
    pen.translate(46, 46);
    for (const turn of [kTurn / 8, -kTurn / 8]) {
      const cords = (x, y) => {
        const across = y * Math.cos(turn) - x * Math.sin(turn);
        return 1.5 * Math.abs(Math.sin(across * Math.PI / 5.6));
      };
      const shadow = {colour: '#1a120680', down: 1, blur: 2};
      solid(pen, {edge: 2.5, shine: 0.5, soft: 0.5, bump: cords, shadow}, (pen) => {
        pen.rotate(turn);
        fill(pen, colour, box(-37, -17, 74, 34, 4));
      });
    }
  });
}

/** Where a cane is cut off one looks into it. */
export function openEnd(pen, x, radius) {
  fill(pen, '#8a7434', oval(x, 0, 8, radius - 1));
  fill(pen, '#f4e8b4', oval(x, 0, 6, radius - 4));
  fill(pen, rightwards(x - 4, x + 4, ['#4a3a14', '#9a8040']), oval(x, 0, 4, radius - 9));
}

const kFreshCane = ['#163f2c', '#4d8f3c', '#9ccb58', '#e6f5a8'];
const kLeaves = [['#b9e06a', '#2c7a3c'], ['#8ccf5a', '#2c7a3c'], ['#6fb84a', '#2c7a3c']];
const kShadedLeaf = ['#2f7a4c', '#114a38'];

/** Living bamboo at the left edge; it may sway around its foot. */
export function grove() {
  const random = randomFrom(3);
  const leaf = path('M0 0C0.2 -1 0.6 -0.8 1 0C0.6 0.7 0.2 1 0 0z');
  const spray = (pen, x, y, count, size, colours) => {
    for (let i = 0; i < count; i++) {
      pen.save();
      pen.translate(x + (random() - 0.5) * 34 * size, y + (random() - 0.5) * 24 * size);
      pen.rotate(0.25 + 1.5 * random());
      pen.scale((60 + 50 * random()) * size, (7 + 4 * random()) * size);
      fill(pen, downwards(-1, 1, colours[i % colours.length]), leaf);
      fill(pen, '#f0ffc859', path('M0 -0.1L0.92 0L0 0.1z'));
      pen.restore();
    }
  };
  return sheet(420, 1200, (pen) => {
    for (let i = 0; i < 9; i++)
      spray(pen, 90 + 170 * random(), 480 * random(), 7, 0.9, [kShadedLeaf]);
    for (const [x, thickness, seed] of [[150, 26, 8], [92, 38, 5], [34, 46, 10]]) {
      const stalk = cane(1240, thickness, seed, 150, kFreshCane, 0.1);
      shadowed(pen, {colour: '#0a3a3059', right: 8, down: 4, blur: 8}, (pen) => {
        place(pen, stalk, x, 600, stalk.width, {turn: kTurn / 4 - 0.04});
      });
    }
    for (let i = 0; i < 10; i++)
      spray(pen, 20 + 250 * random(), 20 + 560 * random() * random(), 8, 1.1, kLeaves);
  });
}
