// Thick shining letters: card values, sevens, and ribbons with a word.
import {outline} from '../letters.js';
import {clip, group, path, roundRect, verticalGradient} from '../svg.js';

import {castShadow, kSymbolSize, shadeInside, square} from './style.js';

const kSize = kSymbolSize;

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

function letters(text, colour, size, y) {
  const x = kSize / 2;
  const [light, main, low, edge] = kLetterColours[colour];
  const {d} = outline(text, x, y, size, 2);
  const rim = size * 0.05, depth = size * 0.045;
  const top = y - size * 0.71, middle = y - size * 0.36;
  const thick = (style) => path(d, {strokeLinejoin: 'round', strokeWidth: 2 * rim, ...style});
  return [
    castShadow(
        thick({
          stroke: '#0c0222',
          strokeOpacity: 0.5,
          fillOpacity: 0.5,
          transform: `translate(0 ${depth * 1.9})`
        }),
        kSize, kSize, size * 0.02),
    thick({fill: edge, stroke: edge, transform: `translate(0 ${depth})`}),
    thick({fill: edge, stroke: edge}),
    verticalGradient('letters', top, y, [light, [main, 1, 0.42], low]),
    path(d, {
      fill: 'url(#letters)',
      stroke: 'url(#letters)',
      strokeWidth: rim * 0.7,
      strokeLinejoin: 'round'
    }),
    clip('letters-inside', path(d, {})),
    verticalGradient('letters-gloss', top, middle, [['#fff', 0.75], ['#fff', 0.12]]),
    group(
        {clipPath: 'url(#letters-inside)'},
        path(
            `M0 ${top - 20}H${kSize}V${middle}Q${x} ${middle + size * 0.12} 0 ${middle}z`,
            {fill: 'url(#letters-gloss)'})),
  ].join('');
}

/** A card value, a seven or another short text as a symbol. */
export function letterSymbol(text, colour) {
  const [size, y] = {1: [232, 202], 2: [196, 196], 3: [122, 170]}[String(text).length];
  return {...square(), body: letters(String(text), colour, size, y)};
}

/** A ribbon with a word, to lie over the lower part of a symbol. */
export function ribbon(text, colour) {
  const [light, main, dark, edge] = kLetterColours[colour];
  const top = 176, height = 58, low = top + height + 12;
  const {d} = outline(text, kSize / 2, top + 44, 46, 1.5);
  const band = (style) => roundRect(14, top, kSize - 28, height, 12, style);
  return [
    castShadow(group({transform: 'translate(0 7)', fillOpacity: 0.6}, band({})), kSize, kSize, 5),
    path(
        `M2 ${top + 14}H40V${low}H2L14 ${top + height / 2 + 13}z` +
            `M254 ${top + 14}H216V${low}H254L242 ${top + height / 2 + 13}z`,
        {fill: edge}),
    verticalGradient('ribbon', top, top + height, [light, [main, 1, 0.3], dark]),
    band({fill: 'url(#ribbon)'}),
    shadeInside(band, kSize, kSize, {colour: edge, opacity: 0.5, size: 3, id: 'ribbon-edge'}),
    roundRect(
        17, top + 3, kSize - 34, height - 6, 10,
        {fill: 'none', stroke: '#fff', strokeOpacity: 0.55, strokeWidth: 2}),
    path(d, {
      fill: edge,
      stroke: edge,
      strokeWidth: 7,
      strokeLinejoin: 'round',
      transform: 'translate(0 2)'
    }),
    path(d, {fill: '#fff'}),
  ].join('');
}
