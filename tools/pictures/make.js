// Makes the game's pictures: node make.js LIST OUT_DIR CACHE_DIR
//
// LIST names every picture with its source (see sources.js); OUT_DIR receives pictures.json and the
// atlases that the game loads. CACHE_DIR, on the same disk, keeps single pictures, atlases, and how
// each group was laid out last, so that a changed list only makes what is new in it.
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import path from 'node:path';

import {kLevels, packAnew, packAsBefore, writeAtlas} from './atlases.js';
import {blurredDownwards, blurredSize, hasHole, isOpaque, kHole} from './pixels.js';
import {png} from './png.js';
import {digestOf, readPicture, readSize, renderMissing} from './render.js';
import {readDrawings} from './sources.js';

const [listFile, outDir, cacheDir] = process.argv.slice(2);
const kFormat = 4;  // raise it when the same pictures give other atlases

const digest = (value) =>
    createHash('sha256').update(JSON.stringify([kFormat, value])).digest('hex').slice(0, 32);

// Only what may hide a whole screen is worth asking: soft skies are painted small and drawn large.
const kScreen = 600 * 300;

/** What a drawing gives the game, without pixels: those are read when an atlas needs them. */
function picturesOf(drawing) {
  const {name, border, isBlurred} = drawing;
  const picture = {...readSize(drawing, cacheDir), name, border, digest: digestOf(drawing)};
  if (picture.width * picture.height >= kScreen && !hasHole(picture))
    picture.isOpaque = isOpaque(readPicture(drawing, cacheDir));
  if (!isBlurred) return [picture];
  const blurred = {name: `${name}-blurred`, digest: `${picture.digest}-blurred`};
  return [picture, {...blurredSize(picture), ...blurred}];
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
  ...(picture.isOpaque && {IsOpaque: true}),
  ...(hasHole(picture) && {Hole: kHole.map((side) => picture[side])}),
});

/** What one sees together shares sheets: symbols at rest, in their pieces if they have any. */
function packTogether(pictures) {
  const wholes = new Set(pictures.map(({name}) => name.slice(0, name.lastIndexOf('/'))));
  const isSeldomSeen = ({name}) => name.endsWith('-blurred') || wholes.has(name);
  const seldom = pictures.filter(isSeldomSeen);
  return [pictures.filter((picture) => !seldom.includes(picture)), seldom].flatMap(packAnew);
}

const atlasFile = (sheet) => {
  const places = sheet.places.map(({picture, x, y}) => [picture.digest, x, y]);
  return path.join(cacheDir, `atlas-${digest([sheet.width, sheet.height, places])}.pix`);
};

/** Calls `write` with the name of a new file, which then takes the place of `file` at once. */
function replace(file, write) {
  const unfinished = `${file}.${process.pid}`;
  write(unfinished);
  fs.renameSync(unfinished, file);
}

/** Returns the sheets of a group, whose atlases are in the cache then. */
function makeGroup(drawings) {
  const byName = new Map(drawings.map((drawing) => [drawing.name, drawing]));
  const read = ({name}) => {
    const drawing = byName.get(name);
    if (drawing) return readPicture(drawing, cacheDir);
    return blurredDownwards(readPicture(byName.get(name.replace(/-blurred$/, '')), cacheDir));
  };
  const pictures = drawings.flatMap(picturesOf);
  const layoutFile = path.join(cacheDir, `layout-${digest(drawings[0].name)}.json`);
  const before = fs.existsSync(layoutFile) && JSON.parse(fs.readFileSync(layoutFile, 'utf8'));
  const kept = before && packAsBefore(pictures, before);
  const sheets = kept || packTogether(pictures);
  sheets.forEach((sheet, index) => {
    const file = atlasFile(sheet), now = new Date();
    if (fs.existsSync(file))
      return fs.utimesSync(file, now, now);  // tools/content deletes old ones
    const old = kept && {file: atlasFile(before[index]), sheet: before[index]};
    replace(
        file, (out) => writeAtlas(out, sheet, read, old && fs.existsSync(old.file) ? old : null));
  });
  replace(layoutFile, (out) => fs.writeFileSync(out, JSON.stringify(sheets)));
  return sheets;
}

async function main() {
  fs.mkdirSync(cacheDir, {recursive: true});
  const groups = await readDrawings(listFile);
  await renderMissing(groups.flat(), cacheDir);
  for (const drawing of groups.flat().filter(({isFile}) => isFile)) {
    const file = path.join(outDir, `${drawing.name}.png`);
    fs.mkdirSync(path.dirname(file), {recursive: true});
    fs.writeFileSync(file, png(readPicture(drawing, cacheDir)));
  }

  const all = {Atlases: [], Sprites: {}};
  for (const sheet of groups.flatMap(makeGroup)) {
    const File = `atlas${all.Atlases.length}.pix`;
    fs.linkSync(atlasFile(sheet), path.join(outDir, File));
    for (const {picture, x, y} of sheet.places) {
      if (all.Sprites[picture.name]) throw new Error(`two are named ${picture.name}`);
      all.Sprites[picture.name] = spriteEntry(picture, all.Atlases.length, {x, y});
    }
    all.Atlases.push({File, Width: sheet.width, Height: sheet.height, Levels: kLevels});
  }
  const text = JSON.stringify(all).replaceAll('},"', '},\n"').replaceAll('},{', '},\n{');
  fs.writeFileSync(path.join(outDir, 'pictures.json'), text + '\n');
  console.log(`${Object.keys(all.Sprites).length} pictures in ${all.Atlases.length} atlases`);
}

main().catch((error) => {
  console.error(`pictures: ${error.message}`);
  process.exit(1);
});
