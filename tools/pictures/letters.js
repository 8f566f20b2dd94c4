// Texts as shapes, for signs that are part of a picture. The game's own texts are not made here.
import fs from 'node:fs';
import {createRequire} from 'node:module';
import opentype from 'opentype.js';

const kFile = '@fontsource/lilita-one/files/lilita-one-latin-400-normal.woff';
let font;

function loadFont() {
  const bytes = fs.readFileSync(createRequire(import.meta.url).resolve(kFile));
  return opentype.parse(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.length));
}

/** Returns the outline of a text that stands on `y` with its middle at `x`, and its width. */
export function outline(text, x, y, size, spacing = 0) {
  font ??= loadFont();
  const glyphs = font.stringToGlyphs(text);
  const advances = glyphs.map((glyph) => glyph.advanceWidth * size / font.unitsPerEm + spacing);
  const width = advances.reduce((sum, advance) => sum + advance, -spacing);
  let pen = x - width / 2;
  // The package's own toPathData writes NaN for some coordinates.
  const d = glyphs
                .map((glyph, i) => {
                  const {commands} = glyph.getPath(pen, y, size);
                  pen += advances[i];
                  return commands
                      .map(
                          ({type, x1, y1, x2, y2, x, y}) => type +
                              [x1, y1, x2, y2, x, y]
                                  .filter((value) => value !== undefined)
                                  .map((value) => value.toFixed(2))
                                  .join(' '))
                      .join('');
                })
                .join('');
  return {d, width};
}
