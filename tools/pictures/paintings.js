// Pictures painted by code: "paint:PLACE PIECE". A place is a folder in paint/, whose files hold
//
//   symbols.js   `symbols`: what lies on its reels, drawn in a square of any size
//   ground.js    `layers`: what lies behind the reels, for each scene, from far to near
//   frame.js     `frame`: what stands around the reels; the first piece lies behind the symbols
//   effects.js   `effects`: what comes and goes, in its own size. What stretches as a frame has a
//                `border` [left, bottom, right, top], and a `room` around it for its shadow
//   thumbnail.js `symbols` too: the picture that leads to the place, see thumbnails.js
//
// PIECE names a symbol or an effect ("cherry"), a part of a symbol ("cherry left"), or pieces of a
// scene that become one picture ("base sky hills"). These are as large as the ground, so that each
// is in its place when a template lays it over the whole ground.
import fs from 'node:fs';
import path from 'node:path';
import {fileURLToPath} from 'node:url';

import {digestOfCode} from './code.js';
import {kGround, resized, sheet} from './paint/kit.js';

const kFolder = fileURLToPath(new URL('./paint', import.meta.url));
const kRoom = 0.125;  // around a symbol, for its shadow and its glow

/** All pieces of a place, by the files that they stand in. */
export async function loadPlace(name) {
  const place = {};
  for (const file of ['symbols', 'ground', 'frame', 'effects', 'thumbnail']) {
    if (fs.existsSync(path.join(kFolder, name, `${file}.js`)))
      place[file] = await import(`./paint/${name}/${file}.js`);
  }
  if (!Object.keys(place).length) throw new Error(`there is no place "${name}" in ${kFolder}`);
  return place;
}

/**
 * What PIECE names: {symbol}, {effect} or {parts}, with where it stands: [file, table, entry].
 */
export function findPiece(place, [first, ...others]) {
  for (const file of ['symbols', 'thumbnail']) {
    const whole = place[file]?.symbols[first];
    const symbol = others.length ? whole?.pieces?.[others[0]] : whole;
    if (symbol) return {symbol, places: [[file, 'symbols', first]]};
  }
  const effect = place.effects?.effects[first];
  if (effect) return {effect, places: [['effects', 'effects', first]]};
  if (!others.length) throw new Error(`there is no piece "${first}"`);
  const scenes = {ground: place.ground?.layers[first], frame: place.frame?.frame[first]};
  const files = others.map((name) => {
    const file = Object.keys(scenes).find((file) => scenes[file]?.[name]);
    if (!file) throw new Error(`"${first}" has no piece "${name}"`);
    return file;
  });
  const tables = {ground: 'layers', frame: 'frame'};
  return {
    parts: others.map((name, i) => scenes[files[i]][name]),
    places: [...new Set(files)].map((file) => [file, tables[file], first]),
  };
}

/** The drawings of a source: the picture itself, and each piece of it that moves by itself. */
export async function readPainting(source, {Size: size, Scale: scale = 1}) {
  const [placeName, ...piece] = source.split(' ');
  const {symbol, effect, places} = findPiece(await loadPlace(placeName), piece);
  const code = places.map(
      ([file, ...entry]) => digestOfCode(path.join(kFolder, placeName, `${file}.js`), entry));
  const painting = {place: placeName, piece, code, ...(symbol ? {size} : {scale})};
  const moving = Object.keys(symbol?.pieces ?? {});
  return [
    {painting, border: effect?.border},
    ...moving.map((part) => ({part, painting: {...painting, piece: [...piece, part]}})),
  ];
}

/** Lays parts of a scene over each other, each where it stands on the ground. */
export function layParts(parts) {
  return sheet(kGround.width, kGround.height, (pen) => {
    for (const {x = 0, y = 0, paint, cuts} of parts) {
      pen.globalCompositeOperation = cuts ? 'destination-out' : 'source-over';
      pen.drawImage(paint(), x, y);
    }
  });
}

/** Returns the picture, and by how much it reaches beyond its rectangle on each side. */
export async function paint({place, piece, size, scale}) {
  const {symbol, effect, parts} = findPiece(await loadPlace(place), piece);
  if (symbol) {
    const room = Math.round((size[0] ?? size) * kRoom);
    return {picture: pixelsOf(symbol(size, room)), room};
  }
  const whole = effect ? effect.paint() : layParts(parts);
  const canvas = scale === 1 ? whole : resized(whole, whole.width * scale, whole.height * scale);
  return {picture: pixelsOf(canvas), room: (effect?.room ?? 0) * scale};
}

const pixelsOf = (canvas) => ({width: canvas.width, height: canvas.height, data: canvas.data()});
