// The frame around every game: buttons, panels, bars, switches. One light from above.
import { blur, circle, clip, group, path, radialGradient, roundRect, verticalGradient } from '../svg.js';

// From the upper edge down: face, light rim, and the darker lower edge that a button stands on.
const kButtonColours = {
  green: { face: ['#8df06a', '#5fd83f', '#38b827', '#259a1c'], rim: '#bdfb9c', edge: '#0f6a14' },
  gold: { face: ['#ffe069', '#ffc03a', '#ffa021', '#e8840f'], rim: '#fff0a0', edge: '#a04a06' },
  blue: { face: ['#74cbfb', '#459ff5', '#2c80ea', '#1a60cc'], rim: '#a9e6ff', edge: '#123e9c' },
  pink: { face: ['#ff8ccb', '#f4549f', '#dd3588', '#b8226c'], rim: '#ffb9df', edge: '#86164e' },
  grey: { face: ['#a9a2c4', '#8880a8', '#6d658e', '#575077'], rim: '#c9c3de', edge: '#393254' },
};
const kGold = { light: '#fff0a0', main: '#ffcf4d', low: '#f09a22', rim: '#7a3d10' };
const kShadow = '#0c0222';

function softShadow(id, shape, deviation, area) {
  return blur(id, deviation, area) + group({ filter: `url(#${id})` }, shape);
}

/** A shape standing on its own darker lower edge: `face(inset, style)` draws it at y = 0. */
function raised({ width, height, depth, face, colours, gloss }) {
  const faceHeight = height - depth;
  return [
    verticalGradient('face', 0, faceHeight, colours.face),
    verticalGradient('rim', 0, faceHeight, [[colours.rim, 0.25], [colours.rim, 0.55],
      [colours.rim, 1]]),
    verticalGradient('gloss', 0, faceHeight * 0.5, [['#fff', 0.62], ['#fff', 0.16]]),
    clip('inside', face(0, {})),
    softShadow('shadow', group({ transform: `translate(0 ${depth + 7})` },
      face(1, { fill: kShadow, fillOpacity: 0.62 })), 6, [-30, -30, width + 60, height + 70]),
    group({ transform: `translate(0 ${depth})` }, face(0, { fill: colours.edge })),
    face(0, { fill: 'url(#face)' }),
    blur('soft', 5, [-20, -20, width + 40, height + 40]),
    group({ clipPath: 'url(#inside)' },
      group({ filter: 'url(#soft)' },
        face(0, { fill: 'none', stroke: colours.edge, strokeWidth: 9, strokeOpacity: 0.5 }))),
    face(2, { fill: 'none', stroke: 'url(#rim)', strokeWidth: 4 }),
    gloss,
  ].join('');
}

export function button(colour, height = 116, width = 160) {
  const depth = height > 90 ? 9 : 7;
  const radius = Math.round(height * 0.24);
  const faceHeight = height - depth;
  const inset = Math.round(height * 0.1);
  const glossHeight = Math.round(faceHeight * 0.38);
  const side = inset + radius + 6;
  return {
    width, height, margins: [20, 28, 20, 12],
    border: [side, radius + depth + 2, side, inset + glossHeight + 2],
    body: raised({
      width, height, depth, colours: kButtonColours[colour],
      face: (by, style) =>
        roundRect(by, by, width - 2 * by, faceHeight - 2 * by, radius - by, style),
      gloss: roundRect(inset, inset - 2, width - 2 * inset, glossHeight,
        Math.min(radius - 4, glossHeight / 2), { fill: 'url(#gloss)' }),
    }),
  };
}

export function roundButton(colour, size = 96) {
  const depth = 8;
  const radius = size / 2;
  const gloss = radius * 0.76;
  return {
    width: size, height: size + depth, margins: [20, 28, 20, 12],
    body: raised({
      width: size, height: size + depth, depth, colours: kButtonColours[colour],
      face: (by, style) => circle(radius, radius, radius - by, style),
      gloss: path(`M${radius - gloss} ${radius * 0.92}a${gloss} ${gloss * 0.98} 0 0 1 ${2 * gloss} 0` +
        `q${-gloss} ${gloss * 0.3} ${-2 * gloss} 0z`, { fill: 'url(#gloss)' }),
    }),
  };
}

function goldFrame(x, y, width, height, radius, thickness) {
  const middle = thickness / 2;
  return [
    verticalGradient('gold', y, y + height,
      [kGold.light, [kGold.main, 1, 0.12], [kGold.main, 1, 0.75], [kGold.low, 1]]),
    roundRect(x, y, width, height, radius,
      { fill: 'none', stroke: kGold.rim, strokeWidth: thickness + 8 }),
    roundRect(x, y, width, height, radius,
      { fill: 'none', stroke: 'url(#gold)', strokeWidth: thickness }),
    roundRect(x - middle + 1.5, y - middle + 1.5, width + thickness - 3, height + thickness - 3,
      radius + middle - 1.5, { fill: 'none', stroke: '#fff6c8', strokeWidth: 1.5, strokeOpacity: 0.7 }),
  ].join('');
}

/** A violet panel in a gold frame. */
export function panel(width = 256, height = 288, thickness = 9) {
  const radius = 44;
  const edge = thickness / 2 + 4;
  const shape = (style) =>
    roundRect(edge, edge, width - 2 * edge, height - 2 * edge, radius - edge, style);
  return {
    width, height, margins: [36, 48, 36, 20], border: [64, 64, 64, 64],
    body: [
      softShadow('shadow', roundRect(4, 16, width - 8, height - 8, radius,
        { fill: kShadow, fillOpacity: 0.7 }), 11, [-50, -50, width + 100, height + 110]),
      verticalGradient('fill', 56, height - 56, ['#3f1d88', '#2d1465', '#231050']),
      clip('inside', shape({})),
      shape({ fill: 'url(#fill)' }),
      blur('soft', 10, [-20, -20, width + 40, height + 40]),
      group({ clipPath: 'url(#inside)' }, group({ filter: 'url(#soft)' },
        shape({ fill: 'none', stroke: '#12052e', strokeWidth: 16, strokeOpacity: 0.75 }))),
      roundRect(edge + 6, edge + 6, width - 2 * edge - 12, height - 2 * edge - 12,
        radius - edge - 6, { fill: 'none', stroke: '#8a62e8', strokeWidth: 2, strokeOpacity: 0.45 }),
      goldFrame(edge, edge, width - 2 * edge, height - 2 * edge, radius - edge, thickness),
    ].join(''),
  };
}

/** A dark field with a coloured outline, for rows, balances and numbers. */
export function field(radius = 22, outline = '#6b3bd1', size = 96) {
  const shape = (style) => roundRect(2, 2, size - 4, size - 4, radius - 2, style);
  return {
    width: size, height: size, margins: [0, 0, 0, 0],
    border: [radius + 4, radius + 4, radius + 4, radius + 4].map((side) => Math.min(side, size / 2 - 1)),
    body: [
      clip('inside', shape({})),
      shape({ fill: '#170836' }),
      blur('soft', 5, [-20, -20, size + 40, size + 40]),
      group({ clipPath: 'url(#inside)' }, group({ filter: 'url(#soft)' },
        roundRect(0, 2, size, size + 20, radius,
          { fill: 'none', stroke: '#070114', strokeWidth: 14, strokeOpacity: 0.8 }))),
      shape({ fill: 'none', stroke: outline, strokeWidth: 4 }),
    ].join(''),
  };
}

export function knob(size = 68) {
  const radius = size / 2;
  return {
    width: size, height: size, margins: [12, 16, 12, 8],
    body: [
      softShadow('shadow', circle(radius, radius + 4, radius, { fill: kShadow, fillOpacity: 0.6 }), 4,
        [-20, -20, size + 40, size + 50]),
      radialGradient('ball', radius * 0.8, radius * 0.6, radius * 1.5,
        ['#ffffff', ['#f1edff', 1, 0.45], ['#c3b6e6', 1]]),
      circle(radius, radius, radius, { fill: 'url(#ball)' }),
    ].join(''),
  };
}
