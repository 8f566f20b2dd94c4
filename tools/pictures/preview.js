// Shows made pictures on one sheet, to look at: node preview.js CONTENT_DIR OUT.png [NAME_START
// ...]
import {Resvg} from '@resvg/resvg-js';
import fs from 'node:fs';
import path from 'node:path';

import {png} from './png.js';

const kCell = 200;
const kColumns = 9;

function cut(atlas, pixels, {X, Y, Width, Height}) {
  const data = Buffer.alloc(Width * Height * 4);
  for (let row = 0; row < Height; row++) {
    const from = ((Y + row) * atlas.Width + X) * 4;
    pixels.copy(data, row * Width * 4, from, from + Width * 4);
  }
  return {width: Width, height: Height, data};
}

const [contentDir, outFile, ...starts] = process.argv.slice(2);
const {Atlases: atlases, Sprites: sprites} =
    JSON.parse(fs.readFileSync(path.join(contentDir, 'pictures.json'), 'utf8'));
const names =
    Object.keys(sprites)
        .filter((name) => !starts.length || starts.some((start) => name.startsWith(start)))
        .sort();
const pixels = new Map();
const cells = names.map((name, index) => {
  const sprite = sprites[name];
  const atlas = atlases[sprite.Atlas];
  if (!pixels.has(atlas)) pixels.set(atlas, fs.readFileSync(path.join(contentDir, atlas.File)));
  const scale = Math.min(1, (kCell - 30) / Math.max(sprite.Width, sprite.Height));
  const width = sprite.Width * scale, height = sprite.Height * scale;
  const x = (index % kColumns) * kCell + (kCell - width) / 2;
  const y = Math.floor(index / kColumns) * kCell + (kCell - 20 - height) / 2;
  const image = png(cut(atlas, pixels.get(atlas), sprite)).toString('base64');
  return `<image x="${x}" y="${y}" width="${width}" height="${height}"` +
      ` href="data:image/png;base64,${image}"/><text x="${(index % kColumns + 0.5) * kCell}"` +
      ` y="${(Math.floor(index / kColumns) + 1) * kCell - 6}" fill="#fff" font-size="15"` +
      ` font-family="DejaVu Sans" text-anchor="middle">${name}</text>`;
});
const width = Math.min(names.length, kColumns) * kCell;
const height = Math.ceil(names.length / kColumns) * kCell;
const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">` +
    `<rect width="100%" height="100%" fill="#5a3a9a"/>${cells.join('')}</svg>`;
fs.writeFileSync(outFile, new Resvg(svg).render().asPng());
