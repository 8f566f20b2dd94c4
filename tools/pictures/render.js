// Renders drawings to pictures in a few threads, and keeps each one under a digest of its source.
import {Resvg} from '@resvg/resvg-js';
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {isMainThread, parentPort, threadId, Worker} from 'node:worker_threads';

import {drawOver, reduce, trim} from './pixels.js';
import {paintSky} from './sky.js';

// The renderer's own filters leave jagged edges: render larger, then reduce.
const kScale = 3;
const kThreads = Math.min(4, os.availableParallelism());
const kFormat = 1;  // raise it when the same source gives another picture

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

function render(drawing) {
  const picture =
      drawing.sky ? paintSky(drawing.width, drawing.height, drawing.sky) : renderShapes(drawing);
  if (drawing.sky && drawing.body) drawOver(picture, renderShapes(drawing));
  // A frame's border counts from the edges of its whole picture.
  return drawing.whole || drawing.border ? {...picture, left: 0, bottom: 0} : trim(picture);
}

function cacheFile(drawing, cacheDir) {
  const digest = createHash('sha256').update(JSON.stringify(
      [kFormat, kScale, drawing.whole, drawing.border, drawing.sky, toSvg(drawing)]));
  return path.join(cacheDir, digest.digest('hex').slice(0, 32));
}

function readCached(file) {
  try {
    const bytes = fs.readFileSync(file);
    const [width, height, left, bottom] = new Int32Array(bytes.buffer, bytes.byteOffset, 4);
    if (bytes.length !== 16 + width * height * 4) return null;
    return {width, height, left, bottom, data: bytes.subarray(16)};
  } catch {
    return null;
  }
}

function writeCached(file, {width, height, left, bottom, data}) {
  const temporary = `${file}.${process.pid}-${threadId}`;
  fs.writeFileSync(
      temporary,
      Buffer.concat([Buffer.from(new Int32Array([width, height, left, bottom]).buffer), data]));
  fs.renameSync(temporary, file);
}

function showProgress(done, total) {
  if (process.stdout.isTTY) process.stdout.write(`\r  pictures ${done}/${total} `);
  if (process.stdout.isTTY && done === total) process.stdout.write('\r\x1b[K');
}

/** Returns {drawing, trimmed} for each drawing. */
export async function renderAll(drawings, cacheDir) {
  fs.mkdirSync(cacheDir, {recursive: true});
  const files = new Map(drawings.map((drawing) => [drawing, cacheFile(drawing, cacheDir)]));
  const waiting = drawings.filter((drawing) => !fs.existsSync(files.get(drawing)));
  const total = waiting.length;
  let done = 0;
  const runThread = () => new Promise((resolve, reject) => {
    const worker = new Worker(new URL(import.meta.url));
    const next = () => {
      const drawing = waiting.shift();
      if (drawing)
        worker.postMessage({drawing, file: files.get(drawing)});
      else
        worker.terminate().then(resolve);
    };
    worker.on('message', ({error}) => {
      if (error) return reject(new Error(error));
      showProgress(++done, total);
      next();
    });
    worker.on('error', reject);
    next();
  });
  await Promise.all(Array.from({length: Math.min(kThreads, total)}, runThread));
  return drawings.map((drawing) => {
    const trimmed = readCached(files.get(drawing));
    if (!trimmed) throw new Error(`${files.get(drawing)} is damaged: delete it and try again`);
    return {drawing, trimmed};
  });
}

if (!isMainThread) {
  parentPort.on('message', ({drawing, file}) => {
    try {
      writeCached(file, render(drawing));
      parentPort.postMessage({});
    } catch (error) {
      parentPort.postMessage({error: `${drawing.name}: ${error.message}`});
    }
  });
}
