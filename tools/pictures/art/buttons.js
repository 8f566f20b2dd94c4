import {circle, group, path, roundRect, verticalGradient} from '../svg.js';

import {castShadow, shadeInside} from './style.js';

// From the upper edge down: face, light rim, and the darker lower edge that a button stands on.
const kColours = {
  green: {face: ['#8df06a', '#5fd83f', '#38b827', '#259a1c'], rim: '#bdfb9c', edge: '#0f6a14'},
  gold: {face: ['#ffe069', '#ffc03a', '#ffa021', '#e8840f'], rim: '#fff0a0', edge: '#a04a06'},
  blue: {face: ['#74cbfb', '#459ff5', '#2c80ea', '#1a60cc'], rim: '#a9e6ff', edge: '#123e9c'},
  pink: {face: ['#ff8ccb', '#f4549f', '#dd3588', '#b8226c'], rim: '#ffb9df', edge: '#86164e'},
  black: {face: ['#6f5ca6', '#463574', '#2c2052', '#1d133c'], rim: '#a894e0', edge: '#0d0620'},
  grey: {face: ['#a9a2c4', '#8880a8', '#6d658e', '#575077'], rim: '#c9c3de', edge: '#393254'},
};

/** `face(inset, style)` draws the upper face; below it stands the darker edge, `depth` high. */
function raised({width, height, depth, colours, face, gloss}) {
  const faceHeight = height - depth;
  return [
    castShadow(
        group({transform: `translate(0 ${depth + 7})`, fillOpacity: 0.62}, face(1, {})), width,
        height, 6),
    group({transform: `translate(0 ${depth})`}, face(0, {fill: colours.edge})),
    verticalGradient('face', 0, faceHeight, colours.face),
    face(0, {fill: 'url(#face)'}),
    shadeInside(
        (style) => face(0, style), width, height,
        {colour: colours.edge, opacity: 0.5, size: 4.5, softness: 5}),
    verticalGradient(
        'rim', 0, faceHeight, [0.25, 0.55, 1].map((opacity) => [colours.rim, opacity])),
    face(2, {fill: 'none', stroke: 'url(#rim)', strokeWidth: 4}),
    verticalGradient('gloss', 0, faceHeight * 0.5, [['#fff', 0.62], ['#fff', 0.16]]),
    gloss,
  ].join('');
}

/** Stretches to both sides. Below its own height the border shrinks: use a smaller one there. */
export function button(colour, height = 116, width = 160) {
  const depth = Math.round(height * 0.08);
  const radius = Math.round(height * 0.24);
  const faceHeight = height - depth;
  const inset = Math.round(height * 0.1);
  const glossHeight = Math.round(faceHeight * 0.38);
  const side = inset + radius + 6;
  return {
    width,
    height,
    margins: [20, 28, 20, 12],
    border: [side, radius + depth + 2, side, inset + glossHeight + 2],
    body: raised({
      width,
      height,
      depth,
      colours: kColours[colour],
      face: (by, style) =>
          roundRect(by, by, width - 2 * by, faceHeight - 2 * by, radius - by, style),
      gloss: roundRect(
          inset, inset - 2, width - 2 * inset, glossHeight, Math.min(radius - 4, glossHeight / 2),
          {fill: 'url(#gloss)'}),
    }),
  };
}

export function roundButton(colour, size = 96) {
  const depth = 8;
  const radius = size / 2;
  const gloss = radius * 0.76;
  return {
    width: size,
    height: size + depth,
    margins: [20, 28, 20, 12],
    body: raised({
      width: size,
      height: size + depth,
      depth,
      colours: kColours[colour],
      face: (by, style) => circle(radius, radius, radius - by, style),
      gloss: path(
          `M${radius - gloss} ${radius * 0.92}a${gloss} ${gloss * 0.98} 0 0 1 ${2 * gloss} 0` +
              `q${- gloss} ${gloss * 0.3} ${- 2 * gloss} 0z`,
          {fill: 'url(#gloss)'}),
    }),
  };
}

/** The red disc that counts news on an icon. */
export function badge(size = 48) {
  const radius = size / 2;
  return {
    width: size,
    height: size,
    margins: [10, 12, 10, 6],
    border: [radius - 1, 0, radius - 1, 0],
    body: [
      castShadow(circle(radius, radius + 3, radius, {fillOpacity: 0.55}), size, size, 3),
      verticalGradient('face', 0, size, ['#ff6a80', '#f0304e', '#c8163a']),
      circle(radius, radius, radius, {fill: '#fff'}),
      circle(radius, radius, radius - 3.5, {fill: 'url(#face)'}),
    ].join(''),
  };
}
