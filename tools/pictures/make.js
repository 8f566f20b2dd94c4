// Makes the game's pictures: node make.js LIST OUT_DIR CACHE_DIR
//
// LIST names every picture with its source (see sources.js); OUT_DIR receives pictures.json and the
// atlases that the game loads. CACHE_DIR, on the same disk, keeps single pictures and the atlases
// of each group, so that a changed list only makes what is new in it.
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';

import {packGroup, writeAtlas} from './atlases.js';
import {blurredDownwards, findHole} from './pixels.js';
import {digestOf, readPicture, renderMissing} from './render.js';
import {readDrawings} from './sources.js';

const [listFile, outDir, cacheDir] = process.argv.slice(2);
const kFormat = 3;  // raise it when the same pictures give other atlases

function readPictures(drawings) {
  return drawings.flatMap((drawing) => {
    const picture = {...readPicture(drawing, cacheDir), name: drawing.name, border: drawing.border};
    if (!drawing.isBlurred) return [picture];
    const fast = blurredDownwards(picture, picture.fullHeight * 0.05);
    return [picture, {...fast, name: `${drawing.name}-blurred`}];
  });
}

const spriteEntry = (picture, atlas, place) => ({
  Atlas: atlas,
  X: place.x,
  Y: place.y,
  Width: picture.width,
  Height: picture.height,
  Left: picture.left,
  Bottom: picture.bottom,
  FullWidth: picture.fullWidth,
  FullHeight: picture.fullHeight,
  ...(picture.border && {Border: picture.border}),
  ...(findHole(picture) && {Hole: findHole(picture)}),
});

/** What one sees together shares sheets: symbols at rest, in their pieces if they have any. */
function sheetsOf(pictures) {
  const wholes = new Set(pictures.map(({name}) => name.slice(0, name.lastIndexOf('/'))));
  const isSeldomSeen = ({name}) => name.endsWith('-blurred') || wholes.has(name);
  const seldom = pictures.filter(isSeldomSeen);
  return [pictures.filter((picture) => !seldom.includes(picture)), seldom]
      .filter((part) => part.length)
      .flatMap(packGroup);
}

/**
 * Makes a folder with a group's atlases, and a list of them and of where its pictures lie in them.
 */
function makeGroup({drawings, folder}) {
  const unfinished = `${folder}.${process.pid}`, sprites = {};
  fs.mkdirSync(unfinished);
  const atlases = sheetsOf(readPictures(drawings)).map((sheet, index) => {
    for (const {picture, x, y} of sheet.places)
      sprites[picture.name] = spriteEntry(picture, index, {x, y});
    return writeAtlas(path.join(unfinished, `${index}.pix`), sheet);
  });
  fs.writeFileSync(path.join(unfinished, 'list.json'), JSON.stringify({atlases, sprites}));
  // Another run may have made the same meanwhile.
  if (fs.existsSync(folder))
    fs.rmSync(unfinished, {recursive: true});
  else
    fs.renameSync(unfinished, folder);
}

function groupFolder(drawings) {
  const pictures = drawings.map((each) => [each.name, digestOf(each), each.isBlurred]);
  const digest = createHash('sha256').update(JSON.stringify([kFormat, pictures]));
  return path.join(cacheDir, `group-${digest.digest('hex').slice(0, 32)}`);
}

async function main() {
  fs.mkdirSync(cacheDir, {recursive: true});
  const groups =
      (await readDrawings(listFile)).map((drawings) => ({drawings, folder: groupFolder(drawings)}));
  const changed = groups.filter(({folder}) => !fs.existsSync(folder));
  await renderMissing(changed.flatMap(({drawings}) => drawings), cacheDir);
  for (const group of changed) makeGroup(group);

  const all = {Atlases: [], Sprites: {}};
  for (const {folder} of groups) {
    const {atlases, sprites} = JSON.parse(fs.readFileSync(path.join(folder, 'list.json'), 'utf8'));
    const first = all.Atlases.length;
    atlases.forEach((atlas, index) => {
      const File = `atlas${first + index}.pix`;
      fs.linkSync(path.join(folder, `${index}.pix`), path.join(outDir, File));
      all.Atlases.push({File, ...atlas});
    });
    for (const [name, sprite] of Object.entries(sprites)) {
      if (all.Sprites[name]) throw new Error(`two are named ${name}`);
      all.Sprites[name] = {...sprite, Atlas: first + sprite.Atlas};
    }
  }
  const text = JSON.stringify(all).replaceAll('},"', '},\n"').replaceAll('},{', '},\n{');
  fs.writeFileSync(path.join(outDir, 'pictures.json'), text + '\n');
  console.log(`${Object.keys(all.Sprites).length} pictures in ${all.Atlases.length} atlases`);
}

main().catch((error) => {
  console.error(`pictures: ${error.message}`);
  process.exit(1);
});
