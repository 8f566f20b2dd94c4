// The garden behind the reels: at dusk, and under the harvest moon.
import {behindBoard} from '../machine.js';

import {cherry, grapes, lemon, strawberry, watermelon} from './fruit.js';
import {crate, garden, kDusk, kNight} from './garden.js';

const kCrates = [
  crate([
    [grapes, 74, 122, 134, -0.2], [lemon, 150, 112, 126, 0.2], [cherry, 232, 124, 122, 0.2],
    [strawberry, 120, 154, 92, -0.4], [lemon, 190, 160, 88, 1.4]
  ]),
  crate([
    [watermelon, 200, 118, 156, 0.4], [strawberry, 74, 122, 116, -0.2], [lemon, 140, 134, 108, 0.6],
    [cherry, 222, 150, 96, 0.1]
  ]),
];

export const layers = {
  base: {...garden(kDusk, kCrates), 'behind-board': behindBoard},
  feature: garden(kNight, kCrates)
};
