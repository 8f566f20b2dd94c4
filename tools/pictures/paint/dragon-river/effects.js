// What comes and goes on the reels of Dragon River.
// clang-format off
import {
  blade, circle, downwards, fill, mix, onCurve, path, polygon, randomFrom, sheet, solid, stroke
} from '../kit.js';
// clang-format on

import {ball} from './multipliers.js';

const kFoot = [-40, 1300];
const kCrest = [
  kFoot, [300, 880], [640, 500], [1020, 190], [1380, 90], [1720, 150], [1940, 320], [2010, 520]
];
const kHollow = [[2010, 520], [1870, 450], [1740, 560], [1660, 760], [1690, 1000], [1880, 1420]];

/** A wave that breaks to the right; its foam reaches out like claws. */
const wave = () => sheet(2200, 1240, (pen) => {
  const random = randomFrom(12);
  const trace = (line) => Array.from({length: 61}, (_, i) => onCurve(line, i / 60));
  const line = (points) => path(`M${points.map((point) => point.join(' ')).join('L')}`);
  const crest = trace(kCrest), hollow = trace(kHollow);
  const body = polygon([...crest, ...hollow, [-40, 1420]]);
  fill(pen, downwards(80, 1240, ['#d8fbff', '#48bfe0', '#126da4', '#06304f']), body);
  pen.save();
  pen.clip(body);
  for (let i = 1; i < 17; i++) {  // streaks that run up into the crest
    const part = i / 17, top = onCurve(kCrest, 1 - part);
    const between = ([x, y]) => [mix(x, kFoot[0], part), mix(y, kFoot[1], part)];
    const [fromX, fromY] = between(hollow[0]);
    const streak = hollow.map((point, k) => {
      const [x, y] = between(point), rest = (1 - k / 60) ** 2;
      return [x + (top[0] - fromX) * rest, y + (top[1] - fromY) * rest];
    });
    stroke(pen, i % 3 ? '#e6fdff66' : '#06406a80', 5 + 9 * random(), line(streak));
  }
  for (const width of [150, 90, 40]) stroke(pen, '#04243c4d', width, line(hollow));
  pen.restore();
  const foam = (far, size, colour) => {
    const [x, y] = crest[24 + Math.floor(36 * random())];
    const away = far * random() ** 2;
    fill(pen, colour, circle(x + away * 0.7, y + away * (random() - 0.9), size * (0.3 + random())));
  };
  for (let i = 0; i < 120; i++) foam(40, 26, '#bfeefa');
  for (let i = 26; i < 61; i += 1.5) {
    const [x, y] = onCurve(kCrest, i / 60), angle = 0.1 + 1.9 * (i / 60) ** 2 + 0.5 * random();
    const length = 70 + 80 * random();
    const tip = [x + length * Math.cos(angle), y + length * Math.sin(angle)];
    solid(pen, {edge: 9, depth: 0.6, shine: 0.4}, (pen) => {
      fill(pen, '#f4ffff', blade(x - 14, y, ...tip, 15, 0.25));
    });
  }
  for (let i = 0; i < 150; i++) foam(30, 18, '#f6ffff');
  for (let i = 0; i < 90; i++) foam(190, 8, '#f6ffffd9');
});

export const effects = {
  // Balls of the ladder; the game writes on them.
  'ball-used': {paint: () => ball('used')},
  'ball-now': {paint: () => ball('now')},
  'ball-next': {paint: () => ball('next')},
  'ball-last': {paint: () => ball('last')},
  wave: {paint: wave},
};
