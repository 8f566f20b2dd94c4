// Moon Castle: snow and silver in a clear night. In its feature the moon grows and everything
// shines.
import {valley} from './valley.js';

export const layers = {
  base: valley(112, 0),
  feature: valley(170, 1),
};
