// What lies on the reels of Lucky Tiger.
// clang-format off
import {
  along, blade, bothHalves, box, circle, downwards, fade, fill, inside, kTurn, lit, mix, noise,
  outlined, outwards, oval, painted, path, place, placed, rgb, rightwards, solid, starShape,
  stroke, symbol, through, toMiddle, withOpacity, word
} from '../kit.js';
// clang-format on


import {kGold, kGoldRim, kLook} from './materials.js';

const kIngot = ['#fffbd0', '#ffd84a', '#f5a01c', '#b5610c'];
const kRed = ['#ff5a4a', '#c8182a', '#7c0a1e'];
const kFur = ['#ffc24a', '#ff8a1c', '#e2530c'];
const kWhiteFur = ['#ffffff', '#fff4dc', '#ffd9a0'];
const kStripe = '#2a0d0c';
const kPetals = [
  ['#d81e6a', '#ff5a9e', '#ffa6cc'], ['#d81e6a', '#ff6aa8', '#ffc0da'],
  ['#e0307a', '#ff8abb', '#ffd6e6'], ['#f04a8a', '#ffa8cc', '#ffe6f0']
];

/** A symbol with a dark line around it and a soft shadow on its reel. */
const figure = (outline, draw) => symbol((pen) => {
  outlined(pen, {colour: outline, shadow: {colour: '#4a1a066b', down: 6, blur: 6}}, draw);
});

const tiger = symbol((pen) => {
  solid(pen, {...kLook.metal, edge: 4, soft: 0.5}, (pen) => {
    fill(pen, downwards(0, 250, kGoldRim), starShape(130, 126, 126, 20, 0.89));
  });
  solid(pen, {edge: 4.5, depth: -0.7, shine: 0}, (pen) => {
    fill(pen, outwards(130, 110, 110, kRed), circle(130, 126, 104));
  });
  pen.save();
  pen.translate(17, 4);
  pen.scale(0.87, 0.87);
  const shadow = {colour: '#3a040899', down: 7, blur: 7};
  outlined(pen, {colour: '#3a0a06', width: 1.8, shadow}, tigerHead);
  pen.restore();
  word(pen, 'WILD', 130, 246, 52);
});

// ---- The tiger's head from the front, 260 x 260; what is drawn on its left half is mirrored

function tigerHead(pen) {
  furAndEars(pen);
  face(pen);
  mouth(pen);
  eyes(pen);
}

/** A part of the head; `dark` is its shadow on what lies behind. */
function headPart(pen, look, draw, dark = 0.4) {
  const shadow = {colour: withOpacity('#3a0a00', dark), down: 2.7, blur: 3};
  solid(pen, {edge: 10, depth: 0.95, shine: 0.35, gloss: 14, shadow, ...look}, draw);
}

const pair = (pen, look, draw, dark) => headPart(pen, look, (pen) => bothHalves(pen, draw), dark);

function furAndEars(pen) {
  const locks = [
    [60, 150, 2, 138, 18], [60, 166, 6, 172, 20], [70, 182, 24, 204, 20], [86, 196, 54, 226, 20]
  ];
  pair(pen, {edge: 5}, (pen) => {
    for (const [x, y, tipX, tipY, width] of locks)
      fill(pen, along(x, y, tipX, tipY, kWhiteFur), blade(x, y, tipX, tipY, width, -0.1));
  });
  pair(pen, {edge: 9}, (pen) => fill(pen, downwards(20, 90, kFur), oval(62, 56, 35, 36, -0.5)));
  pair(pen, {edge: 5, depth: -0.6, shine: 0}, (pen) => {
    fill(pen, '#4a1410', oval(65, 60, 21, 22, -0.5));
    fill(pen, '#ffb9a0', oval(68, 66, 15, 15, -0.5));
  }, 0);
}

function face(pen) {
  const skull = [
    [130, 34], [172, 40], [210, 66], [230, 108], [232, 150], [212, 188], [176, 212], [130, 220],
    [84, 212], [48, 188], [28, 150], [30, 108], [50, 66], [88, 40]
  ];
  const cheek = [[36, 168], [70, 150], [104, 160], [110, 200], [90, 226], [50, 210]];
  const lid = [[58, 82], [86, 76], [114, 92], [114, 108], [84, 104]];
  const stripes = [
    [20, 112, 74, 124, 9, 0.1], [16, 140, 70, 146, 10, 0.08], [22, 170, 66, 166, 9, -0.1],
    [52, 54, 84, 82, 9, 0.15], [92, 30, 108, 66, 8, 0.15], [130, 44, 105, 40, 5.2, 0.12],
    [130, 58, 100, 54, 5.2, 0.12], [130, 73, 107, 69, 5.2, 0.12]
  ];
  headPart(pen, {edge: 26, depth: 1.05}, (pen) => {
    fill(pen, downwards(30, 220, kFur), through(skull));
    inside(pen, (pen) => bothHalves(pen, (pen) => {
                  fill(pen, '#fff6e4', through(cheek), through(lid));
                  fill(pen, kStripe, box(126, 36, 4, 46), ...stripes.map((each) => blade(...each)));
                }));
  });
}

function mouth(pen) {
  const chin = [[98, 196], [130, 188], [162, 196], [154, 228], [130, 238], [106, 228]];
  const throat = [[100, 190], [130, 184], [160, 190], [150, 212], [130, 218], [110, 212]];
  const tongue = [[114, 206], [130, 200], [146, 206], [140, 216], [120, 216]];
  const muzzle = [[130, 146], [104, 148], [84, 164], [84, 186], [104, 200], [130, 192]];
  const bridge = [[114, 96], [146, 96], [150, 140], [130, 150], [110, 140]];
  const nose = [[130, 134], [152, 136], [150, 150], [130, 164], [110, 150], [108, 136]];
  headPart(pen, {edge: 9}, (pen) => fill(pen, '#f4e3cc', through(chin)));
  headPart(
      pen, {edge: 2.5, depth: 0.3, shine: 0}, (pen) => fill(pen, '#5a0f18', through(throat)), 0);
  headPart(pen, {edge: 4}, (pen) => fill(pen, '#ff7a80', through(tongue)), 0.2);
  pair(pen, {edge: 3.5}, (pen) => fill(pen, '#fffef4', path('M100 186H118L108 216z')));
  pair(pen, {edge: 12}, (pen) => {
    fill(pen, downwards(146, 200, ['#ffffff', '#fff0da']), through(muzzle));
  });
  headPart(pen, {edge: 9, depth: 0.7}, (pen) => {
    fill(pen, downwards(96, 150, ['#ff9a2c', '#ffb04c']), through(bridge));
  }, 0.18);
  headPart(pen, {edge: 6.5, shine: 0.7, gloss: 20}, (pen) => {
    fill(pen, downwards(134, 164, ['#ff8f8a', '#d93a4a', '#8a1426']), through(nose));
  });
  stroke(pen, '#5a1a18', 3, path('M130 164V176'));
}

function eyes(pen) {
  const rim = [[72, 126], [86, 108], [108, 110], [118, 130], [100, 138], [82, 136]];
  const iris = [[77, 126], [89, 112], [106, 114], [113, 129], [100, 134], [84, 133]];
  const brow = [[56, 94], [82, 96], [108, 105], [125, 124], [104, 115], [78, 109]];
  const whiskers = path('M92 172Q52 161 16 160M92 180Q52 175 16 182M94 188Q54 188 18 204');
  pair(pen, {edge: 2, depth: 0.2, shine: 0}, (pen) => fill(pen, kStripe, through(rim)), 0.1);
  pair(pen, {edge: 3.5, depth: 0.5}, (pen) => {
    fill(pen, outwards(96, 124, 20, ['#fff28a', '#ffd21e', '#7fc21e']), through(iris));
  }, 0);
  for (const x of [95, 165]) {
    fill(pen, '#160808', circle(x, 123, 8.4));
    fill(pen, '#ffffff', circle(x - 3, 119.5, 3.4), circle(x + 3, 127, 1.6));
  }
  pair(pen, {edge: 3, shine: 0.2}, (pen) => fill(pen, kStripe, through(brow)), 0.3);
  bothHalves(pen, (pen) => {
    fill(pen, '#7a4a3a', circle(106, 172, 2), circle(96, 180, 2), circle(104, 186, 2));
    stroke(pen, '#fffffff2', 1.8, whiskers);
  });
}

// ---- The other symbols

const gong = symbol((pen) => {
  outlined(pen, {colour: '#4a0810', shadow: {colour: '#4a1a0673', down: 6, blur: 6}}, (pen) => {
    solid(pen, kLook.lacquer, (pen) => {
      stroke(
          pen, downwards(0, 250, kRed), 17, path('M30 228V66Q30 22 74 22H186Q230 22 230 66V228'));
      fill(pen, kRed[1], box(4, 222, 52, 18, 8), box(204, 222, 52, 18, 8));
    });
    solid(pen, {...kLook.metal, edge: 3, soft: 0.5}, (pen) => {
      bothHalves(pen, (pen) => {
        fill(pen, kGold, box(18, 58, 24, 16, 4), box(18, 198, 24, 16, 4), circle(36, 18, 13));
      });
    });
    stroke(pen, '#ffd76a', 4, path('M86 28L90 60M174 28L170 60'));
    // A boss in the middle, hammered metal around it, two grooves.
    const hammered = (x, y) => {
      const distance = Math.hypot(x - 130, y - 130);
      const boss = distance < 30 ? 5 * Math.sqrt(1 - (distance / 30) ** 2) : 0;
      const dents = distance > 36 && distance < 76 ? 1.1 * noise(x / 5.5, y / 5.5, 4) : 0;
      const groove = Math.abs(distance - 40) < 2 || Math.abs(distance - 70) < 2 ? 2 : 0;
      return boss + dents - groove;
    };
    const shadow = {colour: '#3a0a0680', down: 5, blur: 6};
    solid(pen, {...kLook.metal, bump: hammered, shadow}, (pen) => {
      const colours = ['#fff6b0', '#f8c23a', '#d98a1c', '#a85a12'];
      fill(pen, outwards(130, 116, 92, colours), circle(130, 130, 84));
    });
  });
  const colours = ['#ffffff', '#fff0c0', '#ffd24a', '#fff6d0'];
  word(pen, 'SCATTER', 130, 236, 39, {colours, rim: '#8a0a1e'});
});

const drum = figure('#4a0814', (pen) => {
  const barrel = [
    [40, 82], [26, 128], [34, 184], [60, 220], [130, 236], [200, 220], [226, 184], [234, 128],
    [220, 82], [130, 58]
  ];
  solid(pen, {edge: 15, depth: 0.8, shine: 0.5, soft: 1.5}, (pen) => {
    const colours = ['#8e0f22', '#ee3a3e', '#ff6a55', '#d41f30', '#6d0a1a'];
    fill(pen, rightwards(26, 234, colours), through(barrel));
    inside(pen, (pen) => {
      for (let i = -4; i <= 4; i++)
        stroke(
            pen, '#5a051459', 2,
            path(`M${130 + i * 23} 88Q${130 + i * 29} 148 ${130 + i * 20} 238`));
    });
  });
  solid(pen, {...kLook.metal, edge: 3, soft: 0.5}, (pen) => {
    for (let i = 0; i < 11; i++) {
      const upper = mix(0.12, Math.PI - 0.12, i / 10), lower = mix(0.35, Math.PI - 0.35, i / 10);
      fill(
          pen, kGold, circle(130 + 95 * Math.cos(upper), 98 + 36 * Math.sin(upper), 6.4),
          circle(130 + 92 * Math.cos(lower), 186 + 38 * Math.sin(lower), 6));
    }
    stroke(pen, kGold, 7, circle(130, 170, 17));
    fill(pen, kGold, circle(130, 150, 10));
  });
  solid(pen, {...kLook.lacquer, soft: 0.5}, (pen) => fill(pen, kRed[1], oval(130, 80, 98, 40)));
  solid(pen, {edge: 2.5, depth: -0.6, shine: 0}, (pen) => {
    fill(pen, rightwards(44, 216, ['#fff9e6', '#fbe7bf', '#d9b982']), oval(130, 78, 86, 32));
  });
  stroke(pen, '#d62832bf', 4, oval(130, 78, 52, 18));
  fill(pen, '#d62832cc', oval(130, 78, 16, 6));
  const shadow = {colour: '#5a2a1080', down: 5, blur: 4};
  for (const side of [-1, 1]) {
    solid(pen, {edge: 4, shine: 0.4, soft: 0.5, shadow}, (pen) => {
      stroke(pen, '#e7b36a', 10, path(`M${130 + side * 86} 14L${130 + side * 6} 68`));
      fill(pen, '#fff3d8', circle(130 + side * 8, 67, 11));
    });
  }
});

const parasol = figure('#063e42', (pen) => {
  toMiddle(pen, 130, 130, 1, 0.32);
  solid(pen, {edge: 3, depth: 1, shine: 0.4, soft: 0.5}, (pen) => {
    stroke(pen, '#b9733a', 9, path('M130 40V222Q130 246 110 244'));
  });
  place(pen, oiledPaper(), 130, 130, 260);
  solid(pen, kLook.metal, (pen) => fill(pen, '#f7c34a', circle(130, 24, 9)));
});

/** The parasol's roof of eight panels with a flower on each. */
function oiledPaper() {
  const [dark, light, line, top, flower] =
      ['#0fa59a', '#19c6b0', '#ffe9a8', '#ffd25a', '#fff2f4'].map(rgb);
  return painted(260, 260, (px, py) => {
    const x = (px - 130) / 118, y = (py - 150) / 124;
    const roof = -Math.sqrt(Math.max(0, 1 - x * x));
    if (Math.abs(x) >= 1 || y < roof) return null;
    const turn = Math.asin(x) / Math.PI + 0.5, panel = turn * 8, across = panel % 1 - 0.5;
    const hem = -0.02 - 0.12 * Math.cos(across * Math.PI) ** 0.8;
    if (y > hem) return null;
    const height = (y - hem) / (roof - hem);  // 0 at the hem, 1 at the top
    const toFlower = Math.hypot(across, (height - 0.48) * 1.9);
    const petals = 0.2 + 0.09 * Math.cos(5 * Math.atan2((height - 0.48) * 1.9, across));
    const colour = toFlower < 0.07                       ? top :
        toFlower < petals                                ? flower :
        height > 0.84                                    ? top :
        Math.abs(height - 0.2) < 0.028 || height < 0.035 ? line :
        Math.floor(panel) % 2                            ? dark :
                                                           light;
    const brightness =
        0.72 + 0.42 * Math.cos(across * Math.PI) - 0.34 * (turn - 0.35) + 0.2 * height;
    return [...lit(colour, brightness), fade(0, 0.015, y - roof) * fade(0, 0.012, hem - y)];
  }, 0.5);
}

const kite = figure('#0a1f5c', (pen) => {
  const bothWings = (look, draw) => solid(pen, look, (pen) => bothHalves(pen, draw));
  bothWings({...kLook.paper, edge: 3.5}, (pen) => {
    const tail = [[122, 124, true], [128, 186], [100, 208], [74, 248, true], [92, 200], [104, 156]];
    fill(pen, downwards(126, 248, ['#2a66e0', '#123a9e', '#ff5a4a']), through(tail));
  });
  bothWings(kLook.paper, (pen) => {
    const wing =
        [[130, 66], [90, 48], [40, 26], [6, 40], [10, 80], [40, 108], [86, 122], [130, 130]];
    fill(pen, downwards(26, 132, ['#6fb0ff', '#2f6df0', '#163fae']), through(wing));
  });
  bothHalves(pen, (pen) => {
    const seam =
        [[126, 76], [90, 58], [42, 38], [18, 48], [22, 76], [46, 98], [88, 110], [126, 118]];
    stroke(pen, '#fff4d0', 4, through(seam));
    for (const [x, y, radius] of [[44, 66, 16], [84, 84, 13]]) {
      fill(pen, kGold, circle(x, y, radius));
      fill(pen, kRed[0], circle(x, y, radius * 0.66));
      fill(pen, '#ffffff', circle(x, y, radius * 0.3));
    }
  });
  solid(pen, {...kLook.paper, edge: 9}, (pen) => {
    const body =
        [[130, 22], [150, 36], [152, 74], [146, 136], [130, 172], [114, 136], [108, 74], [110, 36]];
    fill(pen, downwards(22, 172, ['#3a7cff', '#1a4cc8', '#0f2f8a']), through(body));
  });
  bothHalves(pen, (pen) => {
    fill(pen, '#ffffff', circle(120, 48, 7.4));
    fill(pen, '#14142a', circle(121, 49, 4));
  });
  fill(pen, '#ffb52e', path('M121 60H139L130 76z'));
  fill(pen, kGold, oval(130, 90, 12, 4.5), oval(130, 108, 12, 4.5), oval(130, 126, 12, 4.5));
});

const peony = figure('#6a0a36', (pen) => {
  for (const [angle, colour] of [[-2.2, '#2f9a4a'], [2.3, '#2f9a4a'], [-0.9, '#247f3e']]) {
    const x = Math.sin(angle), y = -Math.cos(angle);
    solid(pen, kLook.leaf, (pen) => {
      fill(pen, colour, blade(130 + x * 40, 134 + y * 40, 130 + x * 126, 134 + y * 118, 26, 0.05));
    });
  }
  const shadow = {colour: '#7a0a3a6b', down: 3, blur: 4};
  const petal =
      path('M0 0.05C-1.3 -0.2 -1.1 -0.95 -0.2 -0.96Q0 -0.84 0.2 -0.96C1.1 -0.95 1.3 -0.2 0 0.05z');
  // Each ring: how many petals, their length and width, where they begin, how far it is turned.
  const rings =
      [[9, 74, 34, 34, 0], [8, 62, 30, 24, 0.35], [7, 50, 25, 14, 0.1], [5, 36, 20, 6, 0.5]];
  rings.forEach(([count, length, width, start, turn], ring) => {
    for (let i = 0; i < count; i++) {
      solid(pen, {edge: 6.5, depth: 0.9, shine: 0.3, soft: 1.5, shadow}, (pen) => {
        pen.translate(130, 130);
        pen.rotate(kTurn * i / count + turn);
        pen.translate(0, -start);
        pen.scale(width, length);
        fill(pen, downwards(0, -1, kPetals[ring]), petal);
      });
    }
  });
  solid(pen, {edge: 2, depth: 1, shine: 0.6, soft: 0.5}, (pen) => {
    for (let i = 0; i < 16; i++) {
      const angle = i * 2.4, distance = 3.4 * Math.sqrt(i);
      fill(
          pen, '#ffd24a',
          circle(130 + distance * Math.cos(angle), 130 + distance * Math.sin(angle), 4));
    }
  });
});

const ingot = figure('#6b3206', (pen) => {
  solid(pen, {edge: 23, depth: 1.15, shine: 0.8, gloss: 22, soft: 2}, (pen) => {
    fill(pen, downwards(50, 152, kIngot), oval(130, 104, 58, 54));
  });
  const shadow = {colour: '#7a3a0680', down: -3, blur: 5};
  solid(pen, {edge: 17, depth: 1.2, shine: 0.85, gloss: 22, soft: 1.5, shadow}, (pen) => {
    fill(
        pen, downwards(76, 204, kIngot),
        path(
            'M8 76Q34 72 52 96Q130 152 208 96Q226 72 252 76C250 142 214 198 178 204H82' +
            'C46 198 10 142 8 76z'));
  });
});

const orange = figure('#7a2a06', (pen) => {
  const skin = (x, y) => 0.45 * noise(x / 2.5, y / 2.5, 3);
  for (const [x, y, radius] of [[176, 150, 62], [92, 158, 72]]) {
    const look = {edge: radius * 0.85, depth: 0.72, shine: 0.5, gloss: 16, bump: skin};
    solid(pen, {...look, shadow: {colour: '#5a1a0073', down: 4, blur: 5}}, (pen) => {
      const colours = ['#ffd060', '#ff9a1e', '#f0650c'];
      fill(
          pen, outwards(x - radius * 0.2, y - radius * 0.3, radius * 1.2, colours),
          oval(x, y, radius * 1.04, radius * 0.94));
    });
    fill(pen, '#3f7a2a', placed(starShape(0, 0, 9, 5, 0.45), x, y - radius * 0.72, [1, 0.5]));
  }
  const leaves =
      [[104, 92, 196, 44, 22, 0.2], [100, 92, 26, 50, 20, -0.25], [112, 90, 132, 16, 17, 0.1]];
  for (const [x, y, tipX, tipY, ...rest] of leaves) {
    solid(pen, {...kLook.leaf, shadow: {colour: '#3a1a0066', down: 4, blur: 4}}, (pen) => {
      fill(
          pen, along(x, y, tipX, tipY, ['#1f7a34', '#4fbf4a', '#a8e06a']),
          blade(x, y, tipX, tipY, ...rest));
      inside(pen, (pen) => {
        stroke(
            pen, '#e6ffb499', 2,
            path(`M${x} ${y}Q${(x + tipX) / 2 + 4} ${(y + tipY) / 2 + 4} ${tipX} ${tipY}`));
      });
    });
  }
});

const pinwheel = figure('#2f0f66', (pen) => {
  solid(pen, {edge: 3, depth: 1, shine: 0.4, soft: 0.5}, (pen) => {
    stroke(pen, '#d99a4a', 10, path('M130 110V248'));
  });
  const shadow = {colour: '#2a0a4a66', down: 3, blur: 4};
  for (let i = 0; i < 6; i++) {
    const [light, main, dark, inner] = i % 2 ? ['#b98aff', '#7a3fe0', '#4a1aa8', '#5a24bc'] :
                                               ['#ffe27a', '#ffb52e', '#e0781c', '#c9600f'];
    solid(pen, {...kLook.paper, shadow}, (pen) => {
      pen.translate(130, 112);
      pen.rotate(kTurn * i / 6 + 0.2);
      fill(
          pen, along(0, -98, 50, -10, [light, main, dark]), path('M0 0L14 -98C66 -92 74 -40 0 0z'));
      fill(pen, inner, path('M14 -98Q10 -50 0 0Q34 -44 14 -98z'));
    });
  }
  solid(pen, kLook.metal, (pen) => {
    fill(pen, '#e0303a', circle(130, 112, 13));
    fill(pen, '#ffe27a', circle(130, 112, 6));
  });
});

export const symbols = {
  tiger,
  gong,
  drum,
  kite,
  peony,
  ingot,
  parasol,
  orange,
  pinwheel
};
