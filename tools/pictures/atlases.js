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
    ...packSmall(small),
  ];
}

function packSmall(pictures) {
  const packer =
      new MaxRectsPacker(kSheetSize, kSheetSize, kGap, {smart: true, pot: false, border: kGap / 2});
  packer.addArray(
      pictures.map((picture) => ({width: picture.width, height: picture.height, data: picture})));
  return packer.bins.map((bin) => {
    return {
      width: align(bin.width),
      height: align(bin.height),
      places: bin.rects.map((rect) => ({picture: rect.data, x: rect.x, y: rect.y})),
    };
  });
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
