// Small helpers to write SVG. Lengths are final pixels, with the origin at the top left of the
// picture's rectangle and y downwards.

const attributes = (values) =>
    Object.entries(values)
        .filter(([, value]) => value !== undefined)
        .map(([name,
               value]) => ` ${name.replace(/[A-Z]/g, (c) => `-${c.toLowerCase()}`)}="${value}"`)
        .join('');

export function roundRect(x, y, width, height, radius, style) {
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}"` +
      `${attributes(style)}/>`;
}

export function circle(x, y, radius, style) {
  return `<circle cx="${x}" cy="${y}" r="${radius}"${attributes(style)}/>`;
}

export function path(d, style) { return `<path d="${d}"${attributes(style)}/>`; }

export function group(style, ...children) {
  return `<g${attributes(style)}>${children.join('')}</g>`;
}

/**
 * Stops are "#rrggbb" or ["#rrggbb", opacity], spread evenly, or [..., offset] at a place of their
 * own.
 */
function stops(colours) {
  return colours
      .map((entry, index) => {
        const [colour, opacity = 1, offset = index / (colours.length - 1)] = [entry].flat();
        return `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`;
      })
      .join('');
}

/** A gradient from top to bottom, in pixels so that several shapes can share it. */
export function verticalGradient(id, from, to, colours) {
  return `<linearGradient id="${id}" gradientUnits="userSpaceOnUse" x1="0" y1="${from}" x2="0"` +
      ` y2="${to}">${stops(colours)}</linearGradient>`;
}

export function radialGradient(id, x, y, radius, colours) {
  return `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}"` +
      ` r="${radius}">${stops(colours)}</radialGradient>`;
}

/** `area` is [x, y, width, height] in pixels: what the blurred shape may cover. */
export function blur(id, deviation, [x, y, width, height]) {
  return `<filter id="${id}" filterUnits="userSpaceOnUse" x="${x}" y="${y}" width="${width}"` +
      ` height="${height}" color-interpolation-filters="sRGB">` +
      `<feGaussianBlur stdDeviation="${deviation}"/></filter>`;
}

export function clip(id, shape) { return `<clipPath id="${id}">${shape}</clipPath>`; }
