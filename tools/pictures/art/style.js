// Colours and depth that all frames share. One light from above.
import {blur, clip, group, roundRect, verticalGradient} from '../svg.js';

export const kGold = {
  light: '#fff0a0',
  main: '#ffcf4d',
  low: '#f09a22',
  rim: '#7a3d10'
};
export const kShadow = '#0c0222';
export const kWhite = '#ffffff';

const kSymbolSize = 256;

/** The size and margins of a square picture that casts a shadow. */
export function square(size = kSymbolSize) {
  const reach = Math.round(size * 0.08);
  return {width: size, height: size, margins: [reach, reach, reach, reach]};
}

const around = (width, height, reach) => [-reach, -reach, width + 2 * reach, height + 2 * reach];

/** A soft shadow of `shape`, which is drawn where the shadow falls. */
export function castShadow(shape, width, height, softness) {
  const id = `cast-${Math.round(softness * 10)}`;
  return blur(id, softness, around(width, height, 60)) +
      group({filter: `url(#${id})`, fill: kShadow}, shape);
}

/**
 * Darkens (or lights) the inner edge of what `draw(style)` draws, as far as it lies in `within`.
 */
export function shadeInside(
    draw, width, height,
    {colour, opacity, size, softness = size / 2, within = draw, id = 'inner'}) {
  return clip(`${id}-clip`, within({})) + blur(`${id}-soft`, softness, around(width, height, 40)) +
      group({clipPath: `url(#${id}-clip)`}, group({filter: `url(#${id}-soft)`}, draw({
                                                    fill: 'none',
                                                    stroke: colour,
                                                    strokeWidth: 2 * size,
                                                    strokeOpacity: opacity
                                                  })));
}

/** A line of gold with a dark rim on both sides; the rectangle runs along its middle. */
export function goldLine(x, y, width, height, radius, thickness, rim = 4) {
  const outside = thickness / 2 - 1.2;
  return [
    verticalGradient(
        'gold', y, y + height,
        [kGold.light, [kGold.main, 1, 0.14], [kGold.main, 1, 0.72], kGold.low]),
    roundRect(
        x, y, width, height, radius,
        {fill: 'none', stroke: kGold.rim, strokeWidth: thickness + 2 * rim}),
    roundRect(
        x, y, width, height, radius, {fill: 'none', stroke: 'url(#gold)', strokeWidth: thickness}),
    roundRect(
        x - outside, y - outside, width + 2 * outside, height + 2 * outside, radius + outside,
        {fill: 'none', stroke: '#fff8d0', strokeWidth: 1.4, strokeOpacity: 0.75}),
  ].join('');
}
