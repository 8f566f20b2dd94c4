// Light, shadow and particles: soft white or black shapes, tinted and often added at run time.
import {blur, circle, group, path, radialGradient, roundRect, verticalGradient} from '../svg.js';

const kNoMargins = [0, 0, 0, 0];

const radial = (size, stops) => radialGradient('light', size / 2, size / 2, size / 2, stops) +
    circle(size / 2, size / 2, size / 2, {fill: 'url(#light)'});

/** A round light that fades out as real ones do: fast at first, then slowly. */
export function glow(size = 256, colour = '#fff') {
  const steps = Array.from({length: 13}, (_, i) => [colour, (1 - i / 12) ** 2.2, i / 12]);
  return {width: size, height: size, margins: kNoMargins, body: radial(size, steps)};
}

export function dot(size = 64) {
  return {
    width: size,
    height: size,
    margins: kNoMargins,
    body: radial(size, [['#fff', 1], ['#fff', 1, 0.55], ['#fff', 0.4, 0.75], ['#fff', 0]]),
  };
}

/** A star of light with `points` thin rays. */
export function spark(points = 4, size = 128, waist = 0.07) {
  const center = size / 2;
  const corners = Array.from({length: points * 2}, (_, i) => {
    const radius = center * (i % 2 ? waist : 0.97);
    const angle = Math.PI * i / points - Math.PI / 2;
    return [center + radius * Math.cos(angle), center + radius * Math.sin(angle)];
  });
  const shape = corners
                    .map(([x, y], i) => {
                      const [nextX, nextY] = corners[(i + 1) % corners.length];
                      const pull = 0.72;  // bends the sides inwards
                      const controlX = center + ((x + nextX) / 2 - center) * pull;
                      const controlY = center + ((y + nextY) / 2 - center) * pull;
                      return `${i ? '' : `M${x} ${y}`}Q${controlX} ${controlY} ${nextX} ${nextY}`;
                    })
                    .join('');
  return {
    width: size,
    height: size,
    margins: kNoMargins,
    body:
        radialGradient(
            'light', center, center, center * 0.42, [['#fff', 0.9], ['#fff', 0.25], ['#fff', 0]]) +
        circle(center, center, center * 0.42, {fill: 'url(#light)'}) +
        path(`${shape}z`, {fill: '#fff'}),
  };
}

export function splinter() {
  return {
    width: 64,
    height: 64,
    margins: kNoMargins,
    body: path('M6 38L36 4L58 24L30 60z', {fill: '#b8b8b8'}) +
        path('M6 38L36 4L32 34z', {fill: '#fff'}) + path('M36 4L58 24L32 34z', {fill: '#e2e2e2'}),
  };
}

export function star(size = 96) {
  const center = size / 2;
  const points = Array.from({length: 10}, (_, i) => {
    const radius = center * (i % 2 ? 0.42 : 0.84);
    const angle = Math.PI * i / 5 - Math.PI / 2;
    return `${center + radius * Math.cos(angle)} ${center + radius * Math.sin(angle)}`;
  });
  return {
    width: size,
    height: size,
    margins: kNoMargins,
    body: path(
        `M${points.join('L')}z`,
        {fill: '#fff', stroke: '#fff', strokeWidth: size * 0.12, strokeLinejoin: 'round'}),
  };
}

/** A streak that flies to the right, bright at its head. */
export function streak(length = 192, thickness = 24) {
  const middle = thickness / 2;
  return {
    width: length,
    height: thickness,
    margins: kNoMargins,
    body: `<linearGradient id="tail"><stop offset="0" stop-color="#fff" stop-opacity="0"/>` +
        `<stop offset="1" stop-color="#fff"/></linearGradient>` +
        blur('soft', 1.5, [0, 0, length, thickness]) +
        path(`M4 ${middle}L${length - thickness} ${middle * 0.4}a${middle * 0.6} ${
                 middle * 0.6} 0 0 1 0` +
                 ` ${middle * 1.2}z`,
             {fill: 'url(#tail)', filter: 'url(#soft)'}),
  };
}


export function smoke(size = 192) {
  const puffs = [
    [0.5, 0.5, 0.26], [0.36, 0.44, 0.18], [0.62, 0.4, 0.2], [0.42, 0.62, 0.18], [0.62, 0.6, 0.17]
  ];
  return {
    width: size,
    height: size,
    margins: kNoMargins,
    body: blur('soft', size * 0.055, [0, 0, size, size]) +
        group({filter: 'url(#soft)'},
              ...puffs.map(
                  ([x, y, radius]) => circle(
                      x * size, y * size, radius * size, {fill: '#fff', fillOpacity: 0.55}))),
  };
}

/** Falls from a lamp above. */
export function lightCone(width = 256, height = 400) {
  const side = width * 0.3, shape = `M${side} 0H${width - side}L${width - 20} ${height}H20z`;
  return {
    width,
    height,
    margins: kNoMargins,
    body: verticalGradient(
            'light', 0, height, [['#fff', 0], ['#fff', 0.65, 0.2], ['#fff', 0.2, 1]]) +
        blur('soft', 5, [0, 0, width, height]) +
        path(shape, {fill: 'url(#light)', filter: 'url(#soft)'}),
  };
}

/** A soft shadow or glow around a rounded rectangle, to slice; reaches `reach` beyond it. */
export function halo(colour = '#000', reach = 32, radius = 28) {
  const size = 2 * radius + 48;
  const area = [-2 * reach, -2 * reach, size + 4 * reach, size + 4 * reach];
  const side = radius + 16;
  return {
    width: size,
    height: size,
    margins: [reach, reach, reach, reach],
    border: [side, side, side, side],
    body: blur('soft', reach / 2.7, area) +
        roundRect(0, 0, size, size, radius, {fill: colour, filter: 'url(#soft)'}),
  };
}

/** Darkens the corners and edges of the whole screen when stretched over it. */
export function vignette(size = 256) {
  return {
    width: size,
    height: size,
    margins: kNoMargins,
    border: undefined,
    body: radialGradient(
              'dark', size / 2, size / 2, size * 0.72,
              [['#0a0118', 0], ['#0a0118', 0, 0.45], ['#0a0118', 0.3, 0.7], ['#0a0118', 0.85]]) +
        roundRect(0, 0, size, size, 0, {fill: 'url(#dark)'}),
  };
}
