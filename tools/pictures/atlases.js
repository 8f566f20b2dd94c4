// Packs pictures into sheets and writes them as raw pixels with their mip levels.
import {MaxRectsPacker} from 'maxrects-packer/dist/maxrects-packer.mjs';
import fs from 'node:fs';

import {copyInto, emptyPicture, reduce} from './pixels.js';

const kSheetSize = 2048;
const kGap = 4;  // wide enough for the first mip levels
const kLevels = 6;
const kAlignment = 1 << (kLevels - 1);  // each level is then exactly half of the one before

const align = (size) => Math.ceil(size / kAlignment) * kAlignment;

const isLarge = ({width, height}) => Math.max(width, height) > kSheetSize - kGap;

/** Returns sheets {width, height, places: [{picture, x, y}]}. What is too large has its own. */
export function packGroup(pictures) {
  const small = pictures.filter((picture) => !isLarge(picture));
  return [
    ...pictures.filter(isLarge).map((picture) => ({
                                      width: align(picture.width),
                                      height: align(picture.height),
                                      places: [{picture, x: 0, y: 0}],
                                    })),
    ...(small.length ? packSmall(small) : []),
  ];
}

/** As narrow sheets as leave the least room empty. */
function packSmall(pictures) {
  const widest = Math.max(...pictures.map(({width}) => width)) + kGap;
  const widths = [];
  for (let width = kSheetSize; width >= widest; width -= 64) widths.push(width);
  const areaOf = (sheets) => sheets.reduce((sum, {width, height}) => sum + width * height, 0);
  return widths.map((width) => packInto(pictures, width))
      .reduce((best, sheets) => areaOf(sheets) < areaOf(best) ? sheets : best);
}

function packInto(pictures, width) {
  const options = {smart: true, pot: false, border: kGap / 2};
  const packer = new MaxRectsPacker(width, kSheetSize, kGap, options);
  packer.addArray(
      pictures.map((picture) => ({width: picture.width, height: picture.height, data: picture})));
  return packer.bins.map((bin) => ({
                           width: align(bin.width),
                           height: align(bin.height),
                           places: bin.rects.map(({data, x, y}) => ({picture: data, x, y})),
                         }));
}

export function writeAtlas(file, sheet) {
  let level = emptyPicture(sheet.width, sheet.height);
  for (const {picture, x, y} of sheet.places) copyInto(level, picture, x, y);
  const out = fs.openSync(file, 'w');
  let levels = 0;
  while (true) {
    fs.writeSync(out, level.data);
    if (++levels === kLevels || level.width < 2 || level.height < 2) break;
    level = reduce(level, 2);
  }
  fs.closeSync(out);
  return {Width: sheet.width, Height: sheet.height, Levels: levels};
}
