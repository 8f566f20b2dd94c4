// A castle's walls, roofs and windows, for the symbol and for the one on the hill.
import {box, downwards, fill, inside, path, rightwards, solid, stroke, through} from '../kit.js';

const kRoof = ['#5aa0ff', '#2358c8', '#0f2c7a'];

/** A part of something with a soft shadow on what lies behind it. */
export function part(pen, look, draw) {
  const shadow = {colour: '#0a163866', down: 3, blur: 4};
  solid(pen, {edge: 6, depth: 1, shine: 0.5, gloss: 20, shadow, ...look}, draw);
}

/** A wall of stone with battlements. */
export function wall(pen, x, y, width, height) {
  part(pen, {edge: 3.5, depth: 0.7, shine: 0.2}, (pen) => {
    fill(
        pen, rightwards(x, x + width, ['#8fa3c6', '#eef5ff', '#c6d4ec', '#6d82aa']),
        box(x, y, width, height));
    inside(pen, (pen) => {
      for (let row = 0; row < height / 11; row++) {
        const joints = Array.from(
            {length: Math.ceil(width / 18) + 1},
            (_, i) => box(x + i * 18 + row % 2 * 9, y + row * 11, 1.6, 11));
        fill(pen, '#3c548247', box(x, y + row * 11, width, 1.4), ...joints);
      }
    });
    const count = Math.max(3, Math.round(width / 15)) | 1, step = (width + 4) / count;
    for (let i = 0; i < count; i += 2) fill(pen, '#e2ebfa', box(x - 2 + i * step, y - 9, step, 11));
  });
}

/** A pointed roof with snow on its left side; its foot is at `y`. */
export function spire(pen, x, y, width, height) {
  const half = width / 2 + 7;
  part(pen, {edge: 7}, (pen) => {
    fill(
        pen, rightwards(x - width / 2, x + width / 2, kRoof),
        path(
            `M${x} ${y - height}Q${x + width * 0.22} ${y - height * 0.35} ${x + half} ${y}` +
            `Q${x} ${y + 9} ${x - half} ${y}` +
            `Q${x - width * 0.22} ${y - height * 0.35} ${x} ${y - height}z`));
    const snow = [
      [-0.62, -0.2], [-0.2, -0.5], [0, -1.1], [0.1, -0.6], [-0.02, -0.36], [-0.16, -0.3],
      [-0.3, -0.04], [-0.62, 0.05]
    ];
    inside(pen, (pen) => {
      fill(pen, '#f4f9ff', through(snow.map(([dx, dy]) => [x + dx * width, y + dy * height])));
    });
  });
}

export function flag(pen, x, y) {
  part(pen, {edge: 2, depth: 0.8}, (pen) => {
    stroke(pen, '#ffd24a', 3.4, path(`M${x} ${y + 2}v-24`));
    fill(pen, '#f0384a', path(`M${x + 1} ${y - 22}l22 7l-22 8z`));
  });
}

/** A round-headed window with light behind it; its foot is at `y`. */
export function litWindow(pen, x, y, width, height) {
  const opening = (rim) =>
      box(x - width / 2 - rim, y - height - rim, width + 2 * rim, height + 2 * rim,
          [width / 2 + rim, width / 2 + rim, 1, 1]);
  fill(pen, '#41557f', opening(2));
  fill(pen, downwards(y - height, y, ['#fff3a8', '#ffb83a', '#ff8a1e']), opening(0));
}
