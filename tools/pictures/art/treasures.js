// Coins and stars.
import {circle, clip, group, path, radialGradient, verticalGradient} from '../svg.js';

import {castShadow, kSymbolSize, square} from './style.js';

/** Points of a star or, with `inner` 1, of a polygon with twice as many corners. */
function starPoints(x, y, radius, inner, count = 5, turn = -Math.PI / 2) {
  return Array.from({length: count * 2}, (_, i) => {
    const r = i % 2 ? radius * inner : radius;
    const angle = turn + Math.PI * i / count;
    return [x + r * Math.cos(angle), y + r * Math.sin(angle)];
  });
}

const polygon = (points) =>
    `M${points.map(([x, y]) => `${x.toFixed(2)} ${y.toFixed(2)}`).join('L')}z`;

/** A gold coin with a star. `turn` from 0 to 1 is half a turn around its upright axis. */
export function coin(turn = 0, size = 160) {
  const middle = size / 2, radius = size * 0.46;
  const angle = turn * Math.PI;
  const across = Math.max(0.04, Math.abs(Math.cos(angle)));
  const thickness = size * 0.085 * Math.sin(angle);
  const side = Math.cos(angle) >= 0 ? 1 : -1;
  const face = (shift, ...shapes) => group(
      {transform: `translate(${middle + shift * side} ${middle}) scale(${across} 1)`}, ...shapes);
  const star = polygon(starPoints(0, size * 0.012, radius * 0.52, 0.5));
  return {
    ...square(size),
    body: [
      castShadow(
          face(0, circle(0, size * 0.03, radius, {fillOpacity: 0.5})), size, size, size * 0.018),
      verticalGradient('edge', middle - radius, middle + radius, ['#ffc73c', '#c9700c', '#8a3f06']),
      verticalGradient('rim', -radius, radius, ['#fff3a8', ['#ffcb38', 1, 0.4], '#f09416']),
      verticalGradient('field', -radius, radius, ['#f0981a', ['#ffb92e', 1, 0.55], '#ffd95e']),
      verticalGradient('star', -radius * 0.6, radius * 0.6, ['#fffbd0', '#ffd84a', '#ffb020']),
      ...Array.from(
          {length: 9},
          (_, i) =>
              face(-thickness / 2 + thickness * i / 8, circle(0, 0, radius, {fill: 'url(#edge)'}))),
      face(
          thickness / 2, circle(0, 0, radius, {fill: 'url(#rim)'}),
          circle(0, 0, radius * 0.8, {fill: '#b5610a'}),
          circle(0, size * 0.009, radius * 0.785, {fill: 'url(#field)'}), path(star, {
            fill: '#b5610a',
            stroke: '#b5610a',
            strokeWidth: size * 0.05,
            strokeLinejoin: 'round',
            transform: `translate(0 ${size * 0.016})`
          }),
          path(star, {
            fill: 'url(#star)',
            stroke: 'url(#star)',
            strokeWidth: size * 0.04,
            strokeLinejoin: 'round'
          }),
          path(
              `M${- radius * 0.86} ${- radius * 0.1}A${radius * 0.9} ${radius * 0.9} 0 0 1 ${
                  radius * 0.2}` +
                  ` ${- radius * 0.86}`,
              {
                fill: 'none',
                stroke: '#fff',
                strokeOpacity: 0.85,
                strokeWidth: size * 0.022,
                strokeLinecap: 'round'
              })),
    ].join(''),
  };
}

/** A thick golden star. */
export function goldStar(size = kSymbolSize) {
  const middle = size / 2;
  const shape = (radius, shift = 0) =>
      polygon(starPoints(middle, middle * 1.05 + shift, radius, 0.53));
  const round = (colour, width) =>
      ({fill: colour, stroke: colour, strokeWidth: width, strokeLinejoin: 'round'});
  const points = starPoints(middle, middle * 1.05, size * 0.36, 0.53);
  // Each ray has a bright and a dark side, as if folded.
  const facets = points.map((point, i) => {
    const next = points[(i + 1) % points.length];
    const bright = i % 2 ? 0.3 : 0;
    return path(
        polygon([point, next, [middle, middle * 1.05]]),
        {fill: bright ? '#fffbd8' : '#e06c00', fillOpacity: bright ? 0.42 : 0.16});
  });
  return {
    ...square(size),
    body: [
      castShadow(
          path(
              shape(size * 0.37, size * 0.035),
              {...round('#000', size * 0.14), fillOpacity: 0.5, strokeOpacity: 0.5}),
          size, size, size * 0.018),
      verticalGradient('low', 0, size, ['#d97a0a', '#a24a04']),
      verticalGradient(
          'main', size * 0.1, size * 0.9, ['#fff08a', ['#ffd02e', 1, 0.45], '#ff9d12']),
      path(shape(size * 0.37, size * 0.022), round('url(#low)', size * 0.145)),
      path(shape(size * 0.37), round('url(#main)', size * 0.13)),
      ...facets,
      path(shape(size * 0.37), {
        fill: 'none',
        stroke: '#fffbe0',
        strokeOpacity: 0.5,
        strokeWidth: size * 0.014,
        strokeLinejoin: 'round'
      }),
    ].join(''),
  };
}
