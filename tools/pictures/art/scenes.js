// Pictures of slots in the lobby that have no painting yet.
import {placedIcon} from '../icons.js';
import {clip, path, radialGradient, roundRect, verticalGradient} from '../svg.js';

import {shadeInside} from './style.js';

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

/** A gull from afar; its wings go from -1, down, to 1, up. */
export function gull(wings) {
  const width = 96, height = 72, middle = 40, tip = middle - 24 * wings, bend = middle - 12 - 8 * wings;
  const side = (sign) => {
    const x = (far) => 48 + sign * far;
    return path(
        `M48 ${middle - 4} Q${x(18)} ${bend} ${x(44)} ${tip} Q${x(20)} ${bend + 12} 48 ${middle + 5}Z`,
        {fill: sign < 0 ? '#ffffff' : '#e4ecf6'});
  };
  return {
    width,
    height,
    margins: [0, 0, 0, 0],
    whole: true,
    body: side(-1) + side(1) +
        path(`M36 ${middle + 1} Q48 ${middle - 9} 64 ${middle} Q50 ${middle + 9} 36 ${middle + 1}Z`,
             {fill: '#ffffff'}),
  };
}
