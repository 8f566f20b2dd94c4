// What comes and goes on the reels of Dragon River.
import {ball} from './multipliers.js';
import {wave} from './wave.js';

export const effects = {
  // Balls of the ladder; the game writes on them.
  'ball-used': {paint: () => ball('used')},
  'ball-now': {paint: () => ball('now')},
  'ball-next': {paint: () => ball('next')},
  'ball-last': {paint: () => ball('last')},
  wave: {paint: wave},
};
