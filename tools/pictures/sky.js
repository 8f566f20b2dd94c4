// Paints large soft backgrounds from numbers. Sums in floating point and spreads the rounding
// error, since eight bits show bands where a dark colour changes slowly over a whole screen.
import {emptyPicture} from './pixels.js';

const parseColour = (text) => [1, 3, 5].map((at) => parseInt(text.slice(at, at + 2), 16));
const clamp = (value) => Math.min(1, Math.max(0, value));
// Math.hypot takes ten times as long.
const length = (x, y) => Math.sqrt(x * x + y * y);
const smooth = (value) => {
  const t = clamp(value);
  return t * t * (3 - 2 * t);
};

/** Repeatable random numbers from 0 to 1. */
export function randomFrom(seed) {
  let state = seed * 2654435761 >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = Math.imul(state ^ (state >>> 15), state | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

/** A table of 256 colours between evenly spread ones or [colour, offset]. */
function ramp(colours) {
  const stops = colours.map((entry, i) => {
    const [colour, offset = i / (colours.length - 1)] = [entry].flat();
    return {colour: parseColour(colour), offset};
  });
  const table = Array.from({length: 257}, (_, i) => {
    const at = i / 256;
    const next = Math.max(1, stops.findIndex((stop) => stop.offset >= at));
    const from = stops[next - 1], to = stops[next];
    const t = clamp((at - from.offset) / (to.offset - from.offset));
    return from.colour.map((value, channel) => value + (to.colour[channel] - value) * t);
  });
  return soften(soften(table));
}

/** Averages neighbours: where a gradient bends sharply, the eye sees a line. */
function soften(table, reach = 14) {
  return table.map((colour, at) => colour.map((_, channel) => {
    const near = Math.min(reach, at, table.length - 1 - at);
    let sum = 0;
    for (let i = at - near; i <= at + near; i++) sum += table[i][channel];
    return sum / (2 * near + 1);
  }));
}

function rayTable({count, seed = 7}) {
  const random = randomFrom(seed);
  return Array.from({length: count}, () => 0.55 + 0.45 * random());
}

/**
 * sky: {
 *   colours, top to bottom; or from `center` [x, y] out to `reach` [x, y], in parts of the picture
 *   lights: [{at: [x, y], reach: [x, y], colour, strength}]
 *   rays: {at: [x, y], count, strength, colour}
 * }
 */
export function paintSky(width, height, {colours, center, reach, lights = [], rays}) {
  const picture = emptyPicture(width, height);
  const base = ramp(colours);
  const glows = lights.map((light) => ({...light, colour: parseColour(light.colour)}));
  const table = rays && rayTable(rays);
  const rayColour = rays && parseColour(rays.colour ?? '#ffffff');
  const random = randomFrom(1);
  let to = 0;
  for (let row = 0; row < height; row++) {
    const y = (row + 0.5) / height;
    for (let column = 0; column < width; column++) {
      const x = (column + 0.5) / width;
      const place = center ? length((x - center[0]) / reach[0], (y - center[1]) / reach[1]) : y;
      const step = clamp(place) * 255.999;
      const index = step | 0;
      const mix = step - index;
      let [r, g, b] = base[index];
      const next = base[index + 1];
      r += (next[0] - r) * mix;
      g += (next[1] - g) * mix;
      b += (next[2] - b) * mix;
      for (const {at, reach: size, colour, strength} of glows) {
        const distance = length((x - at[0]) / size[0], (y - at[1]) / size[1]);
        if (distance >= 1) continue;
        const light = strength * (1 - distance) ** 2 * (1 + 2 * distance);
        r += colour[0] * light * (1 - r / 255);
        g += colour[1] * light * (1 - g / 255);
        b += colour[2] * light * (1 - b / 255);
      }
      if (rays) {
        const dx = column - rays.at[0] * width, dy = row - rays.at[1] * height;
        const distance = length(dx, dy);
        const turn = (Math.atan2(dy, dx) / (2 * Math.PI) + 1) % 1 * rays.count;
        const ray = turn | 0;
        // Each ray covers half of its sector; its edges stay about three pixels soft.
        const edge = (0.25 - Math.abs(turn - ray - 0.5)) * distance * 2 * Math.PI / rays.count;
        const light = rays.strength * table[ray] * smooth(0.5 + edge / 3) *
            smooth(distance / (0.25 * height)) * (1 - smooth(distance / (0.62 * width)) * 0.85);
        r += rayColour[0] * light * (1 - r / 255);
        g += rayColour[1] * light * (1 - g / 255);
        b += rayColour[2] * light * (1 - b / 255);
      }
      const noise = random() + random() * 0.5 - 0.25;
      picture.data[to++] = Math.min(255, r + noise);
      picture.data[to++] = Math.min(255, g + noise);
      picture.data[to++] = Math.min(255, b + noise);
      picture.data[to++] = 255;
    }
  }
  return picture;
}
