// The street of Lucky Tiger: two rows of shops, lanterns and flags, by day and by night.
// clang-format off
import {
  along, arc, bell, blend, box, circle, clamp, clouds, css, downwards, fade, fill, fineSheet,
  glow, inside, kGround, kTurn, lit, mix, mixColours, noise, once, outwards, oval, painted, path,
  place, placed, ramp, randomFrom, rgb, rightwards, shadowed, sheet, shining, solid, stroke, toned
} from '../kit.js';
// clang-format on

// ---- Two rows of shops run towards a point in the middle

const kHorizon = 700;
const kMiddle = kGround.width / 2;
const kSlate = ['#141f38', '#33466a', '#5c7496', '#a9bfd8'];
const kAwnings = [['#ff5a4a', '#b8182a'], ['#2fb0a4', '#12706c']];
const kGoods = ['#e0303a', '#2f9a94', '#ffd25a', '#3a6ad0', '#f2f2e2', '#d85a9a'];

const sky = () => {
  const air = ramp([['#2f9fe0', 0], ['#76cbf2', 0.35], ['#c9eef5', 0.7], ['#fff2cf', 1]]);
  const sun = rgb('#fff6d6');
  return painted(
      kGround.width, kHorizon + 40,
      (x, y) => mixColours(
          air(y / 620), sun, 0.55 * bell(Math.hypot((x - 1880) / 330, (y - 100) / 260), 1)),
      4);
};

/** They drift: at both sides they thin out, so that no edge comes into the picture. */
const cloudsInSky = () => {
  const [white, shade] = ['#ffffff', '#d6e2f0'].map(rgb);
  return painted(kGround.width, kHorizon - 150, (x, y) => {
    const thick = clouds(x / 230 + 2, y / 110 + 4, 6, 5);
    const lower = clouds(x / 230 + 2.05, y / 110 + 4.22, 5, 5);
    const seen = fade(0, 260, Math.min(x, kGround.width - x)) * fade(kHorizon - 150, 420, y);
    return [
      ...mixColours(white, shade, clamp(0.35 + 3 * (thick - lower))),
      0.95 * fade(0.52, 0.68, thick) * seen
    ];
  }, 2);
};

/** Stone slabs in perspective. */
const street = once(() => {
  const [light, dark, joint, sun] = ['#debe98', '#bc9476', '#785446', '#ffecc8'].map(rgb);
  return painted(kGround.width, kGround.height - kHorizon, (x, y) => {
    const away = 960 / (y + 0.01), aside = (x - kMiddle) * 3.2 / (y + 0.01);
    const row = Math.floor(away * 3.2), slab = aside * 3 + (row & 1) / 2;
    const tone = noise(Math.floor(slab) * 3.7, row * 5.3, 3);
    const fromSide = Math.abs(slab - Math.round(slab)) * 4;
    const fromRow = Math.abs(away * 3.2 - Math.round(away * 3.2)) * 3;
    return blend(
        light, [dark, tone], [joint, 0.8 * fade(0.22, 0.05, Math.min(fromSide, fromRow))],
        [sun, 0.35 * fade(0.5, 0.8, clouds(x / 170, y / 40, 3, 8))], [sun, fade(90, 0, y)]);
  }, 0.5);
});

/** Half pipes side by side, in rows. */
function slates(width, height) {
  const tone = ramp(kSlate);
  return painted(width, height, (x, y) => {
    const across = x / 22 % 1, under = y / 24 % 1 > 0.86 ? 0.35 : 0;
    const light =
        0.55 * Math.sin(across * Math.PI) + 0.25 + 0.25 * Math.cos((across - 0.36) * kTurn);
    const own = noise(Math.floor(x / 22) * 3.1, Math.floor(y / 24) * 5.7, 2) - 0.5;
    return lit(tone(light - under - 0.12 * (1 - y / height)), 1 + 0.18 * own);
  });
}

/** The fronts of four shops as one sees them straight ahead, 1480 x 900. */
function shopFronts(seed) {
  const width = 1480, shop = 370, random = randomFrom(seed);
  const upper = slates(width, 96), lower = slates(width, 64);
  return sheet(width, 900, (pen) => {
    for (let x = -40, index = 0; x < width; x += shop, index++) {
      upperFloor(pen, x, shop);
      groundFloor(pen, x, shop, random);
      awning(pen, x + 16, shop - 32, kAwnings[index % 2]);
      column(pen, x);
      hangingSign(pen, x + shop / 2, index % 2 ? '#123a5a' : '#1a1216');
    }
    for (const [y, roof, radius] of [[0, upper, 10], [350, lower, 9]]) {
      const eaves = y + roof.height;
      fill(pen, '#1e050a99', box(0, eaves - 2, width, 20));
      pen.drawImage(roof, 0, y);
      for (let x = 11; x < width; x += 22) {
        fill(
            pen, outwards(x - 2, eaves - 3, radius, ['#dfeaf6', '#5c7496', '#1c2a48']),
            circle(x, eaves, radius));
      }
    }
    fill(pen, downwards(820, 900, ['#cfc4b0', '#8a7c6c']), box(0, 820, width, 80));
  });
}

/** Red walls with windows of paper. */
function upperFloor(pen, x, width) {
  fill(pen, downwards(96, 350, ['#5a1216', '#a82a2a', '#c8403a']), box(x, 96, width, 254));
  for (let left = x + 46; left < x + 300; left += 100) {
    fill(pen, downwards(140, 300, ['#fff3cf', '#ffe0a0', '#f5b25a']), box(left, 140, 84, 150));
    stroke(pen, '#7a1a1a', 5, box(left, 140, 84, 150));
    stroke(
        pen, '#7a1a1a', 3,
        path(`M${left + 21} 140v150m21 0v-150m21 0v150M${left} 170h84m0 30h-84m0 30h84m0 30h-84`));
  }
  fill(pen, '#c8303a', ...Array.from({length: 18}, (_, i) => box(x + i * 21, 311, 7, 31)));
  fill(pen, '#d8a02e', box(x, 304, width, 7), box(x, 342, width, 7));
}

/** An open shop in warm light: jars on shelves, oranges on the counter. */
function groundFloor(pen, x, width, random) {
  fill(pen, downwards(410, 800, ['#ffcf7a', '#f09a3a', '#8a3a1a']), box(x, 410, width, 400));
  for (const shelf of [530, 604]) {
    fill(pen, '#6a2a16', box(x + 30, shelf, width - 60, 9));
    for (let i = 0; i < 9; i++) {
      const colour = kGoods[Math.floor(random() * kGoods.length)], height = 26 + 20 * random();
      const left = x + 44 + i * 33;
      fill(
          pen, rightwards(left, left + 26, [colour, '#fff8e0', colour, '#3a1410']),
          box(left, shelf - height, 24, height, [10, 10, 3, 3]));
    }
  }
  fill(
      pen, downwards(680, 820, ['#e04a3a', '#a01a26', '#6a0e1a']),
      box(x + 20, 684, width - 40, 126));
  fill(pen, '#f2b93a', box(x + 20, 684, width - 40, 9));
  for (let i = 0; i < 14; i++) {
    const left = x + 50 + i * 21, y = 676 - i % 2 * 10;
    fill(pen, ['#ff9a1e', '#ffb83a', '#f0700c'][i % 3], circle(left, y, 14));
    fill(pen, '#ffffff66', circle(left - 4, y - 5, 4));
  }
}

function awning(pen, x, width, [light, dark]) {
  const stripe = width / 12;
  for (let i = 0; i < 12; i++) {
    const colours = i % 2 ? ['#fffaf0', '#f3dcb4'] : [light, dark];
    fill(
        pen, downwards(418, 500, colours),
        box(x + i * stripe, 418, stripe, 82, [0, 0, stripe / 2, stripe / 2]));
  }
}

function column(pen, x) {
  const colours =
      [['#5a0a14', 0], ['#d0202e', 0.3], ['#ff7a6a', 0.42], ['#d0202e', 0.6], ['#4a0610', 1]];
  fill(pen, rightwards(x - 17, x + 17, colours), box(x - 17, 96, 34, 724));
  fill(pen, '#f2b93a', box(x - 21, 398, 42, 14), box(x - 21, 110, 42, 12));
  fill(pen, '#d8d0c0', box(x - 25, 806, 50, 30));
}

function hangingSign(pen, x, colour) {
  fill(pen, '#f2b93a', box(x - 33, 356, 66, 150, 8));
  fill(pen, colour, box(x - 27, 362, 54, 138, 5));
  for (const y of [396, 460])
    stroke(pen, '#ffd76a', 6, circle(x, y, 17), path(`M${x - 9} ${y}h18m-9 -9v18`));
}

/** A row of shops from the left edge to the horizon, column by column in perspective. */
const shops = (seed, shade) => {
  const front = shopFronts(seed), eye = 960, width = 1120;
  return fineSheet(width, kGround.height, (pen) => {
    for (let x = 0; x < width; x += 0.5) {
      const aside = kMiddle - x, along = (eye * eye / aside - eye + 220) * 1.12;
      const seen = Math.min(100, Math.max(1, 0.65 * (eye / aside) ** 2));
      pen.drawImage(
          front, along % (front.width - seen), 0, seen, front.height, x, kHorizon - 0.448 * aside,
          0.5, 0.721 * aside);
    }
    inside(pen, (pen) => {
      fill(pen, shade, box(0, 0, width, kGround.height));
      fill(
          pen, rightwards(420, 1000, ['#ffeccb00', '#ffeccbf0']), box(0, 0, width, kGround.height));
    });
  });
};
const leftShops = once(() => shops(4, '#fff0c822'));
const rightShops = once(() => mirrored(shops(9, '#6e1e3c3c')));

const mirrored = (picture) => sheet(picture.width, picture.height, (pen) => {
  place(pen, picture, picture.width / 2, picture.height / 2, picture.width, {flip: true});
});

// ---- What hangs and stands in the street

const kBrass = {
  edge: 5,
  depth: 1.1,
  shine: 0.75,
  gloss: 20
};
const kGlaze = {
  edge: 5,
  depth: 1,
  shine: 0.55,
  gloss: 20
};
const kRedPaper = ['#6c0416', '#c20f26', '#f4322c', '#ff8448'];
const kYellowPaper = ['#a8500a', '#f08a1a', '#ffc23a', '#fff3b0'];

/** A lantern of paper with golden rims and a tassel; it hangs from the middle of its upper edge. */
function lantern(size, colours) {
  const middle = size * 0.6, radiusX = size * 0.47, radiusY = size * 0.41, y = size * 0.65;
  const tone = ramp(colours), [rib, flame, white] = [colours[0], '#ffce6e', '#ffffff'].map(rgb);
  const paper = painted(middle * 2, size * 1.2, (px, py) => {
    const down = (py - y) / radiusY;
    if (Math.abs(down) >= 1) return null;
    const width = radiusX * (0.38 + 0.62 * Math.sqrt(1 - Math.abs(down) ** 2.6));
    const across = (px - middle) / width;
    if (Math.abs(across) >= 1) return null;
    const fold = Math.abs((Math.asin(across) / Math.PI * 13 + 50.5) % 1 - 0.5) * 2;
    const light = 0.15 + 0.85 * Math.sqrt(1 - across * across) - 0.12 * across - 0.1 * down;
    const colour = blend(
        tone(light * 0.9), [rib, 0.55 * fade(0.82, 1, fold)],
        [flame, 0.36 * bell(Math.hypot(across * 1.9, down * 1.6), 1)],
        [white, 0.42 * bell(Math.hypot((across + 0.45) / 0.12, (down + 0.35) / 0.5), 1)]);
    return [...colour, fade(1, 0.96, Math.abs(across))];
  }, 0.5);
  return fineSheet(middle * 2, size * 1.9, (pen) => {
    const foot = y + radiusY;
    stroke(pen, '#a8741a', size * 0.025, path(`M${middle} 0V${size * 0.24}`));
    pen.drawImage(paper, 0, 0, middle * 2, size * 1.2);
    solid(pen, {...kBrass, edge: size * 0.02, soft: 0.5}, (pen) => {
      for (const top of [y - radiusY - size * 0.07, foot - size * 0.03]) {
        fill(
            pen, downwards(top, top + size * 0.1, ['#ffeaa0', '#f2b93a', '#8e5312']),
            box(middle - size * 0.23, top, size * 0.46, size * 0.1, size * 0.035));
      }
    });
    for (let i = -6; i <= 6; i++) {
      const x = middle + i * size * 0.022, end = foot + size * (0.62 - Math.abs(i) * 0.008);
      stroke(
          pen, i % 2 ? '#e8a82e' : '#ffd76a', size * 0.022,
          path(`M${middle + i * size * 0.016} ${foot + size * 0.07}Q${x} ${foot + size * 0.3} ${
              x} ${end}`));
    }
    fill(pen, '#d8162c', circle(middle, foot + size * 0.12, size * 0.06));
  });
}

/** A cord that hangs through, with `count` things on it; they hang from their upper middle. */
function garland(pen, [fromX, fromY], [toX, toY], sag, count, hang) {
  const at = (part) => [mix(fromX, toX, part), mix(fromY, toY, part) + 4 * sag * part * (1 - part)];
  const middle = [(fromX + toX) / 2, (fromY + toY) / 2 + 2 * sag];
  stroke(pen, '#7a2a1a', 2.5, path(`M${fromX} ${fromY}Q${middle.join(' ')} ${toX} ${toY}`));
  for (let i = 0; i < count; i++) hang(...at((i + 0.5) / count), i);
}

/**
 * Flags over one side of the street and a cord for lanterns, 500 high; the other side mirrors them.
 * `light(pen, x, y)` paints what a lantern throws around itself; it hangs at x, y.
 */
function garlands(light = () => {}) {
  const colours = ['#ff4a3a', '#ffd25a', '#2fb0d0', '#ff7ab0', '#7fd05a'];
  const width = kGround.width / 2;
  return sheet(width, 500, (pen) => {
    garland(pen, [-20, 200], [width, 60], 44, 27, (x, y, i) => {
      fill(pen, colours[i % 5], path(`M${x - 15} ${y}h30l-15 34z`));
      fill(pen, '#ffffff40', path(`M${x - 15} ${y}h15v34z`));
    });
    garland(pen, [-20, 270], [width, 190], 54, 14, (x, y) => light(pen, x, y));
  });
}
const garlandsByDay = once(() => garlands());

/** The lanterns of the garlands; each swings by itself. */
export const smallLantern = (isRed) => lantern(58, isRed ? kRedPaper : kYellowPaper);

/** An orange tree in a pot of white and blue. */
const tree = once(() => {
  const random = randomFrom(12), [shade, sun] = ['#0e4628', '#84cc4a'].map(rgb);
  const leaves = Array.from({length: 340}, () => {
    const angle = kTurn * random(), distance = 132 * Math.sqrt(random());
    return [170 + distance * Math.cos(angle), 158 + distance * Math.sin(angle)];
  });
  leaves.sort((a, b) => a[1] - b[1]);
  const leaf = path('M-1 0Q0 -0.68 1 0Q0 0.68 -1 0z');
  return fineSheet(340, 420, (pen) => {
    solid(pen, {edge: 28, depth: 0.9, shine: 0.6, soft: 2}, (pen) => {
      fill(
          pen, rightwards(90, 250, ['#dfe8fa', '#ffffff', '#a8b8dc']),
          path('M96 312H244Q246 380 214 410H126Q94 380 96 312z'));
      inside(pen, (pen) => {
        for (let i = 0; i < 6; i++)
          stroke(pen, '#2a56c8', 5, arc(104 + i * 27, 374, 15, 15, Math.PI, kTurn));
        fill(pen, '#2a56c8', box(80, 322, 190, 6), box(80, 386, 190, 5));
      });
    });
    solid(pen, kGlaze, (pen) => fill(pen, '#2a56c8', box(86, 300, 168, 20, 9)));
    fill(pen, '#6a3a1a', box(160, 250, 16, 52));
    leaves.forEach(([x, y], i) => {
      const light = clamp(1 - (y - 20) / 290 + (170 - x) / 500);
      const colour = mixColours(shade, sun, clamp(light * 1.15 + (random() - 0.5) * 0.3));
      const where = [x, y, 15 + 10 * random(), kTurn * random()];
      fill(pen, css(colour), placed(leaf, ...where));
      stroke(pen, '#e6ffaa47', 1, placed(path('M-1 0H1'), ...where));
      if (i % 14 !== 5) return;
      fill(pen, '#0a281480', circle(x + 1, y + 4, 17));
      fill(pen, outwards(x - 5, y - 6, 20, ['#fff0a0', '#ffae2a', '#f0650c']), circle(x, y, 16));
    });
    for (const [x, y] of [[104, 150], [222, 118], [190, 214]]) {
      fill(
          pen, '#e0202e', path(`M${x} ${y}l-9 40l8 -6l4 8l1 -40z`),
          oval(x - 11, y - 2, 12, 7, -0.35), oval(x + 11, y - 2, 12, 7, 0.35));
      fill(pen, '#ff7a6a', circle(x, y, 5));
    }
  });
});
const treeOnStreet = () => sheet(320, 380, (pen) => {
  shadowed(
      pen, {colour: '#3a1a0a73', down: 10, blur: 14},
      (pen) => pen.drawImage(tree(), 26, 10, 268, 331));
});

/** A large lantern for the gate. */
export const bigLantern = once(() => {
  const picture = lantern(124, kRedPaper);
  return sheet(190, 290, (pen) => {
    glow(pen, 95, 110, 95, '#ffb24a', 0.3, true);
    shadowed(
        pen, {colour: '#3a0a0673', down: 8, blur: 10},
        (pen) => pen.drawImage(picture, 95 - picture.width / 2, 8));
  });
});

// ---- The night of the feature

// From dark to light: what is bright by day, such as windows, shines by night.
const kLitByLanterns = [
  ['#050414', 0], ['#240a24', 0.25], ['#64142a', 0.45], ['#b4401e', 0.68], ['#ffb446', 0.86],
  ['#fff0b8', 1]
];
const kStreetByNight = [['#0a0612', 0], ['#1c0f26', 0.45], ['#4c2232', 0.75], ['#d0804a', 1]];

const nightSky = () => {
  const air = ramp([['#040a26', 0], ['#0c1f52', 0.45], ['#27407e', 0.75], ['#c86a4a', 1]]);
  const smoke = rgb('#5a6aa0'), random = randomFrom(6);
  const dark = painted(
      kGround.width, kHorizon + 40,
      (x, y) =>
          mixColours(air(y / 740), smoke, 0.45 * fade(0.5, 0.85, clouds(x / 260, y / 120, 5, 5))),
      4);
  return sheet(kGround.width, kHorizon + 40, (pen) => {
    pen.drawImage(dark, 0, 0);
    for (let i = 0; i < 260; i++) {
      fill(
          pen, `rgba(255, 255, 255, ${0.2 + 0.7 * random()})`,
          circle(kGround.width * random(), 600 * random() ** 1.5, 0.6 + 1.4 * random()));
    }
  });
};

/** A firework: sparks fly out, sink a little and fade towards the middle. */
export function firework(pen, x, y, radius, colour, seed) {
  const random = randomFrom(seed);
  glow(pen, x, y, radius * 1.3, colour, 0.35, true);
  shining(pen, 8, (pen) => {
    for (const ring of [1, 2, 3]) {
      const count = 10 * ring + 4;
      for (let i = 0; i < count; i++) {
        const angle = kTurn * (i + random() * 0.5) / count;
        const reach = radius * ring / 3 * (0.85 + 0.25 * random());
        const dx = reach * Math.cos(angle), dy = reach * Math.sin(angle);
        const startX = x + dx * 0.45, startY = y + dy * 0.45;
        const endX = x + dx, endY = y + dy + 0.18 * reach * reach / radius;
        const trail = along(startX, startY, endX, endY, [`${colour}00`, colour, '#ffffff']);
        const line = `M${startX} ${startY}Q${x + dx * 0.8} ${y + dy * 0.8} ${endX} ${endY}`;
        stroke(pen, trail, 1.2 + ring * 0.7, path(line));
        fill(pen, '#ffffff', circle(endX, endY, 1 + ring * 0.6));
      }
    }
  });
}

const litGarlands =
    once(() => garlands((pen, x, y) => glow(pen, x, y + 34, 74, '#ffa63a', 0.75, true)));

/** What stands at the far end of the street; its foot is at 176. */
const farGate = () => fineSheet(300, 220, (pen) => {
  glow(pen, 150, 130, 148, '#ff9a3a', 0.85, true);
  glow(pen, 150, 150, 62, '#fff0b8', 1, true);
  solid(pen, {edge: 3, depth: 0.8, shine: 0.3}, (pen) => {
    const red = downwards(84, 176, ['#f0483a', '#8a1420']);
    fill(pen, red, ...[76, 112, 178, 214].map((x) => box(x, 84, 10, 92)), box(66, 98, 168, 9));
    fill(
        pen, downwards(50, 90, ['#ffe690', '#f0a028', '#8a4a0c']),
        path('M62 88Q52 88 40 74Q92 70 112 50H188Q208 70 260 74Q248 88 238 88z'));
  });
  for (const x of [99, 150, 201]) {
    glow(pen, x, 118, 22, '#ff5a2a', 0.9, true);
    fill(pen, outwards(x, 116, 9, ['#fff0b0', '#ff8a3a', '#e0302a']), circle(x, 118, 8));
  }
});

export const litLantern = once(() => {
  return sheet(420, 420, (pen) => {
    glow(pen, 210, 200, 210, '#ff9a3a', 0.75, true);
    pen.drawImage(bigLantern(), 115, 90);
    glow(pen, 210, 195, 90, '#ffd060', 0.6);
  });
});

// ---- What stands where, from far to near

export const byDay = {
  sky: {paint: sky},
  clouds: {paint: cloudsInSky},
  street: {y: kHorizon, paint: street},
  'left-shops': {paint: leftShops},
  'right-shops': {x: 1280, paint: rightShops},
  'left-garlands': {y: 150, paint: garlandsByDay},
  'right-garlands': {x: 1200, y: 150, paint: () => mirrored(garlandsByDay())},
  'left-tree': {x: 236, y: 638, paint: treeOnStreet},
  'right-tree': {x: 1844, y: 638, paint: treeOnStreet},
};

export const byNight = {
  sky: {paint: nightSky},
  street: {y: kHorizon, paint: () => toned(street(), kStreetByNight)},
  gate: {x: 1050, y: 534, paint: farGate},
  'left-shops': {paint: () => toned(leftShops(), kLitByLanterns)},
  'right-shops': {x: 1280, paint: () => toned(rightShops(), kLitByLanterns)},
  'left-garlands': {y: 150, paint: litGarlands},
  'right-garlands': {x: 1200, y: 150, paint: () => mirrored(litGarlands())},
};
