// Turns the list of pictures into drawings: {name, width, height, margins, border, body, whole}, or
// {name, painting, border}.
//
// The list holds groups of pictures. Each group has atlases of its own, or shares them with others
// of the same "Atlas": what is drawn in turn belongs together. Each picture has a source:
//
//   "paint:PLACE PIECE"         painted by code, see paintings.js. What can move by itself comes
//                               as NAME/PART too
//   "art:FUNCTION ARGUMENTS"    shapes that this project draws, in art/
//   "emoji:NAME", "icon:NAME"   from the icon packages
//
// What a picture does not say itself comes from its group:
//
//   Size     of symbols, emojis and icons, in pixels; of thumbnails [width, height]
//   Scale    of other paintings: 0.5 saves memory where all is soft
//   Shadow   how dark a soft shadow below them is, 0 to 1
//   Blurred  also makes NAME-blurred, for symbols on a fast reel
//   Whole    false: only the pieces that a painting moves by themselves
//   AsFile   also makes NAME.png: the game gets it from the web's stand-in
//   With     an object with further settings for the art function
import fs from 'node:fs';

import * as buttons from './art/buttons.js';
import * as light from './art/light.js';
import * as meters from './art/meters.js';
import * as panels from './art/panels.js';
import * as scenes from './art/scenes.js';
import * as signs from './art/signs.js';
import {icon} from './icons.js';
import {readPainting} from './paintings.js';
import {group} from './svg.js';

const kArt = {
  ...buttons,
  ...light,
  ...meters,
  ...panels,
  ...scenes,
  ...signs,
};

/** The picture on a soft shadow. */
function overShadow(body, size, reach, shadow) {
  return `<filter id="below" filterUnits="userSpaceOnUse" x="${- reach}" y="${- reach}"` +
      ` width="${size + 2 * reach}" height="${size + 2 * reach}"` +
      ` color-interpolation-filters="sRGB">` +
      `<feGaussianBlur in="SourceAlpha" stdDeviation="${size * 0.018}"/>` +
      `<feOffset dy="${size * 0.025}" result="place"/>` +
      `<feFlood flood-color="#12002b" flood-opacity="${shadow}"/>` +
      `<feComposite in2="place" operator="in"/>` +
      `<feMerge><feMergeNode/><feMergeNode in="SourceGraphic"/></feMerge></filter>` +
      group({filter: 'url(#below)'}, body);
}

function drawIcon(source, {Size: size, Shadow: shadow}) {
  const body = icon(source, size);
  if (!shadow) return {width: size, height: size, margins: [0, 0, 0, 0], body};
  const reach = Math.ceil(size * 0.08);
  return {
    width: size,
    height: size,
    margins: [reach, reach, reach, reach],
    body: overShadow(body, size, reach, shadow),
  };
}

function draw(kind, rest, entry) {
  if (kind !== 'art') return drawIcon(entry.Source, entry);
  const [name, ...texts] = rest.split(' ');
  if (!kArt[name]) throw new Error(`there is no art function "${name}"`);
  const values = texts.map((text) => (isNaN(text) ? text : Number(text)));
  return kArt[name](...values, ...(entry.With ? [entry.With] : []));
}

async function readEntry(name, entry) {
  const kind = entry.Source.split(':', 1)[0], rest = entry.Source.slice(kind.length + 1);
  const isBlurred = entry.Blurred ?? false;
  if (kind === 'paint') {
    const [whole, ...moving] = await readPainting(rest, entry);
    return [
      ...(entry.Whole ?? true ? [{...whole, name, isBlurred, isFile: entry.AsFile}] : []),
      ...moving.map(({part, painting}) => ({name: `${name}/${part}`, painting})),
    ];
  }
  return [{...draw(kind, rest, entry), name, isBlurred}];
}

async function readGroup(listFile, {Folder: folder, Pictures: pictures, ...defaults}) {
  const drawings = [];
  for (const [key, value] of Object.entries(pictures)) {
    const name = `${folder}/${key}`;
    const entry = {...defaults, ...(typeof value === 'string' ? {Source: value} : value)};
    try {
      drawings.push(...await readEntry(name, entry));
    } catch (error) {
      throw new Error(`${listFile}: ${name}: ${error.message}`);
    }
  }
  return drawings;
}

/** Returns groups of drawings that share atlases. */
export async function readDrawings(listFile) {
  const {Groups: groups} = JSON.parse(fs.readFileSync(listFile, 'utf8'));
  const lists = await Promise.all(groups.map((group) => readGroup(listFile, group)));
  const byAtlas = new Map();
  lists.forEach((drawings, index) => {
    const atlas = groups[index].Atlas ?? index;
    byAtlas.set(atlas, [...byAtlas.get(atlas) ?? [], ...drawings]);
  });
  return [...byAtlas.values()];
}
