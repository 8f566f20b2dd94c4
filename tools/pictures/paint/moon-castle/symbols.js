// What lies on the reels of Moon Castle.
// clang-format off
import {
  along, arc, bell, blade, blend, bothHalves, box, circle, clamp, cut, downwards, fade, fill,
  glow, inside, kTurn, mixColours, noise, onCurve, outlined, outwards, oval, painted, path, place,
  plate, polygon, randomFrom, rgb, rightwards, starShape, stroke, symbol, through, toMiddle, word
} from '../kit.js';
// clang-format on


import {flag, litWindow, part, spire, wall} from './castle.js';

const kSilver = ['#ffffff', '#b9c9e2', '#566b92'];
const kGold = ['#fff6c0', '#ffd24a', '#e8951c', '#9a5410'];
const kFeathers = ['#ffffff', '#eff4ff', '#c6d4ee'];
const kIron = ['#6d7fa0', '#2e3a58', '#121a30'];
const kSnow = ['#ffffff', '#d5e6fa', '#9bbbe0'];
const kRose = {
  dark: ['#b80f2c', '#7c0420', '#4a0214'],
  main: ['#ff5a6a', '#d8142e', '#7c0420'],
  light: ['#ff7282', '#e31c3a', '#96082a'],
};

/** A symbol with a dark line around it; `behind` draws what lies behind, such as a plate. */
const figure = (outline, draw, {behind = () => {}, scale = 0.93, middle = 130} = {}) =>
    symbol((pen) => {
      behind(pen);
      toMiddle(pen, 130, middle, scale);
      outlined(pen, {colour: outline, shadow: {colour: '#0c1f4680', down: 7, blur: 6}}, draw);
    });

/** A round plate with a silver rim. */
const silverPlate = (colours, flakes = 0) => (pen) => {
  plate(pen, kSilver, colours, (pen) => {
    const random = randomFrom(8);
    for (let i = 0; i < flakes; i++) {
      fill(
          pen, `rgba(255, 255, 255, ${0.4 + 0.6 * random()})`,
          circle(40 + 180 * random(), 40 + 180 * random(), 0.8 + 1.8 * random()));
    }
  });
};

const moon = symbol((pen) => {
  silverPlate(['#3d6cc8', '#14306e', '#081636'], 26)(pen);
  glow(pen, 126, 116, 92, '#ffe9a0', 0.55);
  const craters = [[76, 128, 11], [92, 156, 8], [84, 92, 6], [120, 174, 9], [64, 108, 5]];
  const relief = (x, y) => craters.reduce((height, [craterX, craterY, radius]) => {
    const distance = Math.hypot(x - craterX, y - craterY) / radius;
    return height - (distance < 1 ? 2.5 * (1 - distance * distance) : 0);
  }, 0);
  outlined(pen, {colour: '#3a2406', shadow: {colour: '#020a1eb3', down: 4, blur: 5}}, (pen) => {
    part(pen, {edge: 13, shine: 0.6, soft: 2, bump: relief}, (pen) => {
      const sickle = cut(circle(126, 116, 76), circle(160, 98, 62));
      fill(pen, outwards(104, 96, 100, ['#fffbe0', '#ffe27a', '#f5a52a']), sickle);
    });
    for (const each of [[166, 98, 24], [196, 142, 13], [140, 66, 10]])
      part(pen, {edge: 3.5, depth: 0.9}, (pen) => fill(pen, '#fff3b0', starShape(...each)));
  });
  word(
      pen, 'WILD', 130, 242, 52,
      {colours: ['#ffffff', '#e8f4ff', '#8cc4f4', '#ffffff'], rim: '#0c2356'});
});

const castle = figure('#132a5c', (pen) => {
  const towers = [[104, 92, 52, 120, 64], [54, 122, 38, 100, 56], [168, 122, 38, 100, 56]];
  for (const [x, y, width, height, roof] of towers) {
    const middle = x + width / 2;
    wall(pen, x, y, width, height);
    spire(pen, middle, y - 4, width + 4, roof);
    flag(pen, middle, y - 4 - roof);
  }
  for (const each of [[20, 162, 40, 70], [200, 162, 40, 70], [44, 170, 172, 62]])
    wall(pen, ...each);
  const windows = [
    [130, 132, 14, 26], [118, 158, 9, 16], [142, 158, 9, 16], [73, 154, 10, 20], [187, 154, 10, 20],
    [40, 200, 8, 15], [220, 200, 8, 15]
  ];
  for (const each of windows) litWindow(pen, ...each);
  part(pen, {edge: 3}, (pen) => fill(pen, '#dfe8f8', box(106, 180, 48, 54, [24, 24, 0, 0])));
  fill(pen, downwards(186, 232, ['#7a4a26', '#3a1e10']), box(112, 187, 36, 46, [18, 18, 0, 0]));
  stroke(pen, '#ffd27880', 1.6, path('M121 190V232M130 188V232M139 190V232'));
  const ground = [
    [4, 232], [40, 220], [84, 228], [130, 234], [176, 226], [222, 220], [256, 232], [250, 250],
    [130, 256], [10, 250]
  ];
  part(
      pen, {edge: 6.5, shine: 0.3},
      (pen) => fill(pen, downwards(218, 256, kSnow), through(ground)));
}, {behind: silverPlate(['#a6fff0', '#27b6c4', '#0b4a86']), middle: 134});

const owl = figure('#10184e', (pen) => {
  const pair = (look, draw) => part(pen, look, (pen) => bothHalves(pen, draw));
  part(pen, {edge: 4.5}, (pen) => stroke(pen, '#6a4630', 17, path('M18 226Q130 210 244 224')));
  pair({edge: 10, soft: 1.5}, (pen) => {
    const wing = [[62, 104], [34, 150], [42, 204], [74, 226], [92, 170]];
    fill(pen, downwards(100, 226, ['#eef4ff', '#b7c8e6', '#7d92bc']), through(wing));
    for (let i = 0; i < 18; i++) {
      const row = i % 6, x = 50 + Math.floor(i / 6) * 15 + row % 2 * 7;
      inside(pen, (pen) => stroke(pen, '#465a8c99', 3, arc(x, 134 + row * 15, 8, 8, 0.2, 2.9)));
    }
  });
  part(pen, {edge: 20, soft: 2}, (pen) => {
    const breast = [
      [130, 92], [186, 110], [196, 168], [172, 214], [130, 226], [88, 214], [64, 168], [74, 110]
    ];
    fill(pen, downwards(90, 226, kFeathers), through(breast));
    inside(pen, (pen) => {
      for (let i = 0; i < 35; i++) {
        const row = Math.floor(i / 7), x = 79 + i % 7 * 17 + row % 2 * 8;
        stroke(pen, '#6074a48c', 3.4, arc(x, 142 + row * 16, 5, 5, 0.3, 2.8));
      }
    });
  });
  part(pen, {edge: 15, soft: 1.5}, (pen) => {
    const head = [
      [130, 34], [168, 30], [206, 10, true], [208, 70], [200, 108], [168, 134], [130, 138],
      [92, 134], [60, 108], [52, 70], [54, 10, true], [92, 30]
    ];
    fill(pen, downwards(10, 138, kFeathers), through(head));
  });
  pair({edge: 5, depth: 0.7, shine: 0.2}, (pen) => {
    fill(pen, outwards(94, 82, 38, ['#ffffff', '#dfe8fa', '#a9bce0']), circle(94, 82, 37));
  });
  const bare = {shadow: null};
  pair({...bare, edge: 2, depth: 0.3, shine: 0}, (pen) => fill(pen, '#241a10', circle(96, 82, 25)));
  pair({...bare, edge: 4.5, depth: 0.6, shine: 0.4}, (pen) => {
    fill(pen, outwards(96, 78, 22, ['#fff28a', '#ffc21e', '#f08a0c']), circle(96, 82, 21.5));
  });
  for (const x of [97, 163]) {
    fill(pen, '#120c08', circle(x, 82, 12));
    fill(pen, '#ffffff', circle(x - 5, 76, 5), circle(x + 4, 88, 2.2));
  }
  part(pen, {edge: 4.5}, (pen) => {
    const beak = [[130, 86], [143, 98], [136, 118], [130, 126, true], [124, 118], [117, 98]];
    fill(pen, downwards(86, 126, ['#ffd24a', '#f0901c', '#9a4a0c']), through(beak));
  });
  pair({edge: 3}, (pen) => {
    fill(pen, '#f5a52a', oval(90, 221, 6.5, 11), oval(102, 221, 6.5, 11), oval(114, 221, 6.5, 11));
  });
}, {behind: silverPlate(['#7fa8f0', '#3a4fc0', '#1a1f6e'], 18), middle: 124});

const crown = figure('#5a2c06', (pen) => {
  const metal = {edge: 7, depth: 1.1, shine: 0.8};
  part(pen, {edge: 17, depth: 0.9, soft: 1.5}, (pen) => {
    const cushion =
        [[44, 170], [60, 90], [100, 72], [130, 60], [160, 72], [200, 90], [216, 170], [130, 190]];
    fill(pen, rightwards(40, 220, ['#8a0a22', '#e8284a', '#a50f2c']), through(cushion));
  });
  part(pen, metal, (pen) => {
    fill(
        pen, downwards(24, 206, kGold),
        path(
            'M34 196L12 82Q48 126 76 122L72 50Q100 104 114 112L130 24L146 112Q160 104 188 50' +
            'L184 122Q212 126 248 82L226 196Q130 222 34 196z'));
  });
  part(pen, metal, (pen) => {
    fill(pen, downwards(186, 240, kGold), path('M30 186Q130 214 230 186L226 220Q130 248 34 220z'));
  });
  part(pen, {edge: 5.5, shine: 0.8}, (pen) => {
    const tips = [[12, 78], [72, 46], [130, 20], [188, 46], [248, 78]];
    fill(pen, '#eaf4ff', ...tips.map(([x, y]) => circle(x, y, 11)));
  });
  const red = ['#ff9aa8', '#e81f3c', '#8a0a20'], white = ['#ffffff', '#d8e8ff', '#8fb0e0'];
  const gems = [
    [130, 146, 17, 24, ['#8fd4ff', '#2a78f0', '#0e2f9a']], [60, 202, 11, 10, red],
    [200, 202, 11, 10, red], [130, 220, 15, 11, ['#a8ffc8', '#1fb46a', '#0a5a36']],
    [94, 213, 8, 7, white], [166, 213, 8, 7, white]
  ];
  for (const [x, y, width, height, colours] of gems) {
    part(pen, {edge: 5, shine: 1, gloss: 30}, (pen) => {
      fill(pen, downwards(y - height, y + height, colours), oval(x, y, width, height));
    });
  }
});

const rose = figure('#3a0010', (pen) => {
  part(pen, {edge: 3.5}, (pen) => stroke(pen, '#2f8a4a', 11, path('M130 150Q138 204 112 250')));
  for (const [x, y, tipX, tipY, bend] of [[130, 206, 220, 170, 0.22], [126, 222, 34, 190, -0.22]]) {
    part(pen, {edge: 5.5}, (pen) => {
      fill(
          pen, along(x, y, tipX, tipY, ['#1f6a3a', '#3fae5a', '#a8e8b0']),
          blade(x, y, tipX, tipY, 24, bend));
    });
  }
  // The first few points of a petal, as many as `rim`, make its bright edge.
  const petal = (colours, edge, rim, points) => {
    const shadow = {colour: '#4a001299', down: 2, blur: 6};
    part(pen, {edge, depth: 1.05, shine: 0.4, soft: 1.5, shadow}, (pen) => {
      fill(pen, downwards(20, 190, colours), through(points));
    });
    if (!rim) return;
    const line = path(`M${softLine(points.slice(0, rim)).join('L')}`);
    stroke(pen, '#ffc4cef2', 4.5, line);
    stroke(pen, '#ffffffe6', 1.8, line);
  };
  const {dark, main, light} = kRose;
  petal(
      dark, 8.5, 0,
      [[130, 22], [178, 24], [204, 52], [196, 96], [130, 112], [64, 96], [56, 52], [82, 24]]);
  petal(main, 8.5, 3, [[60, 70], [84, 40], [128, 48], [140, 84], [120, 116], [80, 112]]);
  petal(light, 8.5, 3, [[200, 70], [176, 40], [136, 44], [122, 80], [142, 116], [182, 112]]);
  petal(main, 6.5, 3, [[96, 66], [124, 46], [158, 56], [164, 86], [140, 108], [104, 98]]);
  petal(dark, 4.5, 3, [[112, 70], [134, 60], [150, 74], [142, 94], [118, 94]]);
  petal(dark, 2.5, 0, [[122, 78], [136, 74], [138, 88], [126, 92]]);
  petal(main, 8.5, 4, [
    [22, 74], [52, 58], [84, 92], [118, 124], [134, 160], [116, 186], [76, 178], [40, 144],
    [22, 108]
  ]);
  petal(light, 8.5, 4, [
    [238, 74], [208, 58], [176, 92], [142, 124], [126, 160], [144, 186], [184, 178], [220, 144],
    [238, 108]
  ]);
  petal(light, 8.5, 5, [
    [70, 112], [102, 102], [132, 118], [164, 100], [192, 112], [194, 146], [164, 182], [130, 194],
    [96, 182], [66, 146]
  ]);
}, {scale: 0.95, middle: 134});

/** Points close to each other on a soft curve, as text for `path`. */
const softLine = (points) => Array.from({length: 31}, (_, i) => onCurve(points, i / 30).join(' '));

const shield = figure('#0a1c4e', (pen) => {
  const shape = (inset) => {
    const top = 36 + inset * 0.8, low = 208 - inset * 0.6, shoulder = 34 + inset * 0.7;
    return path(
        `M130 ${14 + inset}Q176 ${shoulder} ${226 - inset} ${top}` +
        `C${234 - inset} 140 ${196 - inset * 0.7} ${low} 130 ${246 - inset * 1.2}` +
        `C${64 + inset * 0.7} ${low} ${26 + inset} 140 ${34 + inset} ${top}` +
        `Q84 ${shoulder} 130 ${14 + inset}z`);
  };
  const metal = {edge: 7, depth: 1.1, shine: 0.8};
  part(
      pen, metal,
      (pen) => fill(pen, downwards(14, 246, ['#ffffff', '#c3d2e6', '#6f84a6']), shape(0)));
  part(pen, {edge: 5, depth: 0.9}, (pen) => {
    pen.clip(shape(19));
    fill(pen, downwards(30, 230, ['#4a9aff', '#1f5ae0', '#0d2f96']), box(0, 0, 130, 260));
    fill(pen, downwards(30, 230, ['#2a6ae8', '#123fae', '#08206a']), box(130, 0, 130, 260));
  });
  part(pen, {...metal, edge: 8}, (pen) => {
    fill(pen, downwards(54, 186, kGold), starShape(130, 120, 66, 4, 0.3));
    pen.translate(130, 120);
    pen.rotate(kTurn / 8);
    fill(pen, downwards(-44, 44, kGold), starShape(0, 0, 44, 4, 0.45));
  });
  part(pen, {edge: 4.5, shine: 0.8}, (pen) => {
    const rivets =
        [[130, 24], [48, 46], [212, 46], [50, 120], [210, 120], [82, 196], [178, 196], [130, 232]];
    fill(pen, '#eaf4ff', circle(130, 120, 17), ...rivets.map(([x, y]) => circle(x, y, 6)));
  });
});

const potion = figure('#06362a', (pen) => {
  place(pen, flask(), 130, 130);
  part(pen, {edge: 4, shine: 0.8}, (pen) => {
    fill(pen, downwards(62, 82, kGold), box(94, 62, 72, 20, 9), box(98, 92, 64, 12, 6));
  });
  const cork = (x, y) => noise(x / 2.5, y / 2.5, 4);
  part(pen, {edge: 4.5, shine: 0.2, bump: cork}, (pen) => {
    fill(
        pen, rightwards(104, 156, ['#a86a3a', '#e8b07a', '#8a4a22']),
        path('M104 24H156L150 64H110z'));
  });
}, {scale: 0.94, middle: 132});

/** A round flask of glass with a green potion in which bubbles rise. */
function flask() {
  const [deep, green, gleam, surface, foam, deepRim] =
      ['#04462c', '#46f082', '#d6ffaa', '#ffffdc', '#ecffd6', '#003a28'].map(rgb);
  const [glassDark, glass, glassRim, white] = ['#82bed6', '#f0fcff', '#6ea0c4', '#ffffff'].map(rgb);
  const bubbles = [
    [96, 150, 5], [112, 186, 7], [150, 168, 6], [166, 200, 5], [134, 208, 4], [128, 146, 4],
    [172, 154, 4], [100, 206, 4]
  ];
  return painted(260, 260, (px, py) => {
    const x = (px - 130) / 88, y = (py - 162) / 80, distance = Math.hypot(x, y);
    const inNeck = Math.abs(px - 130) < 27 && py > 48 && py < 100;
    if (distance >= 1 && !inNeck) return null;
    const across = distance < 1 ? x : (px - 130) / 27;  // the neck is a narrow cylinder
    const edge = distance < 1 ? distance : Math.abs(across);
    const height = Math.sqrt(Math.max(0, 1 - edge * edge));
    const light = clamp(0.35 + 0.6 * height - 0.25 * across - 0.12 * y);
    const level = 124 + 4 * Math.sin(px / 15), full = py > level;
    const inLiquid = full ? 1 : 0;
    const bubble = bubbles.reduce((strongest, [bubbleX, bubbleY, radius]) => {
      const away = Math.hypot(px - bubbleX, py - bubbleY) / radius;
      return away < 1 ? 0.25 + 0.55 * fade(0.5, 0.95, away) : strongest;
    }, 0);
    const window = bell(Math.hypot((across + 0.5) / 0.1, (y + 0.28) / 0.34), 1);
    const reflection = bell(Math.hypot((x - 0.55) / 0.08, (y - 0.45) / 0.2), 1);
    const colour = blend(
        full ? mixColours(deep, green, light) : mixColours(glassDark, glass, light),
        [gleam, inLiquid * 0.55 * bell(Math.hypot(x, y - 0.35), 0.45)],
        [surface, inLiquid * 0.6 * fade(4, 0, py - level)], [foam, inLiquid * bubble],
        [full ? deepRim : glassRim, 0.6 * fade(0.88, 1, edge)],
        [white, 0.85 * window + 0.5 * reflection]);
    return [...colour, distance < 1 ? fade(1, 0.98, distance) : fade(1, 0.95, Math.abs(across))];
  }, 0.5);
}

const lantern = figure('#0a1024', (pen) => {
  part(pen, {edge: 2.5, shine: 0.6}, (pen) => stroke(pen, '#3a4868', 9, circle(130, 34, 21)));
  fill(
      pen, outwards(130, 160, 96, ['#fffbe0', '#ffe27a', '#ff9a1e', '#c2480c']),
      path('M78 98H182L194 214H66z'));
  fill(pen, '#ffffff', path('M130 120C156 152 154 192 130 194C106 192 104 152 130 120z'));
  fill(pen, '#ffb52e', path('M130 152C142 170 142 190 130 192C118 190 118 170 130 152z'));
  fill(pen, '#ffffff66', path('M84 102H102L92 208H73z'));
  part(pen, {edge: 4, depth: 1.1, shine: 0.8}, (pen) => {
    fill(
        pen, rightwards(60, 200, kIron), path('M130 46Q152 72 200 92V106H60V92Q108 72 130 46z'),
        box(54, 208, 152, 18, 6), box(70, 224, 120, 14, 6), box(67, 156, 126, 7),
        ...[[74, 62], [130, 130], [186, 198]].map(
            ([top, foot]) =>
                polygon([[top - 5, 104], [top + 5, 104], [foot + 5, 212], [foot - 5, 212]])));
  });
  part(pen, {edge: 5, shine: 0.2}, (pen) => {
    const snow = [
      [62, 92], [92, 76], [116, 60], [130, 44], [146, 62], [168, 80], [178, 86], [150, 88],
      [120, 92], [96, 100], [70, 104]
    ];
    fill(pen, '#f6faff', through(snow));
  });
}, {behind: (pen) => glow(pen, 130, 150, 120, '#ffb84a', 0.5, true), scale: 1});

const ring = figure('#23064e', (pen) => {
  part(pen, {edge: 6.5, depth: 1.2, shine: 0.9}, (pen) => {
    const band = cut(circle(130, 164, 78), circle(130, 164, 54));
    fill(pen, along(50, 90, 210, 240, ['#ffffff', '#b9c9e2', '#ffffff', '#7c90b4']), band);
  });
  part(pen, {edge: 3.5, shine: 0.8}, (pen) => {
    fill(pen, '#dfe8f8', path('M100 108L76 78L70 92L90 116zM160 108L184 78L190 92L170 116z'));
  });
  // Facets of the stone, each with its own colour.
  const [left, topLeft, topRight, right, foot] =
      [[80, 62], [104, 26], [156, 26], [180, 62], [130, 122]];
  const [a, b, c, d] = [[104, 58], [118, 42], [142, 42], [156, 58]];
  const facets = [
    ['#e8b0ff', left, topLeft, a], ['#f6dcff', topLeft, a, b], ['#ffffff', topLeft, topRight, b],
    ['#e0a8ff', topRight, b, c], ['#a84af0', topRight, right, d], ['#c070ff', topRight, c, d],
    ['#9a3ae8', left, a, foot], ['#4a0fa0', right, d, foot], ['#b85cff', a, d, foot],
    ['#d48cff', a, b, d], ['#e6b8ff', b, c, d], ['#d89aff', [118, 62], [130, 62], foot]
  ];
  for (const [colour, ...corners] of facets) {
    stroke(pen, colour, 1, polygon(corners));
    fill(pen, colour, polygon(corners));
  }
  glow(pen, 112, 34, 22, '#ffffff', 0.9);
}, {scale: 0.97});

const flake = figure('#08466e', (pen) => {
  const branch = (length, half) =>
      path(`M${- half} 0V${- length}L0 ${- length - half * 2}L${half} ${- length}V0z`);
  part(pen, {edge: 4, depth: 1.1, shine: 0.9, soft: 0.5}, (pen) => {
    pen.translate(130, 130);
    const ice = (length) => downwards(0, -length, ['#eaffff', '#8feaf8', '#12a6d8']);
    for (let arm = 0; arm < 6; arm++) {
      pen.rotate(kTurn / 6);
      fill(pen, ice(114), branch(96, 8));
      for (const [distance, length] of [[44, 34], [72, 26]]) {
        for (const turn of [-0.95, 0.95]) {
          pen.save();
          pen.translate(0, -distance);
          pen.rotate(turn);
          fill(pen, ice(length + 16), branch(length, 6.5));
          pen.restore();
        }
      }
    }
    fill(
        pen, '#e6ffff',
        polygon(Array.from(
            {length: 6}, (_, i) => [27 * Math.cos(kTurn * i / 6), 27 * Math.sin(kTurn * i / 6)])));
  });
}, {scale: 1});

export const symbols = {
  moon,
  castle,
  owl,
  crown,
  rose,
  shield,
  potion,
  lantern,
  ring,
  flake
};
