// What is precious in several places: crown, star and coins, of gold that mirrors its surroundings.
import * as gems from './gems.js';
// clang-format off
import {
  circle, downwards, fill, fineSheet, headline, kTurn, once, oval, path, place, polygon,
  randomFrom, rightwards, rounded, shadowed, solid, stroke, symbol
} from './kit.js';
// clang-format on

export const kGold = ['#4a1c04', '#a8560c', '#f0a020', '#ffd23e', '#ffec94', '#fffbe4'];
export const kSilver = ['#1c2440', '#56648e', '#a4b2d2', '#d8e2f4', '#f8fbff', '#ffffff'];

// Gold takes its colour from what it mirrors; these greys only make it lighter and darker.
export const kGoldSide = ['#5c5c5c', '#b4b4b4', '#8a8a8a', '#505050'];
const kGrey = '#8c8c8c';

/** Draws a golden body; `draw` paints its shape in greys. */
export function golden(pen, draw, look = {}) {
  rounded(
      pen, {metal: kGold, shine: 1, shadow: {colour: '#3a140873', down: 3, blur: 4}, ...look},
      draw);
}

export const goldenBall = (pen, x, y, radius) =>
    golden(pen, (pen) => fill(pen, kGrey, circle(x, y, radius)));

/** Words of polished metal on a dark rim, for titles. `y` is where they stand. */
export function metalWords(pen, text, x, y, size, {metal, rim, thick}) {
  const write = (pen, colour) => {
    headline(pen, size, size * 0.04);
    pen.fillStyle = colour;
    pen.fillText(text, x, y);
  };
  shadowed(pen, {colour: '#00000080', down: 5, blur: 4}, (pen) => {
    write(pen, rim);
    pen.strokeStyle = rim;
    pen.lineWidth = 2 * thick;
    pen.strokeText(text, x, y);
  });
  rounded(pen, {metal, shine: 1, height: 0.36}, (pen) => write(pen, '#a0a0a0'));
}

/** A small stone in a golden setting. */
export function mounted(pen, x, y, size, colours, cut = gems.kSmall) {
  golden(pen, (pen) => fill(pen, '#7a7a7a', circle(x, y, size * 0.58)), {shadow: null});
  gems.stone(pen, cut, x, y, size, {colours});
}

/** A crown with stones in the square of a symbol. */
export function crown(pen) {
  const tips = [[26, 74, 12], [76, 50, 12], [130, 22, 15], [184, 50, 12], [234, 74, 12]];
  const points = path(
      'M44 176L30 84Q56 118 72 120Q78 100 76 62Q98 108 108 110Q124 90 130 34' +
      'Q136 90 152 110Q162 108 184 62Q182 100 188 120Q204 118 230 84L216 176Q130 200 44 176z');
  const band = path('M40 160Q130 190 220 160L214 196Q130 226 46 196z');
  fill(pen, '#7a0a2c', oval(130, 150, 78, 26));  // its velvet
  golden(pen, (pen) => fill(pen, rightwards(30, 230, kGoldSide), points), {height: 0.7});
  for (const tip of tips) goldenBall(pen, ...tip);
  golden(pen, (pen) => fill(pen, rightwards(40, 220, kGoldSide), band));
  const stones = [
    [130, 136, 50, gems.kRuby],
    [84, 142, 31, gems.kSapphire],
    [176, 142, 31, gems.kSapphire],
    [60, 181, 23, gems.kEmerald],
    [96, 191, 23, gems.kRuby],
    [130, 195, 25, gems.kSapphire],
    [164, 191, 23, gems.kRuby],
    [200, 181, 23, gems.kEmerald],
  ];
  for (const each of stones) mounted(pen, ...each);
}

/** The crown with room for a word below it. */
export function smallCrown(pen) {
  pen.save();
  pen.translate(8, 2);
  pen.scale(0.94, 0.94);
  crown(pen);
  pen.restore();
}

const starShape = (x, y, radius) => polygon(Array.from({length: 10}, (_, i) => {
  const reach = radius * (i % 2 ? 0.54 : 1), angle = kTurn * (i / 10 - 0.25);
  return [x + reach * Math.cos(angle), y + reach * Math.sin(angle)];
}));

/** A thick star with a golden rim around `x`, `y`. */
export function star(pen, x, y, radius) {
  const shape = starShape(x, y, radius);
  const thick = (pen, colour, width) => {
    stroke(pen, colour, width, shape);
    fill(pen, colour, shape);
  };
  golden(pen, (pen) => thick(pen, '#5a5a5a', radius * 0.27));
  const face = downwards(y - radius, y + radius, ['#fff07a', '#ffcc24', '#ff9a0c']);
  rounded(
      pen, {height: 0.8, shade: '#c8580c', below: '#fff0a0'},
      (pen) => thick(pen, face, radius * 0.09));
}

/** The game's coin, polished. */
export const coin = symbol((pen) => {
  golden(
      pen, (pen) => fill(pen, rightwards(8, 252, kGoldSide), circle(130, 130, 122)), {height: 0.4});
  solid(
      pen, {edge: 9, depth: -0.9, shine: 0},
      (pen) =>
          fill(pen, downwards(30, 230, ['#e0840c', '#ffb420', '#ffca3c']), circle(130, 130, 99)));
  const shape = starShape(130, 135, 58);
  golden(pen, (pen) => {
    stroke(pen, '#a4a4a4', 18, shape);
    fill(pen, '#a4a4a4', shape);
  }, {height: 0.7, shadow: {colour: '#7a3404b0', down: 4, blur: 2}});
});

const kCoinSize = 100;
const coinFace = once(() => coin(2 * kCoinSize));

/** A coin that lies: `tilt` 0 faces us, 1 shows its edge. */
function lyingCoin(tilt) {
  const flat = Math.sqrt(1 - tilt * tilt), thick = 15 * tilt, middle = kCoinSize / 2;
  const edge = rightwards(0, kCoinSize, ['#7a3404', '#e89a1c', '#ffe070', '#d07a10', '#6a2c04']);
  return fineSheet(kCoinSize, kCoinSize, (pen) => {
    const rim = (down) => oval(middle, middle + down, 47, 47 * flat);
    for (let down = thick / 2; down >= -thick / 2; down -= 0.5) fill(pen, edge, rim(down));
    stroke(pen, '#5a240480', 1.5, rim(thick / 2));
    pen.translate(middle, middle - thick / 2);
    pen.scale(1, flat);
    place(pen, coinFace(), 0, 0, kCoinSize);
  });
}
const lyingCoins = once(() => [0.5, 0.66, 0.78, 0.86, 0.92].map(lyingCoin));

/** A hill of coins, `width` wide and `height` high, that stands on x, y. */
export function heap(pen, x, y, width, height, size, seed = 1) {
  const random = randomFrom(seed), pictures = lyingCoins(), reach = (width - size) / 2;
  const rows = Math.max(2, Math.round(height / (size * 0.2)));
  fill(
      pen, downwards(y - height, y, ['#c87a14', '#6a2c04']),
      path(`M${x - reach} ${y}Q${x - reach * 0.7} ${y - height} ${x} ${y - height}T${x + reach} ${
          y}z`));
  for (let row = 0; row <= rows; row++) {
    const down = row / rows, half = reach * down ** 0.62;
    const count = Math.max(1, Math.round(half * 2 / (size * 0.5)));
    for (let i = 0; i < count; i++) {
      const across = count === 1 ? 0 : (i + 0.6 * random() - 0.3) / (count - 1) * 2 - 1;
      const coinY = y - height * (1 - down) + size * 0.2 * (random() - 0.5);
      place(
          pen, pictures[Math.floor(random() * pictures.length)], x + across * half, coinY,
          size * (0.9 + 0.2 * random()), {turn: 0.5 * across + 0.7 * (random() - 0.5)});
    }
  }
}
