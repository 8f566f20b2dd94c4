// Packs pictures into sheets and writes them as raw pixels with their mip levels.
import {MaxRectsPacker} from 'maxrects-packer/dist/maxrects-packer.mjs';
import fs from 'node:fs';

import {clear, copyInto, emptyPicture, reduce} from './pixels.js';

const kSheetSize = 2048;
const kGap = 4;   // wide enough for the first mip levels
const kRoom = 8;  // places are whole multiples: a picture that is changed a little keeps its own
export const kLevels = 6;
const kAlignment = 1 << (kLevels - 1);  // each level is then exactly half of the one before

const upTo = (size, step) => Math.ceil(size / step) * step;
const align = (size) => upTo(size, kAlignment);

const isLarge = ({width, height}) => Math.max(width, height) > kSheetSize - kGap - kRoom;

// Sheets are {width, height, places: [{picture, x, y, width, height}]}.

/**
 * The sheets of an earlier version with these pictures; null if not all have room where they were,
 * or leave much of it empty.
 */
export function packAsBefore(pictures, before) {
  const left = new Map(pictures.map((picture) => [picture.name, picture]));
  const sheets = before.map((sheet) => ({
                              ...sheet,
                              places: sheet.places.map((place) => {
                                const picture = left.get(place.picture.name);
                                left.delete(place.picture.name);
                                return {...place, picture};
                              })
                            }));
  const fits = ({picture, width, height}) => picture && picture.width <= width &&
      picture.height <= height &&
      upTo(picture.width, kRoom) * upTo(picture.height, kRoom) > 0.7 * width * height;
  return !left.size && sheets.every(({places}) => places.every(fits)) ? sheets : null;
}

/** What is too large for a sheet has its own. */
export function packAnew(pictures) {
  const small = pictures.filter((picture) => !isLarge(picture));
  const sheets = pictures.filter(isLarge).map((picture) => {
    const width = align(picture.width), height = align(picture.height);
    return {width, height, places: [{picture, x: 0, y: 0, width, height}]};
  });
  return small.length ? [...sheets, ...packSmall(small)] : sheets;
}

/** In as few sheets as possible, since each takes draw calls; then with the least room left. */
function packSmall(pictures) {
  const widest = Math.max(...pictures.map(({width}) => width)) + kGap + kRoom;
  const widths = [];
  for (let width = kSheetSize; width >= widest; width -= 64) widths.push(width);
  const areaOf = (sheets) => sheets.reduce((sum, {width, height}) => sum + width * height, 0);
  const isBetter = (a, b) => a.length - b.length || areaOf(a) - areaOf(b);
  return widths.map((width) => packInto(pictures, width)).sort(isBetter)[0];
}

function packInto(pictures, width) {
  const options = {smart: true, pot: false, border: kGap / 2};
  const packer = new MaxRectsPacker(width, kSheetSize, kGap, options);
  packer.addArray(pictures.map((picture) => ({
                                 width: upTo(picture.width, kRoom),
                                 height: upTo(picture.height, kRoom),
                                 data: picture
                               })));
  return packer.bins.map(
      (bin) => ({
        width: align(bin.width),
        height: align(bin.height),
        places:
            bin.rects.map(({data, x, y, width, height}) => ({picture: data, x, y, width, height})),
      }));
}

/**
 * Writes a sheet. `read` gives a picture's pixels. `before` is an earlier version {file, sheet}, of
 * which all stays that the new one has too.
 */
export function writeAtlas(file, sheet, read, before) {
  let level = emptyPicture(sheet.width, sheet.height);
  if (before) {
    const old = fs.openSync(before.file);
    fs.readSync(old, level.data);
    fs.closeSync(old);
  }
  sheet.places.forEach((place, index) => {
    if (before?.sheet.places[index].picture.digest === place.picture.digest) return;
    if (before) clear(level, place);
    copyInto(level, read(place.picture), place.x, place.y);
  });
  const out = fs.openSync(file, 'w');
  fs.writeSync(out, level.data);
  for (let i = 1; i < kLevels; i++) {
    level = reduce(level, 2);
    fs.writeSync(out, level.data);
  }
  fs.closeSync(out);
}
