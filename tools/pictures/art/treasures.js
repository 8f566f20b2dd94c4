// Coins, stars and gems.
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

const kGemColours = {
  red: ['#ffb3b8', '#ff3d55', '#d80f3c', '#7c0428'],
  green: ['#c8ffcf', '#35dd6e', '#0da650', '#045a34'],
  blue: ['#c4ecff', '#3aa5ff', '#1668e0', '#0a2f8c'],
  violet: ['#ecc8ff', '#b45cff', '#7c26dc', '#3d0a86'],
  yellow: ['#fffbc8', '#ffd936', '#f5a111', '#a05204'],
  white: ['#ffffff', '#dff3ff', '#9fd0f2', '#4f86c4'],
  opal: ['#ffffff', '#ffe6f8', '#a8d8ff', '#5a3a9c'],
};
// An opal has all colours at once.
const kOpalFacets = ['red', 'yellow', 'green', 'blue', 'violet'];
const kGemCuts = {
  round: {corners: 8, width: 1, height: 1},
  square: {corners: 4, width: 1.1, height: 1.1, cut: 0.3},
  tall: {corners: 4, width: 0.92, height: 1.22, cut: 0.3},
  hexagon: {corners: 6, width: 1, height: 1},
  drop: {corners: 3, width: 1.16, height: 1.16, cut: 0.22},
};

const mixColours = (from, to, part) => '#' +
    [1, 3, 5]
        .map((at) => {
          const [a, b] = [from, to].map((colour) => parseInt(colour.slice(at, at + 2), 16));
          return Math.round(a + (b - a) * part).toString(16).padStart(2, '0');
        })
        .join('');

/** A cut stone seen from above: a flat table, and facets that catch the light from above. */
export function gem(colour, cut = 'round', size = kSymbolSize) {
  const {corners, width, height, cut: bevel} = kGemCuts[cut];
  const [light, bright, main, dark] = kGemColours[colour];
  const middle = size / 2, radius = size * 0.43;
  const turn = corners === 3 ? Math.PI / 2 : corners === 4 ? Math.PI / 4 : Math.PI / corners;
  let corner = Array.from({length: corners}, (_, i) => {
    const angle = turn + 2 * Math.PI * i / corners;
    return [Math.cos(angle) * width, Math.sin(angle) * height];
  });
  if (bevel) {  // cuts off the corners
    corner = corner.flatMap(([x, y], i) => [-1, 1].map((step) => {
      const [toX, toY] = corner[(i + step + corners) % corners];
      return [x + (toX - x) * bevel, y + (toY - y) * bevel];
    }));
  }
  const ring = (scale) =>
      corner.map(([x, y]) => [middle + x * radius * scale, middle + y * radius * scale]);
  const [outer, girdle, table] = [ring(1), ring(0.8), ring(0.52)];
  const brightness = (a, b) => {
    const angle = Math.atan2((a[1] + b[1]) / 2 - middle, (a[0] + b[0]) / 2 - middle);
    return (1 - Math.sin(angle) * 0.85 - Math.cos(angle) * 0.4) / 2;  // light from the upper left
  };
  const facet = (i) =>
      kGemColours[colour === 'opal' ? kOpalFacets[i % kOpalFacets.length] : colour];
  const shade = (value, [light, bright, , dark]) => value > 0.5 ?
      mixColours(bright, light, Math.min(1, (value - 0.5) * 1.9)) :
      mixColours(dark, bright, Math.max(0, value * 2));
  const band = (from, to, turned) => from.flatMap((point, i) => {
    const next = (i + 1) % from.length;
    const value = brightness(point, from[next]);
    const sparkle = (i % 2 ? 0.08 : -0.06) + (turned ? 0.04 : 0);
    const fill =
        shade(Math.min(1, Math.max(0, (turned ? 1 - value : value) * 0.9 + sparkle)), facet(i));
    return path(
        polygon([point, from[next], to[next], to[i]]), {fill, stroke: fill, strokeWidth: 0.6});
  });
  // The light stands in the upper left of the stone, whatever its cut.
  const [lightX, lightY] = ring(0.66).reduce((a, b) => a[0] + a[1] < b[0] + b[1] ? a : b);
  const reach = size * 0.12;
  return {
    ...square(size),
    body: [
      castShadow(
          path(polygon(ring(1.02).map(([x, y]) => [x, y + size * 0.035])), {fillOpacity: 0.55}),
          size, size, size * 0.018),
      path(
          polygon(ring(1.03)),
          {fill: dark, stroke: dark, strokeWidth: size * 0.02, strokeLinejoin: 'round'}),
      ...band(outer, girdle, false),
      ...band(girdle, table, true),
      verticalGradient(
          'table', middle - radius * 0.5, middle + radius * 0.5, [light, [bright, 1, 0.45], main]),
      path(polygon(table), {fill: 'url(#table)'}),
      clip('inside', path(polygon(table), {})),
      group({clipPath: 'url(#inside)'}, path(`M0 ${middle * 0.9}L${size} ${middle * 0.45}V0H0z`, {
              fill: '#fff',
              fillOpacity: 0.35
            })),
      path(
          polygon(table),
          {fill: 'none', stroke: '#fff', strokeOpacity: 0.55, strokeWidth: size * 0.008}),
      path(
          polygon(outer),
          {fill: 'none', stroke: '#fff', strokeOpacity: 0.35, strokeWidth: size * 0.01}),
      radialGradient('flash', lightX, lightY, reach, [['#fff', 0.95], ['#fff', 0.3], ['#fff', 0]]),
      circle(lightX, lightY, reach, {fill: 'url(#flash)'}),
    ].join(''),
  };
}
