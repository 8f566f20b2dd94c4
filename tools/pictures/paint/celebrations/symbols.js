// Who celebrates high wins.

import {bag} from './bag.js';
import {lion} from './lion.js';
import {phoenix} from './phoenix.js';
import {rocket} from './rocket.js';
import {trophy} from './trophy.js';

export const symbols = {
  bag,
  trophy,
  lion,
  phoenix,
  rocket
};
