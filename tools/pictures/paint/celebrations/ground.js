// How high wins are celebrated, from 10 times the bet to 250 times: each has its own sky, title and
// coins, and each is larger than the one before.
import * as gems from '../gems.js';
import {kGround, shadowed, sheet} from '../kit.js';
import {heap} from '../treasures.js';

import {light, plate} from './plates.js';
import {beams, blurredLights, brightSky, exhaust, flames, planet, space} from './skies.js';
import {kTitles, title} from './titles.js';

/**
 * Hills of coins from back to front, on the left: [from the edge, width, height]. A template
 * mirrors them for the right.
 */
const hoard = (hills, size) => ({
  paint: () => sheet(kGround.width, kGround.height, (pen) => hills.forEach(([x, wide, high], i) => {
    const shadow = {colour: '#00000080', down: -3, blur: 12};
    shadowed(pen, shadow, (pen) => heap(pen, x, kGround.height - 30, wide, high, size, i + 2));
  })),
});

// All have their middle at the same place.
const kPlates = {
  big: {y: 720, width: 960, height: 216, colours: ['#0c3a9a', '#061c5a']},
  huge: {y: 720, width: 1040, height: 216, colours: ['#0a6a3a', '#03301e']},
  mega: {y: 720, width: 1100, height: 216, colours: ['#8a0c6a', '#3a0440'], lamps: 26},
  epic: {y: 720, width: 1170, height: 216, colours: ['#7a140c', '#2a0408'], lamps: 28},
  ultra: {
    y: 717,
    width: 1260,
    height: 222,
    colours: ['#3a1cb0', '#12064a'],
    lamps: 30,
    stones: [gems.kRuby, gems.kEmerald, gems.kSapphire, gems.kTopaz]
  },
};

const sum = (name) => ({
  title: title(kTitles[name]),
  plate: plate(kPlates[name]),
  ...(kPlates[name].lamps &&
      {light: light(kPlates[name], 0), 'other-light': light(kPlates[name], 1)}),
});

export const layers = {
  big: {
    sky: brightSky(['#d8faff', '#6cd0ff', '#1c84ec', '#0c48b8', '#08287a'], 560),
    ...sum('big'),
  },
  huge: {
    sky: brightSky(['#f4ffc0', '#8ae84a', '#1ca04a', '#065c3c', '#022c24'], 330),
    lights: blurredLights(['#f4ffb0', '#8aff9a', '#ffe27a'], 46, 4),
    'left-beams': beams('#f8ffc0', [[200, 0.5, 150], [640, 0.2, 120]]),
    'right-beams': beams('#f8ffc0', [[1760, -0.2, 120], [2200, -0.5, 150]]),
    hoard: hoard([[300, 480, 130]], 80),
    ...sum('huge'),
  },
  mega: {
    sky: brightSky(['#fff0fa', '#ff8ad0', '#f02c9a', '#a00c7a', '#4a0450'], 340),
    hoard: hoard([[250, 560, 260], [470, 480, 130]], 84),
    ...sum('mega'),
  },
  epic: {
    flames,
    hoard: hoard([[180, 620, 370], [430, 560, 230], [700, 480, 110], [1000, 560, 80]], 88),
    ...sum('epic'),
  },
  ultra: {
    space,
    'left-planet': planet(
        640, 270, 112, ['#ff9ae0', '#d048c0', '#ffc8ec'], ['#ffe27a', '#ffb83a', '#fff4b0'], -0.3),
    'right-planet': planet(
        1800, 250, 84, ['#8af4e4', '#2cb0d0', '#c8fff4'], ['#ffb0e8', '#e070d0', '#ffe0f8'], 0.35),
    exhaust: exhaust(500, 740),
    hoard: hoard([[140, 680, 430], [400, 620, 290], [690, 540, 150], [1000, 600, 100]], 92),
    ...sum('ultra'),
  },
};
