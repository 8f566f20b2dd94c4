// Pictures put together from several: lobby tiles, the logo.
import {placedIcon} from '../icons.js';
import {outline} from '../letters.js';
import {clip, group, path, radialGradient, roundRect, verticalGradient} from '../svg.js';

import {castShadow, shadeInside} from './style.js';

/** A picture of a slot in the lobby: colours from the middle outwards, and its symbols. */
export function tile({Colours: colours, Items: items, Width: width = 448, Height: height = 512}) {
  const shape = (style) => roundRect(0, 0, width, height, 44, style);
  const middle = [width / 2, height * 0.42];
  const rays = Array.from({length: 12}, (_, i) => {
    const at = (turn) => `${middle[0] + 900 * Math.cos(turn)} ${middle[1] + 900 * Math.sin(turn)}`;
    return `M${middle.join(' ')}L${at(Math.PI * i / 6)}L${at(Math.PI * (i + 0.5) / 6)}z`;
  });
  return {
    width,
    height,
    margins: [0, 0, 0, 0],
    whole: true,
    scale: 2,
    body: [
      clip('tile', shape({})),
      radialGradient('back', ...middle, height * 0.72, colours),
      radialGradient(
          'rays', ...middle, height * 0.6, [['#fff', 0.22], ['#fff', 0.07], ['#fff', 0]]),
      verticalGradient(
          'shade', height * 0.58, height,
          [['#16052e', 0], ['#16052e', 0.72, 0.45], ['#16052e', 0.95]]),
      shape({fill: 'url(#back)'}),
      path(rays.join(''), {fill: 'url(#rays)', clipPath: 'url(#tile)'}),
      ...items.map((item) => placedIcon(...item)),
      shape({fill: 'url(#shade)'}),
      shadeInside(shape, width, height, {colour: '#16052e', opacity: 0.5, size: 10, softness: 12}),
    ].join(''),
  };
}

/** The game's name, as the first thing that people see. */
export function logo() {
  const width = 1280, height = 460;
  const name = outline('VELMORA', width / 2, 254, 270, 14).d;
  const below = outline('SLOTS', width / 2, 404, 116, 26).d;
  const thick = (d, strokeWidth, style) =>
      path(d, {strokeWidth, strokeLinejoin: 'round', ...style});
  const deep = Array.from(
      {length: 8},
      (_, i) => thick(
          name, 22, {fill: '#7c2c06', stroke: '#7c2c06', transform: `translate(0 ${20 - 2 * i})`}));
  return {
    width,
    height,
    margins: [24, 40, 24, 16],
    body: [
      castShadow(
          thick(name, 26, {
            stroke: '#0c0222',
            strokeOpacity: 0.7,
            fillOpacity: 0.7,
            transform: 'translate(0 34)'
          }),
          width, height, 11),
      ...deep,
      verticalGradient('rim', 52, 262, ['#fff7c0', '#ffb52e', '#c85c08']),
      thick(name, 20, {fill: 'url(#rim)', stroke: 'url(#rim)'}),
      thick(name, 9, {fill: '#a24408', stroke: '#a24408'}),
      verticalGradient(
          'gold', 54, 254, ['#fffbd2', ['#ffe05c', 1, 0.36], ['#ff9a1e', 1, 0.66], '#ffe680']),
      path(name, {fill: 'url(#gold)'}),
      clip('letters', path(name, {})),
      verticalGradient('gloss', 54, 152, [['#fff', 0.55], ['#fff', 0.1]]),
      group(
          {clipPath: 'url(#letters)'},
          path(`M0 40H${width}V142Q${width / 2} 186 0 142z`, {fill: 'url(#gloss)'})),
      castShadow(
          thick(below, 10, {
            stroke: '#0c0222',
            strokeOpacity: 0.6,
            fillOpacity: 0.6,
            transform: 'translate(0 12)'
          }),
          width, height, 7),
      thick(below, 12, {fill: '#5b23b4', stroke: '#5b23b4', transform: 'translate(0 7)'}),
      thick(below, 12, {fill: '#6f33cf', stroke: '#6f33cf'}),
      verticalGradient('white', 322, 404, ['#ffffff', ['#ffffff', 1, 0.5], '#dccbff']),
      path(below, {fill: 'url(#white)'}),
    ].join(''),
  };
}
