// Dragon River: morning mist over jade water. In its feature a storm comes up and the dragon
// circles behind the reels.
import {kGround, once, shadowed, sheet} from '../kit.js';
import {behindBoard, behindBoardAdrift} from '../machine.js';

import {grove} from './bamboo.js';
import {dragonBody} from './dragon.js';
import {lotus} from './lotus.js';
import {flowerOnWater, morning, storm} from './river.js';

// The dragon lies behind the reels: tail on the left, neck on the right.
const kDragonWay = [
  [562, 310, 5], [466, 256, 12], [344, 296, 22], [288, 440, 36], [298, 650, 48], [410, 820, 58],
  [660, 886, 62], [1000, 760, 62], [1440, 760, 62], [1720, 850, 62], [1890, 898, 62],
  [2040, 872, 62], [2120, 760, 62], [2102, 650, 62], [2030, 560, 62], [1940, 510, 62]
];

export const dragonAround = once(
    () => sheet(kGround.width, kGround.height, (pen) => {
      const body = dragonBody(kGround.width, kGround.height, kDragonWay);
      shadowed(pen, {colour: '#01141ab3', down: 10, blur: 14}, (pen) => pen.drawImage(body, 0, 0));
    }));

const flower = () => flowerOnWater(lotus(150));

export const layers = {
  base: {
    ...morning,
    'left-flower': {x: 262, y: 822, paint: flower},
    'right-flower': {x: 1990, y: 838, paint: flower},
    grove: {x: 170, paint: grove},
    'behind-board': behindBoard,
    'behind-board-adrift': behindBoardAdrift,
  },
  feature: {...storm, dragon: {paint: dragonAround}},
};
