// What comes and goes on the ladder of Moon Castle.
import {kMoons, moonRing, waxingMoon} from './moons.js';

export const effects = {
  'moon-ring': {paint: moonRing},
  ...Object.fromEntries(Array.from(
      {length: kMoons}, (_, index) => [`moon-${index + 1}`, {paint: () => waxingMoon(index)}])),
};
