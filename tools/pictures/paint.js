// Paints a place's pictures without the game: node paint.js PLACE [PIECE] OUT.png [SIZE]
//
//   PIECE   as in the list of pictures: a symbol or an effect ("dragon"), a part of a symbol
//           ("cherry left"), pieces of a scene ("base sky hills"), or a whole scene ("base");
//           without it a sheet of all
//   SIZE    of a symbol in pixels
import fs from 'node:fs';

import {headline, kGround, kSymbol, resized, sheet, trimmed} from './paint/kit.js';
import {findPiece, layParts, loadPlace} from './paintings.js';

const kScreen = {
  width: 1920,
  height: 1080
};
const kGrid = {
  columns: 5,
  rows: 3,
  cell: [236, 230],
  middle: [960, 512],
  size: 216
};

const kThumbnail = [368, 443];

const symbolsOf = (place) => place.symbols?.symbols ?? {};
const scenesOf = (place) => ({...place.ground?.layers});
const frameOf = (place, scene) => place.frame?.frame[scene] ?? {};

function paintPiece(place, piece, size) {
  if (piece.length === 1 && scenesOf(place)[piece[0]]) return paintScene(place, piece[0]);
  if (piece[0] === 'thumbnail') size = kThumbnail;
  const {symbol, effect, parts} = findPiece(place, piece);
  return symbol ? symbol(size, Math.round((size[0] ?? size) / 8)) :
      effect    ? effect.paint() :
                  layParts(parts);
}

/** A scene as the game shows it, without its bars. */
function paintScene(place, scene) {
  const {columns, rows, cell, middle, size} = {...kGrid, ...place.frame?.grid};
  const [board, ...before] = Object.values(frameOf(place, scene));
  return sheet(kScreen.width, kScreen.height, (pen) => {
    const left = (kScreen.width - kGround.width) / 2, top = (kScreen.height - kGround.height) / 2;
    pen.drawImage(
        layParts([...Object.values(scenesOf(place)[scene]), board ?? []].flat()), left, top);
    if (!board) return;  // a scene without reels
    const symbols = Object.values(symbolsOf(place)).map((symbol) => symbol(size));
    for (let i = 0; i < columns * rows; i++) {
      const column = i % columns - (columns - 1) / 2;
      const row = Math.floor(i / columns) - (rows - 1) / 2;
      pen.drawImage(
          symbols[i * 7 % symbols.length], middle[0] + column * cell[0] - size / 2,
          middle[1] + row * cell[1] - size / 2);
    }
    pen.drawImage(layParts(before), left, top);
  });
}

/** All pieces beside each other with their names, on the colour of the place's reels. */
function paintSheet(place) {
  const columns = 6, width = 320, height = 300, margin = 20;
  const scenes = Object.keys(scenesOf(place)), shown = new Set();
  // What only cuts others is no picture by itself.
  const isNew = ([, {paint, cuts}]) => !cuts && !shown.has(paint) && shown.add(paint);
  const pieces = [
    ...Object.keys(symbolsOf(place)).map((name) => [name]),
    ...Object.keys(place.effects?.effects ?? {}).map((name) => [name]),
    ...scenes.flatMap(
        (scene) => Object.entries({...scenesOf(place)[scene], ...frameOf(place, scene)})
                       .filter(isNew)
                       .map(([part]) => [scene, part])),
    ...scenes.map((scene) => [scene]),
    ...Object.keys(place.thumbnail?.symbols ?? {}).map((name) => [name]),
  ];
  return sheet(columns * width, Math.ceil(pieces.length / columns) * height, (pen) => {
    pen.fillStyle = place.frame?.reelColour ?? '#4a2398';
    pen.fillRect(0, 0, pen.canvas.width, pen.canvas.height);
    headline(pen, 20);
    pieces.forEach((piece, index) => {
      const picture = trimmed(paintPiece(place, piece, kSymbol));
      const scale =
          Math.min(1, (width - margin) / picture.width, (height - 2 * margin) / picture.height);
      const small = resized(picture, picture.width * scale, picture.height * scale);
      const x = (index % columns + 0.5) * width, y = Math.floor(index / columns) * height;
      pen.drawImage(small, x - small.width / 2, y + (height - margin - small.height) / 2);
      pen.fillStyle = '#777777';
      pen.fillText(piece.join(' '), x, y + height - 8);
    });
  });
}

const [placeName, ...rest] = process.argv.slice(2);
const out = rest.findIndex((text) => text.endsWith('.png'));
if (!placeName || out < 0) {
  console.error('node paint.js PLACE [PIECE] OUT.png [SIZE]');
  process.exit(1);
}
const place = await loadPlace(placeName);
const picture = out === 0 ? paintSheet(place) :
                            paintPiece(place, rest.slice(0, out), Number(rest[out + 1] ?? kSymbol));
fs.writeFileSync(rest[out], picture.toBuffer('image/png'));
