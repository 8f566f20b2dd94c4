// Makes the game's pictures: node make.js LIST OUT_DIR CACHE_DIR
//
// LIST names every picture with its source (see sources.js); OUT_DIR receives pictures.json and the
// atlases that the game loads; CACHE_DIR keeps single rendered pictures, so that a changed list
// only renders what is new in it.
import fs from 'node:fs';
import path from 'node:path';

import {packGroup, writeAtlas} from './atlases.js';
import {renderAll} from './render.js';
import {readDrawings} from './sources.js';

const [listFile, outDir, cacheDir] = process.argv.slice(2);

function spriteEntry(picture, atlas, place) {
  const {drawing, trimmed} = picture;
  const [left, bottom] = drawing.margins;
  return {
    Atlas: atlas,
    X: place.x,
    Y: place.y,
    Width: trimmed.width,
    Height: trimmed.height,
    // Negative where a shadow or a glow reaches beyond the rectangle that the layout sees.
    Left: trimmed.left - left,
    Bottom: trimmed.bottom - bottom,
    FullWidth: drawing.width,
    FullHeight: drawing.height,
    ...(drawing.border && {Border: drawing.border}),
  };
}

async function main() {
  const groups = readDrawings(listFile);
  const drawings = groups.flatMap((group) => group.drawings);
  const pictures = await renderAll(drawings, cacheDir);
  const byDrawing = new Map(pictures.map((picture) => [picture.drawing, picture]));

  const atlases = [];
  const sprites = {};
  for (const group of groups) {
    const members = group.drawings.map((drawing) => byDrawing.get(drawing));
    for (const sheet of packGroup(members, group.alone)) {
      const file = `atlas${atlases.length}.pix`;
      for (const {picture, x, y} of sheet.places) {
        if (sprites[picture.drawing.name]) throw new Error(`two are named ${picture.drawing.name}`);
        sprites[picture.drawing.name] = spriteEntry(picture, atlases.length, {x, y});
      }
      atlases.push({File: file, ...writeAtlas(path.join(outDir, file), sheet)});
    }
  }
  const text = JSON.stringify({Atlases: atlases, Sprites: sprites})
                   .replaceAll('},"', '},\n"')
                   .replaceAll('},{', '},\n{');
  fs.writeFileSync(path.join(outDir, 'pictures.json'), text + '\n');
  console.log(`${pictures.length} pictures in ${atlases.length} atlases`);
}

main().catch((error) => {
  console.error(`pictures: ${error.message}`);
  process.exit(1);
});
