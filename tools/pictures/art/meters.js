import {circle, radialGradient, roundRect, verticalGradient} from '../svg.js';

import {castShadow, shadeInside} from './style.js';

const kTracks = {
  on: {fill: ['#52b82f', '#6fdd3e', '#2fae2b'], rim: '#b4f98a', shade: '#1c6a10'},
  off: {fill: ['#5a5280', '#756c9c', '#625a88'], rim: '#a9a2c4', shade: '#2c2450'},
};

/** Its middle is so narrow that a short fill does not squeeze it: that would blur a stripe. */
export function barFill(height = 60) {
  const radius = height / 2, width = height + 10;
  const line = Math.max(2, height * 0.07);
  return {
    width,
    height,
    margins: [0, 0, 0, 0],
    border: [radius + 4, 0, radius + 4, 0],
    body: [
      verticalGradient(
          'fill', 0, height, ['#ffe27a', ['#ffc445', 1, 0.25], ['#ff9a1c', 1, 0.62], '#ffbe46']),
      roundRect(0, 0, width, height, radius, {fill: 'url(#fill)'}),
      shadeInside(
          (style) => roundRect(0, 0, width, height, radius, style), width, height,
          {colour: '#c05a08', opacity: 0.35, size: height * 0.06}),
      verticalGradient('gloss', line, height * 0.42, [['#fffbe6', 0.95], ['#fff', 0.12]]),
      roundRect(
          radius * 0.42, line, width - radius * 0.84, height * 0.34, height * 0.17,
          {fill: 'url(#gloss)'}),
    ].join(''),
  };
}

/** The dark groove of small meters. */
export function groove(height = 34) {
  const radius = height / 2, width = height + 16;
  const shape = (style) => roundRect(0, 0, width, height, radius, style);
  return {
    width,
    height,
    margins: [0, 0, 0, 0],
    border: [radius + 2, 0, radius + 2, 0],
    body: shape({fill: '#0d031f'}) +
        shadeInside(shape, width, height, {colour: '#000000', opacity: 0.7, size: 4, softness: 3}),
  };
}

export function track(state) {
  const width = 150, height = 70, radius = 35;
  const colours = kTracks[state];
  const shape = (style) => roundRect(2, 2, width - 4, height - 4, radius - 2, style);
  return {
    width,
    height,
    margins: [0, 0, 0, 0],
    body: [
      verticalGradient('fill', 0, height, colours.fill),
      shape({fill: 'url(#fill)'}),
      shadeInside(
          shape, width, height, {colour: colours.shade, opacity: 0.8, size: 7, softness: 4}),
      verticalGradient('rim', 0, height, [[colours.rim, 0.55], colours.rim]),
      shape({fill: 'none', stroke: 'url(#rim)', strokeWidth: 4}),
    ].join(''),
  };
}

export function knob(size = 68) {
  const radius = size / 2;
  return {
    width: size,
    height: size,
    margins: [12, 16, 12, 8],
    body: [
      castShadow(circle(radius, radius + 4, radius, {fillOpacity: 0.6}), size, size, 4),
      radialGradient(
          'ball', radius * 0.8, radius * 0.6, radius * 1.5,
          ['#ffffff', ['#f1edff', 1, 0.45], '#c3b6e6']),
      circle(radius, radius, radius, {fill: 'url(#ball)'}),
    ].join(''),
  };
}
