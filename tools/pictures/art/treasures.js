// Coins, stars, gems and signs: what this game has of its own among the symbols.
import { circle, clip, group, path, radialGradient, roundRect, verticalGradient } from '../svg.js';
import { outline } from '../letters.js';
import { castShadow, shadeInside } from './style.js';

const kSize = 256;
const square = (size = kSize) => {
  const reach = Math.round(size * 0.08);
  return { width: size, height: size, margins: [reach, reach, reach, reach] };
};

/** Points of a star or, with `inner` 1, of a polygon with twice as many corners. */
function starPoints(x, y, radius, inner, count = 5, turn = -Math.PI / 2) {
  return Array.from({ length: count * 2 }, (_, i) => {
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
  const face = (shift, ...shapes) => group({ transform:
    `translate(${middle + shift * side} ${middle}) scale(${across} 1)` }, ...shapes);
  const star = polygon(starPoints(0, size * 0.012, radius * 0.52, 0.5));
  return {
    ...square(size),
    body: [
      castShadow(face(0, circle(0, size * 0.03, radius, { fillOpacity: 0.5 })), size, size, size * 0.018),
      verticalGradient('edge', middle - radius, middle + radius, ['#ffc73c', '#c9700c', '#8a3f06']),
      verticalGradient('rim', -radius, radius, ['#fff3a8', ['#ffcb38', 1, 0.4], '#f09416']),
      verticalGradient('field', -radius, radius, ['#f0981a', ['#ffb92e', 1, 0.55], '#ffd95e']),
      verticalGradient('star', -radius * 0.6, radius * 0.6, ['#fffbd0', '#ffd84a', '#ffb020']),
      ...Array.from({ length: 9 }, (_, i) =>
        face(-thickness / 2 + thickness * i / 8, circle(0, 0, radius, { fill: 'url(#edge)' }))),
      face(thickness / 2,
        circle(0, 0, radius, { fill: 'url(#rim)' }),
        circle(0, 0, radius * 0.8, { fill: '#b5610a' }),
        circle(0, size * 0.009, radius * 0.785, { fill: 'url(#field)' }),
        path(star, { fill: '#b5610a', stroke: '#b5610a', strokeWidth: size * 0.05,
          strokeLinejoin: 'round', transform: `translate(0 ${size * 0.016})` }),
        path(star, { fill: 'url(#star)', stroke: 'url(#star)', strokeWidth: size * 0.04,
          strokeLinejoin: 'round' }),
        path(`M${-radius * 0.86} ${-radius * 0.1}A${radius * 0.9} ${radius * 0.9} 0 0 1 ${radius * 0.2}` +
          ` ${-radius * 0.86}`, { fill: 'none', stroke: '#fff', strokeOpacity: 0.85,
          strokeWidth: size * 0.022, strokeLinecap: 'round' })),
    ].join(''),
  };
}

/** A thick golden star. */
export function goldStar(size = kSize) {
  const middle = size / 2;
  const shape = (radius, shift = 0) => polygon(starPoints(middle, middle * 1.05 + shift, radius, 0.53));
  const round = (colour, width) => ({ fill: colour, stroke: colour, strokeWidth: width, strokeLinejoin: 'round' });
  const points = starPoints(middle, middle * 1.05, size * 0.36, 0.53);
  // Each ray has a bright and a dark side, as if folded.
  const facets = points.map((point, i) => {
    const next = points[(i + 1) % points.length];
    const bright = i % 2 ? 0.3 : 0;
    return path(polygon([point, next, [middle, middle * 1.05]]),
      { fill: bright ? '#fffbd8' : '#e06c00', fillOpacity: bright ? 0.42 : 0.16 });
  });
  return {
    ...square(size),
    body: [
      castShadow(path(shape(size * 0.37, size * 0.035), { ...round('#000', size * 0.14), fillOpacity: 0.5,
        strokeOpacity: 0.5 }), size, size, size * 0.018),
      verticalGradient('low', 0, size, ['#d97a0a', '#a24a04']),
      verticalGradient('main', size * 0.1, size * 0.9, ['#fff08a', ['#ffd02e', 1, 0.45], '#ff9d12']),
      path(shape(size * 0.37, size * 0.022), round('url(#low)', size * 0.145)),
      path(shape(size * 0.37), round('url(#main)', size * 0.13)),
      ...facets,
      path(shape(size * 0.37), { fill: 'none', stroke: '#fffbe0', strokeOpacity: 0.5, strokeWidth: size * 0.014,
        strokeLinejoin: 'round' }),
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
};
const kGemCuts = {
  round: { corners: 8, width: 1, height: 1 },
  square: { corners: 4, width: 1.1, height: 1.1, cut: 0.3 },
  tall: { corners: 4, width: 0.92, height: 1.22, cut: 0.3 },
  hexagon: { corners: 6, width: 1, height: 1 },
  drop: { corners: 3, width: 1.16, height: 1.16, cut: 0.22 },
};

const mixColours = (from, to, part) => '#' + [1, 3, 5].map((at) => {
  const [a, b] = [from, to].map((colour) => parseInt(colour.slice(at, at + 2), 16));
  return Math.round(a + (b - a) * part).toString(16).padStart(2, '0');
}).join('');

/** A cut stone seen from above: a flat table, and facets that catch the light from above. */
export function gem(colour, cut = 'round', size = kSize) {
  const { corners, width, height, cut: bevel } = kGemCuts[cut];
  const [light, bright, main, dark] = kGemColours[colour];
  const middle = size / 2, radius = size * 0.43;
  const turn = corners === 3 ? Math.PI / 2 : corners === 4 ? Math.PI / 4 : Math.PI / corners;
  let corner = Array.from({ length: corners }, (_, i) => {
    const angle = turn + 2 * Math.PI * i / corners;
    return [Math.cos(angle) * width, Math.sin(angle) * height];
  });
  if (bevel) {  // cuts off the corners
    corner = corner.flatMap(([x, y], i) => [-1, 1].map((step) => {
      const [toX, toY] = corner[(i + step + corners) % corners];
      return [x + (toX - x) * bevel, y + (toY - y) * bevel];
    }));
  }
  const ring = (scale) => corner.map(([x, y]) => [middle + x * radius * scale, middle + y * radius * scale]);
  const [outer, girdle, table] = [ring(1), ring(0.8), ring(0.52)];
  const brightness = (a, b) => {
    const angle = Math.atan2((a[1] + b[1]) / 2 - middle, (a[0] + b[0]) / 2 - middle);
    return (1 - Math.sin(angle) * 0.85 - Math.cos(angle) * 0.4) / 2;  // light from the upper left
  };
  const shade = (value) => value > 0.5 ? mixColours(bright, light, Math.min(1, (value - 0.5) * 1.9))
    : mixColours(dark, bright, Math.max(0, value * 2));
  const band = (from, to, turned) => from.flatMap((point, i) => {
    const next = (i + 1) % from.length;
    const value = brightness(point, from[next]);
    const sparkle = (i % 2 ? 0.08 : -0.06) + (turned ? 0.04 : 0);
    const fill = shade(Math.min(1, Math.max(0, (turned ? 1 - value : value) * 0.9 + sparkle)));
    return path(polygon([point, from[next], to[next], to[i]]), { fill, stroke: fill, strokeWidth: 0.6 });
  });
  return {
    ...square(size),
    body: [
      castShadow(path(polygon(ring(1.02).map(([x, y]) => [x, y + size * 0.035])), { fillOpacity: 0.55 }),
        size, size, size * 0.018),
      path(polygon(ring(1.03)), { fill: dark, stroke: dark, strokeWidth: size * 0.02, strokeLinejoin: 'round' }),
      ...band(outer, girdle, false), ...band(girdle, table, true),
      verticalGradient('table', middle - radius * 0.5, middle + radius * 0.5, [light, [bright, 1, 0.45], main]),
      path(polygon(table), { fill: 'url(#table)' }),
      clip('inside', path(polygon(table), {})),
      group({ clipPath: 'url(#inside)' }, path(`M0 ${middle * 0.9}L${size} ${middle * 0.45}V0H0z`,
        { fill: '#fff', fillOpacity: 0.35 })),
      path(polygon(table), { fill: 'none', stroke: '#fff', strokeOpacity: 0.55, strokeWidth: size * 0.008 }),
      path(polygon(outer), { fill: 'none', stroke: '#fff', strokeOpacity: 0.35, strokeWidth: size * 0.01 }),
      radialGradient('flash', size * 0.34, size * 0.3, size * 0.15, [['#fff', 0.95], ['#fff', 0.3], ['#fff', 0]]),
      circle(size * 0.34, size * 0.3, size * 0.15, { fill: 'url(#flash)' }),
    ].join(''),
  };
}

// Face from top to bottom, lit upper edge, dark lower edge.
const kLetterColours = {
  red: ['#ff8d7a', '#f5304a', '#b80d3c', '#5c0424'],
  gold: ['#fff6b0', '#ffcb30', '#f58a10', '#7c3604'],
  blue: ['#a6e4ff', '#3b96f8', '#1a52cc', '#0a2470'],
  green: ['#d0ff9e', '#56d13c', '#128a34', '#064a20'],
  violet: ['#ecc0ff', '#a950f5', '#6420c4', '#300a6c'],
  pink: ['#ffd0ec', '#ff62ae', '#cc2080', '#66083e'],
  white: ['#ffffff', '#f4efff', '#cfc2ee', '#6b4fa6'],
};

/** Thick shining letters: the low symbols of a slot, sevens, and words on larger signs. */
export function letters(text, colour, size = 230, { x = kSize / 2, y = 208, spacing = 0 } = {}) {
  const [light, main, low, edge] = kLetterColours[colour];
  const { d } = outline(text, x, y, size, spacing);
  const rim = size * 0.05, depth = size * 0.045;
  const top = y - size * 0.71, middle = y - size * 0.36;
  const thick = (style) => path(d, { strokeLinejoin: 'round', strokeWidth: 2 * rim, ...style });
  return [
    castShadow(thick({ stroke: '#0c0222', strokeOpacity: 0.5, fillOpacity: 0.5,
      transform: `translate(0 ${depth * 1.9})` }), kSize, kSize, size * 0.02),
    thick({ fill: edge, stroke: edge, transform: `translate(0 ${depth})` }),
    thick({ fill: edge, stroke: edge }),
    verticalGradient('letters', top, y, [light, [main, 1, 0.42], low]),
    path(d, { fill: 'url(#letters)', stroke: 'url(#letters)', strokeWidth: rim * 0.7, strokeLinejoin: 'round' }),
    clip('letters-inside', path(d, {})),
    verticalGradient('letters-gloss', top, middle, [['#fff', 0.75], ['#fff', 0.12]]),
    group({ clipPath: 'url(#letters-inside)' },
      path(`M-200 ${top - 20}H${kSize + 900}V${middle}Q${x} ${middle + size * 0.12} -200 ${middle}z`,
        { fill: 'url(#letters-gloss)' })),
  ].join('');
}

/** A card value, a seven or another short text as a symbol. */
export function letterSymbol(text, colour) {
  const [size, y] = { 1: [250, 214], 2: [196, 196], 3: [122, 170] }[String(text).length];
  return { ...square(), body: letters(String(text), colour, size, { y, spacing: 2 }) };
}

/** A ribbon with a word, to lie over the lower part of a symbol. */
export function ribbon(text, colour = 'red') {
  const [light, main, low, edge] = kLetterColours[colour];
  const top = 176, height = 58;
  const { d } = outline(text, kSize / 2, top + 44, 46, 1.5);
  const band = (style) => roundRect(14, top, kSize - 28, height, 12, style);
  return [
    castShadow(group({ transform: 'translate(0 7)', fillOpacity: 0.6 }, band({})), kSize, kSize, 5),
    path(`M2 ${top + 14}H40V${top + height + 12}H2L14 ${top + height / 2 + 13}z` +
      `M${kSize - 2} ${top + 14}H${kSize - 40}V${top + height + 12}H${kSize - 2}L${kSize - 14}` +
      ` ${top + height / 2 + 13}z`, { fill: edge }),
    verticalGradient('ribbon', top, top + height, [light, [main, 1, 0.3], low]),
    band({ fill: 'url(#ribbon)' }),
    shadeInside(band, kSize, kSize, { colour: edge, opacity: 0.5, size: 3, id: 'ribbon-edge' }),
    roundRect(17, top + 3, kSize - 34, height - 6, 10, { fill: 'none', stroke: '#fff', strokeOpacity: 0.55, strokeWidth: 2 }),
    path(d, { fill: edge, stroke: edge, strokeWidth: 7, strokeLinejoin: 'round', transform: 'translate(0 2)' }),
    path(d, { fill: '#fff' }),
  ].join('');
}
