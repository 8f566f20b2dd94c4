// A lotus: on the reels, and on the water.
// clang-format off
import {
  downwards, fill, inside, kTurn, oval, path, solid, stroke, symbol, toMiddle
} from '../kit.js';
// clang-format on


import {kLook} from './materials.js';

export const lotus = symbol((pen) => {
  const outer = ['#fff0c0', '#ff8fbe', '#f0408f'], middle = ['#fff6d8', '#ffb3d2', '#ff5fa2'],
        inner = ['#fffbe8', '#ffd3e4', '#ff86b8'];
  // Each row: colours, where it starts, then length, width and angles of its petals.
  const petals = [
    [outer, 196, 128, 34, 1.2], [outer, 196, 158, 36, 0.8], [outer, 194, 170, 36, 0.4],
    [middle, 194, 176, 38, 0], [middle, 200, 126, 34, 1.02], [middle, 200, 134, 36, 0.55],
    [inner, 204, 122, 38, 0], [inner, 206, 86, 28, 1.15], [inner, 208, 86, 30, 0.5]
  ];
  toMiddle(pen, 130, 118, 0.84);
  solid(pen, kLook.lacquer, (pen) => {
    fill(pen, downwards(150, 240, ['#6fd07a', '#1f9a58', '#0a5a3a']), oval(130, 196, 112, 42));
    inside(pen, (pen) => {
      for (let i = 0; i < 12; i++) {
        const x = 130 + 120 * Math.cos(kTurn * i / 12), y = 190 + 46 * Math.sin(kTurn * i / 12);
        stroke(pen, '#0a503299', 3, path(`M130 190L${x} ${y}`));
      }
    });
  });
  const shadow = {colour: '#7a0a4a66', down: 3, blur: 4};
  const outline = path('M0 0.04C-1.15 -0.25 -0.9 -0.72 0 -1C0.9 -0.72 1.15 -0.25 0 0.04z');
  const veins = path(
      'M-0.12 0Q-0.68 -0.5 -0.2 -0.92M-0.06 0Q-0.34 -0.5 -0.1 -0.92M0 0V-0.92' +
      'M0.06 0Q0.34 -0.5 0.1 -0.92M0.12 0Q0.68 -0.5 0.2 -0.92');
  const petal = (colours, y, length, width, angle) =>
      solid(pen, {edge: 8.5, depth: 0.95, shine: 0.35, gloss: 12, soft: 1.5, shadow}, (pen) => {
        pen.translate(130, y);
        pen.rotate(angle);
        pen.scale(width, length);
        fill(pen, downwards(0, -1, colours), outline);
        inside(pen, (pen) => stroke(pen, '#d6287847', 0.02, veins));
      });
  for (const [colours, y, length, width, angle] of petals) {
    if (angle) petal(colours, y, length, width, -angle);
    petal(colours, y, length, width, angle);
  }
});
