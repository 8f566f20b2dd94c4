// Turns the list of pictures into drawings: {name, width, height, margins, border, body, whole}.
//
// A source is "emoji:NAME" (coloured pictures), "icon:NAME" (white signs) or "art:FUNCTION ARGUMENTS"
// (this project's own art, in art/).
import fs from 'node:fs';
import { createRequire } from 'node:module';

import * as backgrounds from './art/backgrounds.js';
import * as buttons from './art/buttons.js';
import * as light from './art/light.js';
import * as meters from './art/meters.js';
import * as panels from './art/panels.js';
import * as signs from './art/signs.js';
import { group } from './svg.js';

const kArt = { ...backgrounds, ...buttons, ...light, ...meters, ...panels, ...signs };
const kNoMargins = [0, 0, 0, 0];

const load = createRequire(import.meta.url);
const collections = new Map();

function iconBody(packageName, icon) {
  if (!collections.has(packageName)) collections.set(packageName, load(`${packageName}/icons.json`));
  const collection = collections.get(packageName);
  const found = collection.icons[icon] ?? collection.icons[collection.aliases?.[icon]?.parent];
  if (!found) throw new Error(`${packageName} has no picture "${icon}"`);
  return { body: found.body, size: found.width ?? collection.width ?? 16 };
}

function iconDrawing({ body, size }, { Size: pixels, Shadow: shadow }) {
  const scale = pixels / size;
  const picture = group({ color: '#fff', transform: `scale(${scale})` }, body);
  if (!shadow) return { width: pixels, height: pixels, margins: kNoMargins, body: picture };
  const reach = Math.ceil(pixels * 0.08);
  return {
    width: pixels, height: pixels, margins: [reach, reach, reach, reach],
    body: `<filter id="cast" filterUnits="userSpaceOnUse" x="${-reach}" y="${-reach}"` +
      ` width="${pixels + 2 * reach}" height="${pixels + 2 * reach}">` +
      `<feDropShadow dx="0" dy="${pixels * 0.025}" stdDeviation="${pixels * 0.018}"` +
      ` flood-color="#12002b" flood-opacity="${shadow}"/></filter>` +
      group({ filter: 'url(#cast)' }, picture),
  };
}

function draw(source, options) {
  const [, kind, rest] = /^(\w+):(.+)$/.exec(source) ?? [];
  if (kind === 'emoji') return iconDrawing(iconBody('@iconify-json/fluent-emoji', rest), options);
  if (kind === 'icon') return iconDrawing(iconBody('@iconify-json/game-icons', rest), options);
  if (kind === 'art') {
    const [name, ...texts] = rest.split(' ');
    if (!kArt[name]) throw new Error(`there is no art function "${name}"`);
    return kArt[name](...texts.map((text) => (isNaN(text) ? text : Number(text))));
  }
  throw new Error(`"${source}" is no source`);
}

/** Returns the groups {drawings, alone}; a group's pictures share atlases. */
export function readDrawings(listFile) {
  const { Groups: groups } = JSON.parse(fs.readFileSync(listFile, 'utf8'));
  return groups.map(({ Folder: folder, Pictures: pictures, ...defaults }) => ({
    alone: defaults.Alone ?? false,
    drawings: Object.entries(pictures).map(([key, entry]) => {
      const name = `${folder}/${key}`;
      const options = { ...defaults, ...(typeof entry === 'string' ? { Source: entry } : entry) };
      try {
        const drawing = draw(options.Source, options);
        return { ...drawing, name, whole: Boolean(drawing.border || drawing.whole) };
      } catch (error) {
        throw new Error(`${listFile}: ${name}: ${error.message}`);
      }
    }),
  }));
}
