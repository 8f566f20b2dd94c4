// Fire Mountain's frame: reels of dark basalt in a wall with glowing cracks.
// clang-format off
import {
  bell, box, clouds, downwards, fade, fill, headline, inside, kTurn, lit, mix, noise, once,
  painted, polygon, raisedLetters, ramp, rgb, sheet, shining, solid
} from '../kit.js';
// clang-format on


import {kHeat, kHollow, stoneAt} from './materials.js';

// clang-format on

export const reelColour = '#261b1a';
const kWall = ['#2a1e1e', '#443432', '#5a4844'];
const kBasalt = rgb('#3a2a2a');

/** The same for broken rock: no crack runs straight. Its stones are about 60 wide. */
const rockAt = (x, y) => stoneAt(
    x / 62 + 0.5 * clouds(x / 30, y / 30, 3), y / 62 + 0.5 * clouds(x / 30 + 50, y / 30, 3));

/** Fills what `draw` draws with broken rock; between some of its stones it glows. */
function rockWall(pen, width, height, draw) {
  const shades = ramp(kWall);
  const stones = painted(width, height, (x, y) => shades(rockAt(x, y).stone), 2);
  const cracks = painted(width, height, (x, y) => {
    const active = fade(0.3, 0.56, clouds(x / 120 + 4, y / 120 + 7, 3));
    const hot = active && active * bell(rockAt(x, y).toCrack, 0.045);
    return hot > 0.05 && [...kHeat(0.3 + 0.65 * hot), fade(0.05, 0.4, hot)];
  });
  const bump = (x, y) => 7 * fade(0, 0.3, rockAt(x, y).toCrack) + 3.5 * clouds(x / 9, y / 9, 3);
  const shadow = {colour: '#000000d0', down: 8, blur: 12};
  solid(pen, {edge: 7, depth: 1.2, shine: 0.2, soft: 0.5, bump, shadow}, (pen) => {
    draw(pen);
    inside(pen, (pen) => pen.drawImage(stones, 0, 0));
  });
  shining(pen, 16, (pen) => {
    draw(pen);
    pen.globalCompositeOperation = 'source-in';
    pen.drawImage(cracks, 0, 0);
  });
}

/** A box with the uneven edge of broken rock. */
function brokenBox(x, y, width, height, radius) {
  const corners = [[1, 0, -0.25], [1, 1, 0], [0, 1, 0.25], [0, 0, 0.5]];  // right, down, turn
  const points = corners.flatMap(([right, down, turn]) => [0, 1, 2, 3, 4].map((step) => {
    const angle = (turn + step / 16) * kTurn;
    return [
      x + (right ? width - radius : radius) + radius * Math.cos(angle),
      y + (down ? height - radius : radius) + radius * Math.sin(angle),
    ];
  }));
  return polygon(points.flatMap(([fromX, fromY], i) => {
    const [toX, toY] = points[(i + 1) % points.length];
    const steps = Math.ceil(Math.hypot(toX - fromX, toY - fromY) / 7);
    return Array.from({length: steps}, (_, step) => {
      const atX = mix(fromX, toX, step / steps), atY = mix(fromY, toY, step / steps);
      return [
        atX + 9 * (noise(atX / 15, atY / 15) - 0.5),
        atY + 9 * (noise(atX / 15, atY / 15, 4) - 0.5),
      ];
    });
  }));
}

const kReels = {
  columns: 6,
  width: 960,
  height: 705
};
const kMargin = 60;  // the frame and its shadow around the reels

function frameAroundReels() {
  const width = kReels.width + 2 * kMargin, height = kReels.height + 2 * kMargin;
  const outside = brokenBox(20, 20, width - 40, height - 40, 46);
  const inner = box(kMargin, kMargin, kReels.width, kReels.height, 16);
  return sheet(width, height, (pen) => {
    rockWall(pen, width, height, (pen) => {
      fill(pen, '#000000', outside);
      pen.globalCompositeOperation = 'destination-out';
      fill(pen, '#000000', inner);
    });
  });
}

/** Dark drums of basalt; embers glow between them. */
function reels() {
  const {width, height, columns} = kReels, cell = width / columns;
  const drums = painted(width, height, (x, y) => {
    const side = 2 * Math.abs(x % cell / cell - 0.5), end = 2 * Math.abs(y / height - 0.5);
    const light = (1 - 0.45 * side ** 2) * (1 - 0.55 * end ** 4);
    return lit(kBasalt, light * (0.65 + 0.75 * clouds(x / 60, y / 60, 5)));
  }, 2);
  const embers =
      downwards(0, height, ['#ff7a2040', '#ff9a3ae0', '#ff8a2a90', '#ffb050e0', '#ff7a2060']);
  return sheet(width, height, (pen) => {
    pen.drawImage(drums, 0, 0);
    shining(pen, 24, (pen) => {
      for (let x = cell; x < width - 1; x += cell) fill(pen, embers, box(x - 1, 0, 2, height));
    });
  });
}

/** The slab on which multipliers add up. */
export function panel() {
  const width = 376, height = 412;
  const slab = brokenBox(20, 20, width - 40, height - 40, 40);
  return sheet(width, height, (pen) => {
    rockWall(pen, width, height, (pen) => fill(pen, '#000000', slab));
    solid(pen, kHollow, (pen) => fill(pen, '#1c1212', box(44, 44, width - 88, height - 88, 24)));
  });
}

// ---- What stands around the reels

/** Letters of lava. */
function title() {
  return sheet(760, 140, (pen) => {
    shining(pen, 24, (pen) => {
      headline(pen, 84, 3);
      pen.lineWidth = 14;
      pen.strokeStyle = '#a03008';
      pen.strokeText('FIRE MOUNTAIN', 380, 100);
    });
    raisedLetters(pen, 'FIRE MOUNTAIN', 380, 100, 84, {
      colours: ['#fffbd2', '#ffe04a', '#ff8a1a', '#e8320a'],
      rim: '#1a0a0a',
      shadow: {colour: '#000000c0', down: 6, blur: 4},
      spacing: 3,
    });
  });
}

const kMachine = {
  reels: {x: 720, y: 222, paint: reels},
  frame: {x: 720 - kMargin, y: 222 - kMargin, paint: once(frameAroundReels)},
  title: {x: 820, y: 112, paint: once(title)},
};

export const frame = {
  base: kMachine,
  feature: {...kMachine, panel: {x: 260, y: 270, paint: panel}},
};

export const grid = {
  columns: 6,
  rows: 5,
  cell: [160, 141],
  middle: [960, 514],
  size: 132
};
