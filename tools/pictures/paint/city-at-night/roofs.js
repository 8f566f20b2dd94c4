// What the full glass of City at Night starts: one looks over the roofs, a row of houses for each
// risk, with bats before the moon. Houses are drawn 100 wide with their eaves at y = 0.
// clang-format off
import {
  bell, box, circle, clamp, clouds, css, downwards, fade, fill, glow, icon, inside, kGoldLetters,
  kGround, lit, mixColours, oval, painted, path, place, ramp, randomFrom, rgb, rightwards, sheet,
  shining, sideLit, solid, stroke, word
} from '../kit.js';
// clang-format on


import {kFarTowers, kNearTowers, neon, skyline} from './neon.js';

const kMoonlight = '#bff4ff';
const kGoldSign = '#ffcf4d';
const kGrownSign = '#ff5aa8';
const kBatsSign = '#ff3a4a';
const kHouseColours = [  // wall above and below, roof above and below
  ['#3a6a86', '#14303f', '#9a3a5c', '#4c1c34'], ['#8a4a56', '#34182a', '#34788a', '#163c4c'],
  ['#2f7a80', '#103438', '#c0683c', '#5a2a20'], ['#5a6a92', '#1c2642', '#34989a', '#144650'],
  ['#a0643c', '#3c2018', '#466aa0', '#1c3452'], ['#3f8a70', '#143a34', '#9a4674', '#461c38'],
  ['#7a4a72', '#2c1a30', '#d08a40', '#5c3a1e']
];
const kKinds = {
  open: {window: ['#fff2b0', '#ffb84a']},
  locked: {colours: ['#1e3a4e', '#0c1c28', '#2a4e64', '#142a3a'], window: ['#122a3a', '#0a1822']},
  bats: {colours: ['#4a182e', '#16060f', '#6a1830', '#280a16'], window: ['#ff6a6a', '#c8102a']},
};

// ---- Roofs

function pane(pen, x, y, width, height, frame, light) {
  const bars = path(`M${x + width / 2} ${y}v${height}M${x} ${y + height * 0.45}h${width}`);
  fill(pen, frame, box(x - 1.6, y - 1.6, width + 3.2, height + 3.2, 2));
  fill(pen, downwards(y, y + height, light), box(x, y, width, height, 1));
  stroke(pen, frame, 1.4, bars);
}

/** A roof of tiles that catches the moonlight on its edge. */
function tiled(pen, [, , high, low], outline) {
  const shape = path(outline), row = 'q4.5 7 9 0'.repeat(14);
  solid(pen, {edge: 2, depth: 0.8, shine: 0.2, soft: 0.3}, (pen) => {
    fill(pen, downwards(-50, 6, [high, low]), shape);
    inside(pen, (pen) => {
      for (let i = 0; i < 9; i++) {
        const x = i % 2 * 4.5 - 12, y = 6 * i - 48;
        stroke(pen, '#00000050', 1.3, path(`M${x} ${y}${row}`));
        stroke(pen, '#dff8ff28', 0.8, path(`M${x} ${y + 1.4}${row}`));
      }
    });
  });
  stroke(pen, `${kMoonlight}70`, 1, shape);
}

const block = (pen, colour, ...shapes) =>
    solid(pen, {edge: 2}, (pen) => fill(pen, colour, ...shapes));

function chimney(pen, x, y, [, , high, low]) {
  block(pen, low, box(x - 5, y, 10, 40));
  block(pen, high, box(x - 6.5, y - 3, 13, 5, 1.5));
}

const flatRoof = (pen, colours) => tiled(pen, colours, 'M-1 -5H101V4H-1z');
const mast = (pen, x, y, colour) =>
    stroke(pen, colour, 1.8, path(`M${x} -5V${y}M${x - 8} ${y + 8}h16M${x - 5} ${y + 15}h10`));

/** Each draws what stands above the eaves, from back to front. */
const kRoofs = {
  gable(pen, colours, light) {
    chimney(pen, 76, -46, colours);
    tiled(pen, colours, 'M-3 4L50 -42L103 4z');
    fill(pen, colours[3], circle(50, -13, 8));
    fill(pen, light[0], circle(50, -13, 6));
    stroke(pen, colours[3], 1.5, path('M50 -19v12M44 -13h12'));
  },
  mansard(pen, colours, light) {
    chimney(pen, 20, -46, colours);
    tiled(pen, colours, 'M-2 3L12 -32H88L102 3z');
    for (const x of [34, 66]) {
      block(pen, colours[0], path(`M${x - 9} -3V-17L${x} -26L${x + 9} -17V-3z`));
      fill(pen, light[0], box(x - 5, -16, 10, 12, 1));
    }
  },
  steps(pen, colours, light) {
    tiled(pen, colours, 'M1 3V-8H15V-20H29V-32H42V-42H58V-32H71V-20H85V-8H99V3z');
    pane(pen, 41, -24, 18, 18, colours[3], light);
  },
  tank(pen, colours) {
    stroke(pen, colours[3], 3, path('M62 0V-14M84 0V-14'));
    block(pen, colours[2], box(59, -38, 28, 25, 2));
    tiled(pen, colours, 'M56 -37L73 -50L90 -37z');
    mast(pen, 22, -39, colours[2]);
    flatRoof(pen, colours);
  },
  turret(pen, colours, light) {
    tiled(pen, colours, 'M-1 3L8 -12H92L101 3z');
    block(pen, colours[0], box(35, -34, 30, 24, 1));
    pane(pen, 44, -30, 12, 15, colours[3], light);
    tiled(pen, colours, 'M31 -33L50 -64L69 -33z');
    shining(pen, 8, (pen) => fill(pen, '#ffe27a', circle(50, -65, 2.6)));
  },
  flat(pen, colours, light) {
    mast(pen, 80, -35, colours[2]);
    block(pen, colours[0], box(16, -17, 34, 14, 2));
    fill(pen, light[0], box(22, -13, 8, 7, 1), box(33, -13, 8, 7, 1));
    flatRoof(pen, colours);
  },
};

// ---- Houses

/** The sign on a house tells what a risk on it brings. Without a text the game writes it. */
function sign(pen, kind, text, grown = text > 'x2') {
  const frame = box(13, 12, 74, 44, 9);
  fill(pen, kind === 'open' ? '#1c0a20' : '#08141c', frame);
  if (kind === 'locked') {
    stroke(pen, '#4a7086', 3, frame);
    pen.globalAlpha = 0.5;
    icon(pen, 'icon:padlock', 50, 34, 34);
    pen.globalAlpha = 1;
  } else if (kind === 'bats') {
    neon(pen, kBatsSign, 3, frame);
    shining(pen, 10, (pen) => bat(pen, 50, 33, 62, 'up', 0, '#ff4a58'));
  } else {
    neon(pen, grown ? kGrownSign : kGoldSign, 3, frame);
  }
  if (!text) return;
  const colours = grown ? ['#ffffff', '#ffd0e8', '#ff6ab0'] : kGoldLetters;
  word(pen, text, 50, 47, 40, {thick: 0.05, colours});
}

/** `kind` is open, locked (dark) or bats (theirs, which ends the game). */
function house(pen, roof, kind, ownColours, text) {
  const {window, colours = ownColours} = kKinds[kind], low = 275;  // hidden by the next row
  const random = randomFrom(roof.length + ownColours[0].charCodeAt(1));
  const moonlight =
      rightwards(0, 100, [`${kMoonlight}40`, `${kMoonlight}00`, '#00000000', '#00000070']);

  solid(pen, {edge: 2, depth: 0.7, shine: 0.1}, (pen) => {
    fill(pen, downwards(0, low, [colours[0], colours[1]]), box(3, 0, 94, low));
    inside(pen, (pen) => {
      for (let y = 0; y < low; y += 5)  // bricks
        for (let x = y % 10 ? 3 : 9; x < 97; x += 12)
          fill(pen, random() < 0.5 ? '#00000018' : '#ffffff0a', box(x, y, 11, 4));
      fill(pen, moonlight, box(0, 0, 100, low));
    });
  });
  kRoofs[roof](pen, colours, window);
  sign(pen, kind, text);
  for (let y = 65; y < low; y += 30) {
    for (const x of [15, 41, 67]) {
      const asleep = kind === 'open' && random() < 0.3;
      pane(pen, x, y, 18, 20, colours[3], asleep ? kKinds.locked.window : window);
      fill(pen, '#ffffff30', box(x - 3, y + 21, 24, 2.5, 1));
    }
  }
  fill(pen, downwards(60, 190, ['#050a1400', '#050a14e0']), box(3, 60, 94, low - 60));
}

/** A house by itself. Its eaves lie at 0.7 of the width; 272 fits the front row. */
const houseAlone = (roof, kind, colours, text, width = 272) =>
    sheet(width * 1.1, width * 3.4, (pen) => {
      pen.scale(width * 0.0094, width * 0.0094);
      pen.translate(8.5, 74);
      house(pen, roof, kind, colours, text);
    });

/** Lies over the sign of an open house that has grown: its middle is that of the sign. */
const grownSign = () => sheet(270, 190, (pen) => {
  pen.scale(2.557, 2.557);
  pen.translate(52.8 - 50, 37.2 - 34);
  sign(pen, 'open', '', true);
});

const kRepainted = {gable: 6, mansard: 5, steps: 1, flat: 4};  // a second look of some open houses

export const houses = {
  ...Object.fromEntries(Object.keys(kRoofs).flatMap(
      (roof, i) => Object.keys(kKinds).map(
          (kind) => [`${roof}-${kind}`, {paint: () => houseAlone(roof, kind, kHouseColours[i])}]))),
  ...Object.fromEntries(Object.entries(kRepainted).map(
      ([roof, i]) => [`${roof}-open-2`, {paint: () => houseAlone(roof, 'open', kHouseColours[i])}])),
  'grown-sign': {paint: grownSign},
};

/** Seven houses of a `width`, with their eaves at `y`; `haze` is how much air lies before them. */
function row(texts, y, width, seed, haze) {
  const air = rgb('#2f8298');
  const hazy = (colours) => colours.map((colour) => css(mixColours(rgb(colour), air, haze)));
  return sheet(kGround.width, kGround.height, (pen) => {
    texts.split(', ').forEach((text, i) => {
      const [roof, kind, sign] = text.split(' ');
      const colours = kHouseColours[(i * 3 + seed) % kHouseColours.length];
      const picture = houseAlone(roof, kind, hazy(colours), sign, width);
      const x = kGround.width / 2 + (i - 3.55) * width;
      pen.drawImage(picture, x, y - 0.7 * width + i * seed % 3 * 2);
    });
  });
}
const kBackRow = 'steps open x2, gable locked, turret open x2, mansard bats, gable open x5, ' +
    'tank locked, mansard open x2';
const kMiddleRow = 'mansard open x2, gable open x3, flat locked, mansard open x2, steps locked, ' +
    'mansard open x2, gable bats';
const kFrontRow = 'gable locked, flat open x2, steps open x2, mansard bats, mansard open x2, ' +
    'gable open x3, mansard locked';

// ---- The moon, its light and the bats before it

const kMoon = {
  x: 1420,
  y: 238,
  radius: 160
};

/** Clouds that the moon lights from behind. */
function sky() {
  const air =
      ramp([['#030812', 0], ['#08203a', 0.3], ['#125070', 0.6], ['#2a9aac', 0.85], ['#7ce0d8', 1]]);
  const white = rgb('#e8fff4'), random = randomFrom(2);
  const cloudAt = (x, y) => clouds(x / 330 + clouds(x / 200, y / 90, 3), y / 88, 5);
  const picture = painted(kGround.width, kGround.height, (x, y) => {
    const cloud = cloudAt(x, y), thick = fade(0.45, 0.72, cloud);
    const away = Math.max(0, Math.hypot(x - kMoon.x, y - kMoon.y) - kMoon.radius);
    const edge = clamp(0.4 + 9 * (cloudAt(x, y + (y < kMoon.y ? 8 : -8)) - cloud));
    const light = Math.exp(-away / 210) * (0.36 + 0.6 * thick * edge);
    return mixColours(lit(air((y - 60) / 640), 1 - 0.35 * thick), white, light + 0.05 * thick);
  }, 3);
  const pen = picture.getContext('2d');
  for (let i = 0; i < 240; i++) {  // stars
    const x = kGround.width * random(), y = 400 * random(), size = 0.6 + 1.5 * random() ** 2;
    pen.globalAlpha = 0.3 + 0.7 * random();
    fill(pen, '#e8fbff', circle(x, y, size));
  }
  return picture;
}

/** The full moon with its seas and craters, in its own light. */
function moon() {
  const {radius} = kMoon, middle = 2 * radius;
  const craters = [  // right, down and size, in parts of the radius
    [-0.4, 0.45, 0.13], [0.45, -0.3, 0.1], [0.1, 0.6, 0.08], [-0.55, -0.2, 0.08], [0.6, 0.35, 0.12],
    [-0.05, -0.62, 0.09], [0.2, 0.1, 0.06]
  ];
  const disc = painted(2 * radius, 2 * radius, (pixelX, pixelY) => {
    const x = pixelX / radius - 1, y = pixelY / radius - 1, away = Math.hypot(x, y);
    if (away > 1) return null;
    const bulge = 2 / (0.6 + Math.sqrt(1 - away * away));  // its seas bend with the ball
    const seas = fade(0.5, 0.68, clouds(x * bulge * 1.3 + 4, y * bulge * 1.3 + 2, 5));
    let light = 0.97 - 0.2 * seas + 0.12 * (clouds(x * bulge * 6, y * bulge * 6, 4) - 0.5);
    for (const [right, down, size] of craters) {
      const place = Math.hypot(x - right, y - down) / size;
      light += 0.1 * bell(place - 1, 0.18) * (y > down ? 1 : -0.7) - (place < 1 ? 0.05 : 0);
    }
    return [...lit([260, 252, 220], light - 0.16 * away ** 6), clamp((1 - away) * radius)];
  });
  return sheet(2 * middle, 2 * middle, (pen) => {
    glow(pen, middle, middle, middle, '#fffbe0', 0.8, true);
    place(pen, disc, middle, middle);
  });
}

/** Mist that lies in a street, to drift. */
const mist = (colour, height) => painted(kGround.width, height, (x, y) => {
  const wisps = fade(0.2, 0.65, clouds(x / 210, y / 46, 5));
  return [...rgb(colour), 0.9 * wisps * bell(y - height / 2, height / 4.2)];
}, 3);

const kWings = {
  up: 'M50 26C48 20 46 17 44 14L46 20H44C40 10 24 4 3 8C11 14 13 22 12 31C18 26 25 28 28 36' +
      'C33 30 39 32 42 41C44 38 46 38 47 40L50 48L53 40C54 38 56 38 58 41C61 32 67 30 72 36' +
      'C75 28 82 26 88 31C87 22 89 14 97 8C76 4 60 10 56 20H54L56 14C54 17 52 20 50 26z',
  down: 'M50 20C48 15 46 12 44 9L46 16C38 14 22 18 6 40C14 37 20 39 23 45C28 38 34 37 38 42' +
      'C41 37 45 37 47 42L50 47L53 42C55 37 59 37 62 42C66 37 72 38 77 45C80 39 86 37 94 40' +
      'C78 18 62 14 54 16L56 9C54 12 52 15 50 20z',
};

/** A bat around x, y with its wings up or down. */
function bat(pen, x, y, size, wings, turn, colour = '#060a12') {
  pen.save();
  pen.translate(x, y);
  pen.rotate(turn);
  pen.scale(size / 100, size / 100);
  pen.translate(-50, -28);
  fill(pen, colour, path(kWings[wings]));
  pen.restore();
}

/** A bat so near that one sees its red eyes and the moonlight on its back. */
function nearBat(pen, x, y, size, wings, turn = 0) {
  sideLit(pen, [['#9fe8ff', -1, -3]], (pen) => bat(pen, x, y, size, wings, turn));
  for (const side of [-1, 1])
    glow(pen, x + side * size * 0.024, y - size * 0.04, size * 0.03, '#ff4a6a', 1, true);
}

export const bats = {
  'bat-up': {paint: () => sheet(200, 120, (pen) => nearBat(pen, 100, 58, 190, 'up'))},
  'bat-down': {paint: () => sheet(200, 120, (pen) => nearBat(pen, 100, 58, 190, 'down'))},
};

/** A swarm that flows along a wave, with a few large bats before it. */
const swarm = () => sheet(1120, 480, (pen) => {
  const random = randomFrom(14), [near, far] = ['#04070e', '#0f3a50'].map(rgb);
  const around = () => random() + random() - 1;
  for (let i = 0; i < 130; i++) {
    const along = random() ** 0.9, spread = 26 + 34 * Math.sin(Math.PI * along);
    const x = 970 - 700 * along + 1.6 * spread * around();
    const y = 160 + 62 * Math.sin(6.6 * along + 0.4) + spread * around();
    const size = 15 + 34 * random() ** 2 + 14 * along, turn = random() - 0.5;
    bat(pen, x, y, size, i % 3 ? 'up' : 'down', turn, css(mixColours(near, far, random() / 2)));
  }
  nearBat(pen, 240, 176, 176, 'up', -0.2);
  nearBat(pen, 108, 84, 112, 'down', 0.17);
  nearBat(pen, 460, 74, 104, 'up', -0.1);
  nearBat(pen, 862, 112, 116, 'down', 0.24);
  nearBat(pen, 696, 214, 100, 'up', -0.17);
});

/** A cat that looks on from a roof. */
const watcher = () => sheet(110, 110, (pen) => {
  sideLit(pen, [['#8fe8ff', -2, -3]], (pen) => {
    icon(pen, 'emoji:black-cat', 55, 55, 100, () => [215, 0.45, 0.05]);
  });
  fill(pen, '#ffe45a', oval(26, 42, 2.6, 3.4));
});

const kBelow = {
  ground: kGround.height
};
export const roofs = {
  sky: {paint: sky},
  moon: {x: kMoon.x - 2 * kMoon.radius, y: kMoon.y - 2 * kMoon.radius, paint: moon},
  skyline: {paint: () => skyline(3, kFarTowers, {width: 80, height: 880, ...kBelow})},
  towers: {paint: () => skyline(8, kNearTowers, {width: 110, height: 740, gap: 30, ...kBelow})},
  'back-row': {paint: () => row(kBackRow, 360, 164, 2, 0.35)},
  'back-mist': {y: 490, paint: () => mist('#a8f4f4', 300)},
  'middle-row': {paint: () => row(kMiddleRow, 534, 212, 5, 0.15)},
  'front-mist': {y: 660, paint: () => mist('#ff8ac0', 400)},
  'front-row': {paint: () => row(kFrontRow, 758, 272, 1, 0)},
  watcher: {x: 552, y: 648, paint: watcher},
  bats: {x: 640, y: 60, paint: swarm},
};
