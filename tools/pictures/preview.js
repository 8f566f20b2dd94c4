// Shows made pictures on one sheet, to look at: node preview.js CONTENT_DIR OUT.png [NAME_START
// ...]
import {Resvg} from '@resvg/resvg-js';
import fs from 'node:fs';
import path from 'node:path';
import zlib from 'node:zlib';

const kCell = 200;
const kColumns = 9;

function crc32(bytes) {
  let crc = -1;
  for (const byte of bytes) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit++) crc = (crc >>> 1) ^ (crc & 1 ? 0xedb88320 : 0);
  }
  return ~crc >>> 0;
}

function png({width, height, data}) {
  const chunk = (type, bytes) => {
    const body = Buffer.concat([Buffer.from(type), bytes]);
    const frame = Buffer.alloc(8);
    frame.writeUInt32BE(bytes.length, 0);
    frame.writeUInt32BE(crc32(body), 4);
    return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
  };
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 6], 8);
  const rows = Buffer.alloc(height * (width * 4 + 1));
  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      const from = (y * width + x) * 4;
      const to = y * (width * 4 + 1) + 1 + x * 4;
      const alpha = data[from + 3];
      for (let i = 0; i < 3; i++)
        rows[to + i] = alpha && Math.min(255, data[from + i] * 255 / alpha);
      rows[to + 3] = alpha;
    }
  }
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), chunk('IHDR', header),
    chunk('IDAT', zlib.deflateSync(rows, {level: 1})), chunk('IEND', Buffer.alloc(0))
  ]);
}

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
