// The album is a gallery: pictures in golden frames on a wall of silk. Silk and panels repeat, so
// that the wall is as wide as the player scrolls; the light on it stays where he stands.
// clang-format off
import {
  bell, box, clouds, downwards, fill, noise, oval, painted, path, placed, ramp, sheet, solid
} from '../kit.js';
// clang-format on
import {golden} from '../treasures.js';

const kSilk = ['#03141c', '#0a3440', '#17606a', '#2c8a8c'];
const kTile = 448;  // of silk, and the width of the panels: four flowers, two panels
const kFlower = kTile / 4;

/** A flower of the wall's pattern, 1 high. */
const kShape = path(
    'M0 -0.5C0.1 -0.36 0.1 -0.26 0 -0.16C-0.1 -0.26 -0.1 -0.36 0 -0.5z' +
    'M0.03 -0.14C0.2 -0.2 0.3 -0.32 0.2 -0.42C0.42 -0.3 0.34 -0.04 0.06 -0.06z' +
    'M-0.03 -0.14C-0.2 -0.2 -0.3 -0.32 -0.2 -0.42C-0.42 -0.3 -0.34 -0.04 -0.06 -0.06z' +
    'M0.03 0.02C0.24 0 0.34 0.16 0.26 0.3C0.2 0.14 0.1 0.12 0.03 0.1z' +
    'M-0.03 0.02C-0.24 0 -0.34 0.16 -0.26 0.3C-0.2 0.14 -0.1 0.12 -0.03 0.1z' +
    'M0 0.06C0.08 0.2 0.08 0.34 0 0.5C-0.08 0.34 -0.08 0.2 0 0.06z');

/** Silk with a woven pattern, in full light. */
export function silk() {
  const tone = ramp(kSilk);
  const pattern = sheet(kTile, kTile, (pen) => {
    for (let row = -1; row < 5; row++) {
      for (let column = -1; column < 5; column++) {
        const x = (column + Math.abs(row) % 2 / 2) * kFlower, y = (row + 0.5) * kFlower;
        fill(pen, '#ffffff', placed(kShape, x, y, 1.16 * kFlower));
      }
    }
  });
  const {data} = pattern.getContext('2d').getImageData(0, 0, kTile, kTile);
  const thread = (x, y) => noise(x / 1.6, y / 40, 3);
  return painted(kTile, kTile, (x, y) => {
    const woven = data[4 * (Math.floor(y) * kTile + Math.floor(x)) + 3] / 255;
    const down = y / kTile;  // the threads go on in the next tile
    const threads = (1 - down) * thread(x, y) + down * thread(x, y - kTile);
    return tone(0.7 + 0.13 * woven + 0.03 * threads);
  });
}

/** Panels of dark wood, which stand below the silk. */
export const panels = () => sheet(kTile, 288, (pen) => {
  const grain = (x, y) => 0.8 * clouds(x / 60, y / 3, 3);
  const wood = downwards(0, 288, ['#a8642c', '#6a3218', '#2a100c']);
  // Painted wider than it is, so that nothing has its edge where the next tile goes on.
  const room = 60, width = kTile + 2 * room;
  const wide = sheet(width, 320, (pen) => {
    solid(pen, {edge: 6, depth: 0.8, shine: 0.3, bump: grain}, (pen) => {
      fill(pen, wood, box(0, 20, width, 300));
    });
    for (let x = room - 218; x < width; x += kTile / 2)
      solid(pen, {edge: 9, depth: -0.8, shine: 0.15, bump: grain}, (pen) => {
        fill(pen, wood, box(x, 62, 212, 188, 8));
      });
    const rail = {edge: 9, depth: 1, shine: 0.5, shadow: {colour: '#040810b0', down: 10, blur: 10}};
    solid(pen, rail, (pen) => {
      fill(pen, downwards(0, 34, ['#e0a058', '#7a3c1c']), box(0, 0, width, 34));
    });
  });
  pen.drawImage(wide, -room, 0);
});

/** Holds a picture's name. */
export const plate = {
  border: [34, 24, 34, 24],
  paint: () => sheet(160, 64, (pen) => {
    golden(pen, (pen) => fill(pen, '#b4b4b4', box(1, 1, 158, 62, 8)), {height: 0.5});
    for (const x of [18, 142]) golden(pen, (pen) => fill(pen, '#808080', oval(x, 32, 5, 5)));
  })
};

/** What the light from above the middle leaves dark. */
export const dusk = () => painted(320, 224, (x, y) => {
  const light = bell(Math.hypot((x / 320 - 0.5) / 0.5, (y / 224 - 0.36) / 0.62), 1);
  return [2, 12, 18, 0.88 * (1 - light)];
});
