// The garden of Golden Orchard in two lights: at dusk, and in the night of the harvest moon.
// Places count from the top left of the ground, 2400 x 1200.
// clang-format off
import {
  box, circle, clamp, clouds, css, downwards, fade, fill, fineSheet, glow, inside, kGround, kTurn,
  mixColours, once, outwards, oval, painted, path, piece, place, polygon, ramp, randomFrom, rgb,
  rightwards, rounded, sheet, solid, stroke, within
} from '../kit.js';
// clang-format on
import {golden} from '../treasures.js';

const kMiddle = kGround.width / 2;
const kHorizon = 720;

// In the night lanterns hang in the trees: [x, y, height, length of the cord].
const kLanterns = [
  [440, 470, 150, 190], [540, 396, 104, 110], [320, 640, 110, 330], [1966, 462, 150, 190],
  [1904, 392, 104, 130], [2104, 650, 108, 340]
];

/** `lamps` are [x, y, reach]: leaves around them get more light. */
export const kDusk = {
  sky: [
    ['#1f5c94', 0], ['#5f93b8', 0.18], ['#d9a8a0', 0.34], ['#ffb070', 0.46], ['#ffd680', 0.56],
    ['#fff2c0', 0.62]
  ],
  clouds: ['#8f7a9c', '#ff9a78', '#ffeab0'],
  haze: '#ffc890',
  sun: [436, 622],
  lamps: [[436, 622, 700]],
  hills: [['#e8a08a', '#ffd09a'], ['#a07a86', '#f0b080']],
  grass: ['#1e4a34', '#4a7a34', '#a8a83c', '#f0d468'],
  leaves: ['#0e2f30', '#1a4a36', '#2f6a34', '#5c8f34', '#a8b83c', '#ffe27a'],
  bark: ['#3a1c1c', '#7a4426', '#f0a860'],
  fruit: ['#fff6a0', '#ffc428', '#f08a10'],
  fence: ['#fffaf0', '#ffe8cc', '#d8b0a0'],
  flowers: [['#ffffff', '#ffc428'], ['#ff9ab0', '#fff0a0'], ['#ff6a7a', '#ffe28a']],
  veil: '#ffb04014',
};
export const kNight = {
  sky: [
    ['#04103c', 0], ['#0a2a68', 0.24], ['#2a4c8c', 0.42], ['#7a5a86', 0.52], ['#e8845a', 0.6],
    ['#ffb468', 0.66]
  ],
  clouds: ['#0e2a60', '#2c4a84', '#e89a6a'],
  haze: '#8a5a5a',
  moon: [kMiddle, 500],
  lamps: kLanterns.map(([x, y, height]) => [x, y, 2.2 * height]),
  hills: [['#5a3a58', '#c8684a'], ['#342a48', '#8a4a44']],
  grass: ['#071820', '#12302c', '#2c4a30', '#b88a40'],
  leaves: ['#061420', '#0c2428', '#153830', '#235034', '#4a7038', '#c89a40'],
  bark: ['#140c14', '#38201e', '#b0683a'],
  fruit: ['#ffe890', '#f09a20', '#a8500c'],
  fence: ['#c8b8c0', '#8a7a94', '#4a4468'],
  flowers: [['#b8a8c8', '#e0a040'], ['#8a5a7a', '#e0a040']],
  veil: '#0c123c70',
};

const pick = (random, from, to) => from + (to - from) * random();

// ---- Far: sky, sun, moon, hills

function sky({sky, clouds: tones}) {
  const air = ramp(sky), tone = ramp(tones);
  return painted(kGround.width, kHorizon + 90, (x, y) => {
    // Long clouds, lit from below by the sun that has just gone
    const thick = clouds(x / 420, y / 110, 5, 3), below = clouds(x / 420, (y + 16) / 110, 5, 3);
    const light = 0.45 + 7 * (thick - below) + 0.35 * y / kHorizon;
    const cover = 0.8 * fade(0.5, 0.68, thick) * fade(kHorizon, kHorizon - 260, y);
    return mixColours(air(y / kGround.height), tone(clamp(light)), cover);
  }, 2);
}

/** The low sun with the glow and the soft rays that it lays over all that is far. */
const sunlight = ({sun: [x, y]}) => piece(0, 0, 1300, kGround.height, (pen) => {
  glow(pen, x, y, 760, '#ffa838', 0.5, true);
  glow(pen, x, y, 300, '#ffe080', 0.7, true);
  place(pen, rays(), x, y, 1800);
  fill(
      pen, outwards(x, y, 66, [['#ffffff', 0], ['#fff8d0', 0.86], ['#fff8d000', 1]]),
      circle(x, y, 66));
});

/** Painted small: enlarged they are soft. */
function rays() {
  const random = randomFrom(8), middle = 150;
  const light = outwards(middle, middle, middle, ['#fff0a066', '#ffd07026', '#ffc06000']);
  const at = (angle) => [middle + middle * Math.cos(angle), middle + middle * Math.sin(angle)];
  return sheet(2 * middle, 2 * middle, (pen) => {
    for (let i = 0; i < 22; i++) {
      const angle = kTurn * (i + 0.6 * random()) / 22, half = pick(random, 0.02, 0.07);
      fill(pen, light, polygon([[middle, middle], at(angle - half), at(angle + half)]));
    }
  });
}

const kMoonRadius = 400, kHalo = 680;

/** The harvest moon, so near that one sees its seas. */
function moon() {
  const shade = ramp(['#ffe696', '#ffbc50', '#ff9630', '#ea6420']), sea = rgb('#c2521a');
  const disc = painted(2 * kMoonRadius, 2 * kMoonRadius, (px, py) => {
    const x = px / kMoonRadius - 1, y = py / kMoonRadius - 1, far = Math.hypot(x, y);
    if (far > 1) return null;
    const grain = 0.14 * (clouds(px / 26, py / 26, 3, 8) - 0.5);
    const colour = shade(clamp(0.5 * Math.hypot(x + 0.25, y + 0.35) + 0.25 * far ** 6 + grain));
    const seas = 0.36 * fade(0.5, 0.64, clouds(px / 210 + 3, py / 210, 5, 14));
    return [...mixColours(colour, sea, seas), fade(1, 0.99, far)];
  });
  return sheet(2 * kHalo, 2 * kHalo, (pen) => {
    glow(pen, kHalo, kHalo, kHalo, '#ff8a30', 0.9, true);
    place(pen, disc, kHalo, kHalo);
  });
}

const hills = ({hills}) => piece(0, 600, kGround.width, 600, (pen) => hills.forEach((tones, i) => {
  const random = randomFrom(3 + 5 * i), top = 700 + 50 * i, [side, middle] = tones;
  const waves = [[1.3, 35], [2.7, 20], [5.1, 12]].map((wave) => [...wave, kTurn * random()]);
  const height = (part) => waves.reduce(
      (sum, [turns, size, shift]) => sum + size * Math.sin(turns * kTurn * part + shift), 0);
  const ridge = Array.from({length: 121}, (_, i) => [20 * i, top - height(i / 120)]);
  fill(
      pen, outwards(kMiddle, top - 40, 1300, [middle, side]),
      polygon([...ridge, [kGround.width, kGround.height], [0, kGround.height]]));
}));

// ---- Trees

const kLeaf = path('M-1 0Q-0.2 -0.62 1 0Q-0.2 0.62 -1 0z');

/**
 * Leaves in clumps, each bright where it looks to the light. boughs: [x, y, half its width, half
 * its height]; `sunside` is 1 if the light stands on the right.
 */
export function foliage(pen, boughs, colours, {seed = 1, size = 12, sunside = 1, lamps = []} = {}) {
  const random = randomFrom(seed), shade = ramp(colours);
  const around = () => {
    const angle = kTurn * random(), far = Math.sqrt(random());
    return [far * Math.cos(angle), far * Math.sin(angle)];
  };
  const clumps = boughs.flatMap(([x, y, wide, high]) => {
    fill(pen, css(shade(0.04)), oval(x, y, wide * 0.66, high * 0.66));
    return Array.from({length: Math.ceil(wide * high / (4.5 * size * size))}, () => {
      const [right, down] = around();
      return {x: x + right * wide, y: y + down * high, height: -down, depth: random()};
    });
  });
  clumps.sort((a, b) => a.depth - b.depth);
  for (const clump of clumps) {
    for (let i = 0; i < 26; i++) {
      const [right, down] = around();
      const x = clump.x + 3.2 * size * right, y = clump.y + 2.4 * size * down;
      let light = 0.08 * random() + 0.1 * clump.height +
          clump.depth * (0.4 + 0.3 * (right * sunside - down));
      for (const [lampX, lampY, reach] of lamps) {
        const near = 1 - Math.hypot(x - lampX, y - lampY) / reach;
        if (near > 0) light += 0.75 * clump.depth * near ** 1.5;
      }
      const length = size * pick(random, 0.7, 1.2);
      pen.save();
      pen.translate(x, y);
      pen.rotate(Math.atan2(down, right) + random() - 0.5);
      pen.scale(length, length);
      fill(pen, css(shade(clamp(light))), kLeaf);
      pen.restore();
    }
  }
}

/** What grows here is something between an apple and the sun. */
export function goldenFruit({fruit}) {
  const dent = (x, y) => -9 * Math.exp(-((x - 40) ** 2 + 3 * (y - 16) ** 2) / 40);
  return fineSheet(80, 80, (pen) => {
    rounded(
        pen, {shade: '#a8480c', below: '#fff0a0', bump: dent},
        (pen) => fill(pen, outwards(32, 30, 44, fruit), circle(40, 44, 32)));
    stroke(pen, '#5a3418', 4, path('M40 20Q40 10 46 4'));
  });
}

const kTrunk = path(
    'M-0.17 0.02Q-0.08 -0.02 -0.07 -0.12Q-0.05 -0.34 -0.2 -0.62L-0.08 -0.64L-0.02 -0.44' +
    'L0.12 -0.66L0.2 -0.62Q0.04 -0.36 0.06 -0.12Q0.08 -0.03 0.18 0.02Q0.1 0.03 0.05 0.01' +
    'Q0 0.05 -0.06 0.01Q-0.1 0.04 -0.17 0.02z');
const kBoughs = [
  [0, -0.86, 0.42, 0.24], [-0.32, -0.7, 0.27, 0.2], [0.32, -0.7, 0.27, 0.2],
  [-0.14, -0.58, 0.24, 0.13], [0.18, -0.58, 0.22, 0.12], [0, -1.02, 0.26, 0.12]
];

/** A fruit tree whose foot stands at x, y; `tall` above 1 lifts its crown. */
function tree(pen, x, y, size, light, {fruits = 14, tall = 1} = {}) {
  const random = randomFrom(x), sunside = x < kMiddle ? 1 : -1, higher = 0.6 * (tall - 1);
  const grooves = (px, py) => 0.014 * clouds(px / 0.018, py / 0.2, 3);
  const boughs = kBoughs.map(([right, up, ...half]) => [right, up - higher, ...half]);
  const lamps = light.lamps.map((lamp) => [lamp[0] - x, lamp[1] - y, lamp[2]].map((v) => v / size));
  const fruit = goldenFruit(light);
  pen.save();
  pen.translate(x, y);
  pen.scale(size, size);  // from here on the tree is 1 high
  solid(pen, {edge: 0.035, depth: 1, shine: 0, soft: 0.003, bump: grooves}, (pen) => {
    pen.scale(sunside, tall);
    fill(pen, rightwards(-0.1, 0.1, light.bark), kTrunk);
  });
  foliage(pen, boughs, light.leaves, {seed: x, sunside, size: Math.max(0.021, 5 / size), lamps});
  for (let i = 0; i < fruits; i++) {
    const angle = 2.4 * i, far = Math.sqrt((i + 0.5) / fruits);
    const right = 0.52 * far * Math.cos(angle), down = 0.3 * far * Math.sin(angle);
    place(pen, fruit, right, down - 0.78 - higher, pick(random, 0.056, 0.076));
  }
  pen.restore();
}

/** The same colours seen through evening air: `part` 1 is as far as one sees. */
function faraway(light, part) {
  const haze = rgb(light.haze);
  const through = (colours) => colours.map((colour) => {
    const mixed = mixColours(rgb(colour), haze, part);
    return '#' + mixed.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('');
  });
  const {leaves, bark, fruit} = light;
  return {...light, leaves: through(leaves), bark: through(bark), fruit: through(fruit)};
}

/** Trees that get smaller and paler towards the sunset; `left` is where their piece begins. */
const rows = (light, left) => piece(left, 450, 720, 420, (pen) => {
  const row = [  // from the edge, y, size, haze
    [640, 772, 100, 0.62], [540, 782, 130, 0.52], [326, 800, 170, 0.4], [232, 818, 220, 0.28],
    [60, 836, 290, 0.15]
  ];
  for (const [x, y, size, haze] of row)
    tree(pen, left ? kGround.width - x : x, y, size, faraway(light, haze));
});

/** An old tree whose boughs hang into the picture. */
const oldTree = (light, left, x) =>
    piece(left, 0, 730, 1000, (pen) => tree(pen, x, 960, 710, light, {fruits: 22, tall: 1.43}));

const lantern = once(() => fineSheet(120, 180, paintLantern));

/** Glass in brass with a candle inside. */
function paintLantern(pen) {
  const brass = (draw) => golden(pen, draw, {shadow: null});
  const glass = path('M22 62Q6 112 26 156H94Q114 112 98 62z');
  brass((pen) => stroke(pen, '#8c8c8c', 6, circle(60, 18, 10)));
  rounded(pen, {shade: '#d8741c', height: 0.7, shine: 0.7, below: '#fff0a0'}, (pen) => {
    fill(pen, outwards(60, 104, 62, ['#fffff4', '#fff0a0', '#ffc038', '#f08418']), glass);
  });
  fill(pen, '#ffffff', path('M60 84Q72 108 66 122Q60 130 54 122Q48 108 60 84z'));
  brass(
      (pen) => stroke(pen, '#787878', 5, glass, path('M46 62Q38 112 48 156M74 62Q82 112 72 156')));
  brass(
      (pen) => fill(
          pen, '#8c8c8c', path('M24 152H96L88 172Q60 180 32 172z'),
          path('M10 66Q26 44 46 36Q48 24 60 24Q72 24 74 36Q94 44 110 66Q60 76 10 66z')));
}

/** Each swings by itself, from the upper end of its cord. */
function hanging([x, y, height, cord]) {
  const reach = 2 * height, top = y - Math.max(cord, reach);
  return piece(x - reach, top, 2 * reach, y + reach + 10 - top, (pen) => {
    glow(pen, x, y + 10, reach, '#ff9a30', 0.6, true);
    stroke(pen, '#2a1410', 4, path(`M${x} ${y - height * 0.44}V${y - cord}`));
    place(pen, lantern(), x, y, height * 2 / 3);
    glow(pen, x, y + 12, height * 0.8, '#ffd060', 0.7);
  });
}

// ---- Near: grass, fence, crates, flowers

const blade = (x, y, height, lean) => path(
    `M${x - 2} ${y}Q${x} ${y - height / 2} ${x + lean} ${y - height}` +
    `Q${x + 2} ${y - height / 2} ${x + 2} ${y}z`);

/** Grass that is brightest before the sunset, and a white fence. */
function meadow(light) {
  const top = 760, shade = ramp(light.grass);
  const edge = (x) => 800 + 14 * Math.sin(x / 300) + 8 * Math.sin(x / 130);
  const brightness = (x, down) => 0.95 - down / 440 - Math.abs(x - kMiddle) / 3100;
  return piece(0, top, kGround.width, kGround.height - top, (pen) => {
    const ground = painted(kGround.width, kGround.height - top, (x, y) => {
      const down = y + top - edge(x), grain = clouds(x / 90, y / 14, 4, 5) - 0.5;
      return down < 0 ? null : shade(clamp(brightness(x, down) + 0.5 * grain));
    }, 2);
    const random = randomFrom(4);
    pen.drawImage(ground, 0, top);
    for (let i = 0; i < 6500; i++) {
      const x = kGround.width * random(), down = 330 * random() ** 0.8, height = 8 + 0.12 * down;
      const colour = shade(clamp(brightness(x, down) + pick(random, -0.2, 0.3)));
      fill(pen, css(colour), blade(x, edge(x) + down, height, height * (random() - 0.5)));
    }
    for (const left of [0, 1600])
      within(pen, [left, 790, 800, 140], (pen) => fence(pen, left, light));
  });
}

function fence(pen, left, {fence}) {
  const paint = downwards(813, 905, fence), look = {edge: 4, depth: 0.8, shine: 0.25};
  solid(
      pen, {...look, shadow: {colour: '#10281c80', down: 4, blur: 5}},
      (pen) => fill(pen, paint, box(left, 837, 800, 11, 3), box(left, 875, 800, 11, 3)));
  solid(pen, {...look, shadow: {colour: '#10281c80', down: 3, right: 3, blur: 3}}, (pen) => {
    for (let x = left + 10; x < left + 780; x += 36)
      fill(
          pen, paint,
          path(`M${x} 909V827Q${x + 1} 821 ${x + 10} 811Q${x + 19} 821 ${x + 20} 827V909z`));
  });
}

/** A crate, 300 x 280, of fruit: [symbol, x, y, size, turn]. */
export const crate = (fruit) => once(() => {
  const wood = ['#e8a860', '#a8642c', '#6a3616'],
        grain = (x, y) => 1.6 * clouds(x / 40, y / 2.6, 3);
  const shadow = {colour: '#1a0a0499', down: 4, blur: 4};
  const look = {edge: 5, depth: 0.9, shine: 0.15, bump: grain, shadow};
  return fineSheet(300, 280, (pen) => {
    for (const [symbol, x, y, size, turn] of fruit)
      place(pen, symbol(2 * size), x, y, size, {turn});
    fill(pen, '#3a1a0c', box(30, 176, 240, 90));
    solid(pen, look, (pen) => {
      for (const y of [166, 202, 238])
        fill(pen, downwards(y, y + 32, wood), box(20, y, 260, 31, 5));
    });
    solid(pen, look, (pen) => {
      fill(pen, downwards(156, 272, wood), box(28, 156, 30, 116, 5), box(242, 156, 30, 116, 5));
    });
  });
});

/** A crate with its middle at x, y, in this light. */
const lit = (picture, x, y, {veil}) => piece(x - 150, y - 140, 300, 280, (pen) => {
  place(pen, picture(), x, y);
  inside(pen, (pen) => fill(pen, veil, box(x - 150, y - 140, 300, 280)));
});

const bed = (light) => piece(0, 890, kGround.width, 130, (pen) => {
  for (const [x, reach] of [[80, 100], [280, 120], [560, 90], [1860, 90], [2130, 110], [2330, 100]])
    flowers(pen, x, reach, light);
});

function flowers(pen, middle, reach, light) {
  const random = randomFrom(middle), shade = ramp(light.leaves);
  for (let i = 0; i < 90; i++) {
    const x = pick(random, middle - reach, middle + reach), y = pick(random, 975, 1015);
    fill(
        pen, css(shade(pick(random, 0.3, 0.8))),
        blade(x, y, pick(random, 30, 70), pick(random, -12, 12)));
  }
  for (let i = 0; i < 16; i++) {
    const x = pick(random, middle - reach, middle + reach), y = pick(random, 926, 990);
    const size = 5 + 0.07 * (y - 920) + 3 * random();
    const [petal, heart] = light.flowers[i % light.flowers.length];
    for (let angle = 0; angle < kTurn - 0.1; angle += kTurn / 5)
      fill(
          pen, petal,
          circle(x + 0.8 * size * Math.cos(angle), y + 0.8 * size * Math.sin(angle), 0.62 * size));
    fill(pen, heart, circle(x, y, 0.45 * size));
  }
}

/** The layers of the garden in a light, from far to near; `crates` are two functions that paint. */
export function garden(light, crates) {
  const lanterns = kLanterns.map((lantern, i) => [`lantern-${i + 1}`, hanging(lantern)]);
  return {
    sky: {paint: () => sky(light)},
    ...light.moon && {moon: {x: light.moon[0] - kHalo, y: light.moon[1] - kHalo, paint: moon}},
    hills: hills(light),
    'left-rows': rows(light, 0),
    'right-rows': rows(light, kGround.width - 720),
    ...light.sun && {sunlight: sunlight(light)},
    meadow: meadow(light),
    'left-tree': {...oldTree(light, 0, 150), moves: true},
    'right-tree': {...oldTree(light, kGround.width - 730, 2256), moves: true},
    ...light.moon && Object.fromEntries(lanterns),
    'left-crate': lit(crates[0], 400, 836, light),
    'right-crate': lit(crates[1], 2012, 838, light),
    flowers: bed(light),
  };
}
