// Renders drawings to pictures in a few threads, and keeps each one under a digest of its source.
import {Resvg} from '@resvg/resvg-js';
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {isMainThread, parentPort, threadId, Worker} from 'node:worker_threads';
import zlib from 'node:zlib';

import {paint} from './paintings.js';
import {findHole, kHole, reduce, trim} from './pixels.js';

// The renderer's own filters leave jagged edges: render larger, then reduce.
const kScale = 3;
// Large paintings take up to 1.5 GB in a thread, and other programs need memory, too.
const kRoom = Math.floor((os.totalmem() - 1e9) / 1.6e9);
const kThreads = Math.max(1, Math.min(8, os.availableParallelism(), kRoom));
const kPerThread = 3;   // at least: each takes half a second to start
const kPerWorker = 24;  // then a new one takes over: it keeps what its paintings share
const kFormat = 3;      // raise it when the same source gives another picture

function toSvg({width, height, margins: [left, bottom, right, top], body = '', scale = kScale}) {
  const fullWidth = width + left + right;
  const fullHeight = height + bottom + top;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${fullWidth * scale}"` +
      ` height="${fullHeight * scale}" viewBox="${- left} ${- top} ${fullWidth} ${fullHeight}">` +
      `${body}</svg>`;
}

function renderShapes(drawing) {
  const image = new Resvg(toSvg(drawing), {font: {loadSystemFonts: false}}).render();
  return reduce(
      {width: image.width, height: image.height, data: image.pixels}, drawing.scale ?? kScale);
}

/**
 * A picture without its transparent edges. `left` and `bottom` tell where it lies in the rectangle
 * that the layout sees: they are negative where a shadow or a glow reaches beyond that.
 */
async function render(drawing) {
  if (drawing.painting) {
    const {picture, room} = await paint(drawing.painting);
    return placed(trim(picture), [room, room], picture.width - 2 * room, picture.height - 2 * room);
  }
  const picture = renderShapes(drawing);
  // A frame's border counts from the edges of its whole picture.
  const isWhole = drawing.whole || drawing.border;
  return placed(
      isWhole ? {...picture, left: 0, bottom: 0} : trim(picture), drawing.margins, drawing.width,
      drawing.height);
}

function placed(trimmed, [left, bottom], fullWidth, fullHeight) {
  return {
    ...trimmed,
    left: trimmed.left - left,
    bottom: trimmed.bottom - bottom,
    fullWidth,
    fullHeight
  };
}

/** Names the picture that a drawing gives: another one has another name. */
export function digestOf(drawing) {
  const source = drawing.painting ?? [kScale, drawing.whole, drawing.border, toSvg(drawing)];
  const text = JSON.stringify([kFormat, source]);
  return createHash('sha256').update(text).digest('hex').slice(0, 32);
}

const kHeader = ['width', 'height', 'left', 'bottom', 'fullWidth', 'fullHeight', ...kHole];
const kHeaderSize = 4 * kHeader.length;

const readHeader = (bytes) =>
    Object.fromEntries(kHeader.map((name, i) => [name, bytes.readInt32LE(4 * i)]));

function readCached(file, read) {
  try {
    return read(file);
  } catch {
    throw new Error(`${file} is damaged: delete it and try again`);
  }
}

function writeCached(file, picture) {
  const temporary = `${file}.${process.pid}-${threadId}`;
  const header = Buffer.from(new Int32Array(kHeader.map((name) => picture[name])).buffer);
  fs.writeFileSync(temporary, Buffer.concat([header, zlib.deflateSync(picture.data, {level: 1})]));
  fs.renameSync(temporary, file);
}

function showProgress(done, total) {
  if (process.stdout.isTTY) process.stdout.write(`\r  pictures ${done}/${total} `);
  if (process.stdout.isTTY && done === total) process.stdout.write('\r\x1b[K');
}

const areaOf = ({painting, width, height}) =>
    painting ? (painting.size?.[0] ?? painting.size ?? 2000) ** 2 : width * height;

const fileOf = (drawing, cacheDir) => path.join(cacheDir, digestOf(drawing));

/** Renders what isn't in the cache yet. */
export async function renderMissing(drawings, cacheDir) {
  const waiting = drawings.filter((drawing) => !fs.existsSync(fileOf(drawing, cacheDir)));
  waiting.sort((a, b) => areaOf(b) - areaOf(a));  // the largest take longest
  const total = waiting.length;
  let done = 0;
  const runWorker = () => new Promise((resolve, reject) => {
    const worker = new Worker(new URL(import.meta.url));
    let left = kPerWorker;
    const next = () => {
      const drawing = left-- > 0 && waiting.shift();
      worker.postMessage(drawing ? {drawing, file: fileOf(drawing, cacheDir)} : null);
    };
    worker.on('message', ({error}) => {
      if (error) return reject(new Error(error));
      showProgress(++done, total);
      next();
    });
    worker.on('error', reject);
    worker.on('exit', resolve);
    next();
  });
  const runThread = async () => {
    while (waiting.length) await runWorker();
  };
  const threads = Math.min(kThreads, Math.ceil(total / kPerThread));
  await Promise.all(Array.from({length: threads}, runThread));
}

export const readPicture = (drawing, cacheDir) => readCached(fileOf(drawing, cacheDir), (file) => {
  const bytes = fs.readFileSync(file);
  return {...readHeader(bytes), data: zlib.inflateSync(bytes.subarray(kHeaderSize))};
});

/** The same without its pixels. */
export const readSize = (drawing, cacheDir) => readCached(fileOf(drawing, cacheDir), (file) => {
  const handle = fs.openSync(file), bytes = Buffer.alloc(kHeaderSize);
  fs.readSync(handle, bytes);
  fs.closeSync(handle);
  return readHeader(bytes);
});

if (!isMainThread) {
  parentPort.on('message', async (job) => {
    // Ended from outside, the canvas package complains of leaks.
    if (!job) return parentPort.close();
    try {
      const picture = await render(job.drawing);
      writeCached(job.file, {...picture, ...findHole(picture)});
      globalThis.gc?.();  // by itself it doesn't see how large sheets are
      parentPort.postMessage({});
    } catch (error) {
      parentPort.postMessage({error: `${job.drawing.name}: ${error.message}`});
    }
  });
}
