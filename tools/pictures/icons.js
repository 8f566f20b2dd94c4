// Pictures from the icon packages, as parts of SVG.
import {createRequire} from 'node:module';

import {group} from './svg.js';

const kPackages = {
  emoji: '@iconify-json/fluent-emoji',
  icon: '@iconify-json/game-icons'
};

const load = createRequire(import.meta.url);
const collections = new Map();

/** `source` is "emoji:NAME" (coloured) or "icon:NAME" (white); fills a square of `size` pixels. */
export function icon(source, size) {
  const [kind, name] = source.split(':');
  const packageName = kPackages[kind];
  if (!packageName) throw new Error(`"${source}" is no source`);
  if (!collections.has(kind)) collections.set(kind, load(`${packageName}/icons.json`));
  const collection = collections.get(kind);
  const found = collection.icons[name];
  if (!found) throw new Error(`${packageName} has no picture "${name}"`);
  const scale = size / (found.width ?? collection.width);
  return group({color: '#fff', transform: `scale(${scale})`}, found.body);
}

/** The same with its middle at a place, turned by degrees, with a soft shadow below. */
export function placedIcon(source, x, y, size, turn = 0, shadow = 0.5) {
  const reach = size * 0.25;
  const id = `below-${Math.round(size)}`;
  return `<filter id="${id}" filterUnits="userSpaceOnUse" x="${- reach}" y="${- reach}"` +
      ` width="${size + 2 * reach}" height="${
             size + 2 * reach}" color-interpolation-filters="sRGB">` +
      `<feDropShadow dx="0" dy="${size * 0.04}" stdDeviation="${
             size * 0.03}" flood-color="#12002b"` +
      ` flood-opacity="${shadow}"/></filter>` +
      group({
           transform: `translate(${x} ${y}) rotate(${turn}) translate(${- size / 2} ${- size / 2})`
         },
            group({filter: `url(#${id})`}, icon(source, size)));
}
