// The wave that breaks over the screen on the way into the storm and back.
// clang-format off
import {
  bell, blend, box, circle, clamp, clouds, fade, fill, glow, inside, kTurn, layOver, mix, onCurve,
  painted, polygon, ramp, randomFrom, rgb, sheet, solid, toned, withOpacity
} from '../kit.js';
// clang-format on

const kSize = [2200, 1240];

// Its outline, seen from the middle of the hollow: over the back to the tip of the lip, and down
// the hollow from there.
const kEye = [1830, 830];
const kBack = [
  [2020, 2600], [700, 2500], [-130, 1760], [50, 1190], [220, 810], [460, 520], [775, 300],
  [1130, 165], [1500, 125], [1790, 205], [1975, 380], [2040, 590]
];
const kHollow = [
  [1980, 1560], [1800, 1290], [1640, 1010], [1600, 780], [1680, 600], [1820, 505], [1950, 500],
  [2040, 590]
];
const kCrest = [0.27, 1];  // the part of the back that foams

/** Clockwise from straight below. */
function angleOf(x, y) {
  const angle = Math.atan2(y - kEye[1], x - kEye[0]) - 1.3;
  return angle < 0 ? angle + kTurn : angle;
}

/** A function from an angle to the distance at which a line is seen there. */
function distancesOf(line) {
  const steps = 720, table = [];
  let last = 0;
  for (let i = 0; i <= 20000; i++) {
    const [x, y] = onCurve(line, i / 20000), place = angleOf(x, y) / kTurn * steps;
    for (; last <= place; last++) table[last] = Math.hypot(x - kEye[0], y - kEye[1]);
  }
  return (angle) => {
    const place = Math.min(angle / kTurn * steps, table.length - 1.001), index = Math.floor(place);
    return mix(table[index], table[index + 1], place - index);
  };
}

/** Water that is drawn up into the lip; where it gets thin, light comes through. */
function water() {
  const back = distancesOf(kBack), hollow = distancesOf(kHollow);
  const depths = ramp([
    ['#d2fff2', 0], ['#74eadb', 0.12], ['#22b4bd', 0.3], ['#0f7d9e', 0.48], ['#0a4d78', 0.7],
    ['#052a49', 1]
  ]);
  const [light, foam, shade, dark] = ['#a8ffe6', '#f2ffff', '#076a86', '#03203c'].map(rgb);
  return painted(...kSize, (x, y) => {
    const angle = angleOf(x, y), inner = hollow(angle), outer = back(angle);
    const far = clamp((Math.hypot(x - kEye[0], y - kEye[1]) - inner) / (outer - inner));
    const across = far + 0.05 * clouds(angle * 3, far * 4, 3, 21), up = fade(1240, 100, y);
    const threads = clouds(across * 34, angle * 1.7, 4, 5);
    const broad = clouds(across * 9, angle, 3, 14);
    const depth = clamp(1 - up + 0.36 * (broad - 0.5) + 0.22 * (threads - 0.5));
    // A net of foam that the water pulls apart
    const ridge = 1 - Math.abs(2 * clouds(across * 20, angle * 3.4, 4, 40) - 1);
    const lace = fade(0.86, 0.99, ridge) * fade(0.42, 0.62, clouds(across * 5, angle * 4, 2, 61));
    const scraps = 0.42 * (clouds(across * 26, angle * 9, 4, 70) - 0.6);  // torn from the crest
    return blend(
        depths(depth), [light, 0.5 * bell(far - 0.72, 0.2) * fade(0.35, 1, up)],
        [foam, 0.6 * fade(0.6, 0.8, threads) * (0.1 + 0.9 * up)],
        [shade, 0.6 * fade(0.47, 0.26, threads) * up], [foam, 0.8 * lace * (0.2 + 0.8 * up)],
        [foam, (0.35 + 0.6 * up) * fade(0.88, 0.98, far + scraps)], [dark, 0.7 * fade(0.2, 0, far)],
        [light, 0.8 * bell(far - 0.012, 0.008)]);
  });
}

/** Where the crest is and which way its foam is thrown, from 0 at the end of the back to 1. */
function crestAt(part) {
  const place = mix(...kCrest, part);
  const [x, y] = onCurve(kBack, place), [nextX, nextY] = onCurve(kBack, Math.min(1, place + 0.004));
  const [beforeX, beforeY] = onCurve(kBack, place - 0.004);
  return {x, y, angle: Math.atan2(nextY - beforeY, nextX - beforeX)};
}

/** Foam reaches out like claws, each with smaller ones on it. */
function claw(pen, random, x, y, angle, length, size, bend) {
  const steps = Math.ceil(length / size * 3);
  for (let i = 0; i < steps; i++) {
    const rest = 1 - i / steps;
    x += Math.cos(angle) * length / steps;
    y += Math.sin(angle) * length / steps;
    angle += bend / steps * (1.7 - 1.2 * rest);
    fill(pen, '#ffffff', circle(x, y, size * (0.2 + 0.8 * rest) * (0.75 + 0.4 * random())));
    if (size > 8 && random() < 0.24) {
      claw(pen, random, x, y, angle - 0.8 + 0.5 * random(), length * 0.4 * rest, size / 2, bend);
    }
  }
}

/** Balls of foam along the crest, up to `reach` beside it. */
function billows(pen, random, count, reach, size) {
  for (let i = 0; i < count; i++) {
    const part = random(), {x, y, angle} = crestAt(part);
    const thick = 0.25 + 0.75 * fade(0, 0.6, part) * (0.4 + clouds(part * 16, 1, 2, 3));
    const aside = reach * thick * (random() + random() - 0.8);
    const radius = size * thick * (0.2 + 0.9 * random() ** 2);
    fill(pen, '#ffffff', circle(x - Math.sin(angle) * aside, y + Math.cos(angle) * aside, radius));
  }
}

/** Foam in the light of the storm: its shades are the water's colours. */
function foam(pen, colours, draw) {
  const bump = (x, y) => 30 * clouds(x / 30, y / 30, 4, 8);
  const look = {edge: 14, depth: 1.1, shine: 0.1, gloss: 8, soft: 1.5, bump};
  const lit = sheet(...kSize, (pen) => solid(pen, look, (pen) => {
                                draw(pen);
                                inside(pen, (pen) => fill(pen, '#b0b0b0', box(0, 0, ...kSize)));
                              }));
  layOver(pen, toned(lit, colours), {colour: '#04345866', down: 10, blur: 8});
}

function crest(pen) {
  const random = randomFrom(12);
  for (let i = 0; i < 260; i++) {  // mist
    const {x, y} = crestAt(random()), far = Math.min(1, x / 800);
    glow(pen, x - 60 * far, y - 50 * random(), (60 + 100 * random()) * far, '#d8f6ff', 0.055, true);
  }
  foam(pen, ['#1b7c9c', '#6fc3d8', '#b4e6f0', '#e2f8fc'], (pen) => {
    billows(pen, random, 1600, 84, 22);
  });
  foam(pen, ['#2a8fae', '#a9e2ee', '#f2fdff', '#ffffff'], (pen) => {
    const claws = 46;
    for (let i = 0; i < claws; i++) {
      const part = (i + random()) / claws, {x, y, angle} = crestAt(0.3 + 0.7 * part);
      const length = mix(50, 210, part) * (0.5 + 0.9 * random());
      claw(pen, random, x, y, angle + 0.4 + 0.5 * random(), length, mix(8, 19, random()), 1.5);
    }
    billows(pen, random, 1500, 44, 24);
  });
  for (let i = 0; i < 900; i++) {  // spray, which the wind takes back
    const {x, y, angle} = crestAt(random() ** 0.7), far = 170 * random() ** 2.2;
    const away = angle - 1.9 + 1.2 * random();
    const drop = circle(
        x + (far + 20) * Math.cos(away), y + (far + 20) * Math.sin(away), 1.2 + 6 * random() ** 4);
    fill(pen, withOpacity('#f2ffff', 0.5 + 0.5 * random()), drop);
  }
}

export function wave() {
  const outline = polygon([kBack, [...kHollow].reverse()].flatMap(
      (line) => Array.from({length: 200}, (_, i) => onCurve(line, i / 199))));
  return sheet(...kSize, (pen) => {
    pen.save();
    pen.clip(outline);
    pen.drawImage(water(), 0, 0);
    pen.restore();
    crest(pen);
  });
}
