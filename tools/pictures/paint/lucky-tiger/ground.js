// Lucky Tiger: a festival street by day. In its feature night falls, lanterns glow and fireworks
// rise.
import {byDay, byNight} from './street.js';

export const layers = {
  base: byDay,
  feature: byNight
};
