// Pictures are {width, height, data}: RGBA bytes, premultiplied by alpha, first row on top.

export function emptyPicture(width, height) {
  return {width, height, data: new Uint8Array(width * height * 4)};
}

/** Averages blocks of `factor` × `factor` pixels. */
export function reduce(source, factor) {
  const result =
      emptyPicture(Math.floor(source.width / factor), Math.floor(source.height / factor));
  const area = factor * factor;
  const stride = source.width * 4;
  let to = 0;
  for (let y = 0; y < result.height; y++) {
    for (let x = 0; x < result.width; x++) {
      const corner = y * factor * stride + x * factor * 4;
      let r = 0, g = 0, b = 0, a = 0;
      for (let row = 0; row < factor; row++) {
        let from = corner + row * stride;
        for (let column = 0; column < factor; column++, from += 4) {
          r += source.data[from];
          g += source.data[from + 1];
          b += source.data[from + 2];
          a += source.data[from + 3];
        }
      }
      result.data[to++] = (r / area + 0.5) | 0;
      result.data[to++] = (g / area + 0.5) | 0;
      result.data[to++] = (b / area + 0.5) | 0;
      result.data[to++] = (a / area + 0.5) | 0;
    }
  }
  return result;
}

export function clear(target, {x, y, width, height}) {
  for (let row = y; row < y + height; row++) {
    const start = (row * target.width + x) * 4;
    target.data.fill(0, start, start + width * 4);
  }
}

export function copyInto(target, source, x, y) {
  for (let row = 0; row < source.height; row++) {
    const from = row * source.width * 4;
    target.data.set(
        source.data.subarray(from, from + source.width * 4), ((y + row) * target.width + x) * 4);
  }
}

/** Cuts off the transparent edges; `left` and `bottom` tell how much went there. */
export function trim(source) {
  let left = source.width, right = -1, top = source.height, bottom = -1;
  for (let y = 0; y < source.height; y++) {
    for (let x = 0; x < source.width; x++) {
      if (source.data[(y * source.width + x) * 4 + 3] === 0) continue;
      left = Math.min(left, x);
      right = Math.max(right, x);
      top = Math.min(top, y);
      bottom = y;
    }
  }
  if (right < 0) throw new Error('the picture is empty');
  const result = emptyPicture(right - left + 1, bottom - top + 1);
  for (let row = 0; row < result.height; row++) {
    const from = ((top + row) * source.width + left) * 4;
    result.data.set(source.data.subarray(from, from + result.width * 4), row * result.width * 4);
  }
  return {...result, left, bottom: source.height - 1 - bottom};
}

const radiusOf = ({fullHeight}) => Math.round(fullHeight * 0.05);

/** The size of a picture blurred up and down, as speed does: it reaches further on both sides. */
export function blurredSize(source) {
  const reach = 3 * radiusOf(source);
  return {...source, height: source.height + 2 * reach, bottom: source.bottom - reach};
}

export function blurredDownwards(source) {
  const radius = radiusOf(source);  // three averages are close to a bell curve
  const reach = 3 * radius, stride = source.width * 4;
  const height = source.height + 2 * reach;
  let rows = new Float32Array(stride * height);
  rows.set(source.data, stride * reach);
  for (let pass = 0; pass < 3; pass++) {
    const result = new Float32Array(rows.length);
    const sums = new Float32Array(stride);
    for (let y = -radius; y < height; y++) {
      const enters = (y + radius) * stride, leaves = (y - radius - 1) * stride;
      for (let i = 0; i < stride; i++) {
        if (y + radius < height) sums[i] += rows[enters + i];
        if (leaves >= 0) sums[i] -= rows[leaves + i];
        if (y >= 0) result[y * stride + i] = sums[i] / (2 * radius + 1);
      }
    }
    rows = result;
  }
  const data = Uint8Array.from(rows, (value) => value + 0.5);
  return {...blurredSize(source), data};
}

export function isOpaque({data}) {
  for (let i = 3; i < data.length; i += 4)
    if (data[i] !== 255) return false;
  return true;
}

/** The largest empty rectangle within a large picture, as [left, bottom, right, top]. */
function findEmptyPlace({width, height, left, bottom, data}) {
  const kCell = 16, kLeast = 300000;  // pixels
  if (width * height < 2 * kLeast) return null;
  const pixels = new Uint32Array(data.buffer, data.byteOffset, width * height);
  const isEmpty = (column, row) => {
    for (let y = row * kCell; y < (row + 1) * kCell; y++) {
      const start = y * width + column * kCell;
      for (let i = start; i < start + kCell; i++)
        if (pixels[i]) return false;
    }
    return true;
  };
  const columns = Math.floor(width / kCell), rows = Math.floor(height / kCell);
  const heights = new Array(columns).fill(0);  // of the empty cells above
  let best = {area: kLeast / kCell ** 2};
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++)
      heights[column] = isEmpty(column, row) ? heights[column] + 1 : 0;
    for (let from = 0; from < columns; from++) {
      let least = Infinity;
      for (let to = from; to < columns && heights[to]; to++) {
        least = Math.min(least, heights[to]);
        const area = least * (to - from + 1);
        if (area > best.area) best = {area, from, to: to + 1, top: row + 1 - least, end: row + 1};
      }
    }
  }
  if (!best.end) return null;
  const up = (cells) => bottom + height - cells * kCell;
  return [left + best.from * kCell, up(best.end), left + best.to * kCell, up(best.top)];
}

export const kHole = ['holeLeft', 'holeBottom', 'holeRight', 'holeTop'];
export const hasHole = ({holeLeft, holeRight}) => holeRight > holeLeft;

/** Such as the middle of a frame: who draws the picture can leave it out. */
export function findHole(picture) {
  const sides = findEmptyPlace(picture) ?? kHole.map(() => 0);
  return Object.fromEntries(kHole.map((name, i) => [name, sides[i]]));
}
