// Moon Castle: snow and silver in a clear night.
import {valley} from './valley.js';

export const layers = {
  base: valley
};
