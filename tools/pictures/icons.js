// Pictures from the icon packages, as parts of SVG.
import fs from 'node:fs';
import {createRequire} from 'node:module';
import path from 'node:path';

import {group} from './svg.js';

const kPackages = {
  emoji: '@iconify-json/fluent-emoji',
  icon: '@iconify-json/game-icons'
};

const {resolve} = createRequire(import.meta.url);
const collections = new Map();

function readCollection(file) {
  if (!collections.has(file)) collections.set(file, JSON.parse(fs.readFileSync(file, 'utf8')));
  return collections.get(file);
}

/** A package is one file of up to 99 MB: what was once taken from it lies beside it. */
function readIcon(packageName, name) {
  const file = resolve(`${packageName}/icons.json`);
  const single = path.join(path.dirname(file), 'single', `${name}.json`);
  if (fs.existsSync(single)) return JSON.parse(fs.readFileSync(single, 'utf8'));
  const {icons, width} = readCollection(file);
  if (!icons[name]) throw new Error(`${packageName} has no picture "${name}"`);
  const found = {width, ...icons[name]};
  fs.mkdirSync(path.dirname(single), {recursive: true});
  fs.writeFileSync(`${single}.${process.pid}`, JSON.stringify(found));
  fs.renameSync(`${single}.${process.pid}`, single);
  return found;
}

/** `source` is "emoji:NAME" (coloured) or "icon:NAME" (white); fills a square of `size` pixels. */
export function icon(source, size) {
  const [kind, name] = source.split(':');
  const packageName = kPackages[kind];
  if (!packageName) throw new Error(`"${source}" is no source`);
  const {width, body} = readIcon(packageName, name);
  return group({color: '#fff', transform: `scale(${size / width})`}, body);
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
