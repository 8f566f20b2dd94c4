// Shows the shapes of a picture with their numbers, to choose the parts of a puppet:
// node shapes.js content/art/pictures.json symbols/cherry OUT.png
import {Resvg} from '@resvg/resvg-js';
import fs from 'node:fs';

import {cutShapes, splitShapes} from './parts.js';
import {readDrawings} from './sources.js';

const kCell = 180;
const kColumns = 9;

const [listFile, name, outFile] = process.argv.slice(2);
const drawing = (await readDrawings(listFile)).flat().find((each) => each.name === name);
if (!drawing) throw new Error(`there is no ${name}`);
const {width, height, body, unshaded = body} = drawing;
const {shapes} = splitShapes(unshaded);
const cells = shapes.map((_, index) => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${kCell}" height="${kCell}"` +
      ` viewBox="0 0 ${width} ${height}">${cutShapes(unshaded, String(index))}</svg>`;
  const image = new Resvg(svg).render().asPng().toString('base64');
  const x = index % kColumns * kCell, y = Math.floor(index / kColumns) * kCell;
  return `<rect x="${x}" y="${y}" width="${kCell - 2}" height="${kCell - 2}" fill="#777"/>` +
      `<image x="${x}" y="${y}" width="${kCell}" height="${kCell}"` +
      ` href="data:image/png;base64,${image}"/><text x="${x + 6}" y="${y + 20}" fill="#ff0"` +
      ` font-size="18" font-family="DejaVu Sans">${index}</text>`;
});
const rows = Math.ceil(shapes.length / kColumns);
const sheet = `<svg xmlns="http://www.w3.org/2000/svg" width="${kColumns * kCell}"` +
    ` height="${rows * kCell}">${cells.join('')}</svg>`;
fs.writeFileSync(outFile, new Resvg(sheet).render().asPng());
