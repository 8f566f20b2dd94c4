// What comes and goes in Golden Orchard: winning cells, and what flies on the way to its feature.
import {fill, fineSheet, path, rightwards, rounded, winningCell} from '../kit.js';

import {leaf} from './fruit.js';

const petal = (colours, high) => () => fineSheet(64, 64, (pen) => {
  pen.translate(32, 32);
  pen.scale(1, high);
  rounded(pen, {height: 0.4, shade: '#d8708a', shine: 0.3}, (pen) => {
    fill(
        pen, rightwards(-26, 26, colours),
        path('M-26 0Q-18 -20 10 -17Q27 -10 21 0Q27 10 10 17Q-18 20 -26 0z'));
  });
});

export const effects = {
  'win-cell': {paint: () => winningCell(221, 230)},
  'petal-rose': {paint: petal(['#ff9ab0', '#ffe4e0'], 1)},
  'petal-white': {paint: petal(['#ffd0c8', '#ffffff'], 0.7)},
  leaf: {paint: () => fineSheet(96, 64, (pen) => leaf(pen, 6, 36, 84, 26, -0.1))},
};
