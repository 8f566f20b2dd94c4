// What lies on the reels of Clover Field.
// clang-format off
import {
  along, box, circle, coin, downwards, eye, fill, inside, onBothSides, outwards, oval, part, path,
  place, rounded, shadowed, solid, stroke, symbol, word
} from '../kit.js';
// clang-format on


import {clover, kFigure, kHollow, kLeaf} from './clover.js';

const kGold = ['#fff6b0', '#ffc92e', '#d9780a'];
const kGoldMirror = ['#4a1c04', '#a8560c', '#f0a020', '#ffd23e', '#fff0a0', '#fffdf0'];
const kIron = ['#98a4c8', '#46507a', '#1c2040'];
const kFelt = ['#5ae05a', '#1fa83c', '#0c6a28'];
const kViolin = ['#ffb85a', '#f0803a', '#c8541a', '#8a3010'];
const kEbony = '#2a1a14';

// How each material takes the light: see `solid`, `rounded` and `part` in kit/.
const kShadow = {
  colour: '#0a3a1880',
  down: 4,
  blur: 4
};
const kSkin = {
  ...kFigure,
  shade: '#d07a5a'
};
const kRaised = {
  edge: 5,
  depth: 0.9,
  shine: 0.6,
  shadow: kShadow
};

/** A symbol that stands on the white reels. */
const onMeadow = (draw) => symbol((pen) => {
  pen.translate(6, 4);
  pen.scale(0.95, 0.95);  // leaves room for the shadow
  shadowed(pen, kShadow, draw);
});

const wild = onMeadow((pen) => {
  stroke(pen, '#7a3d06', 5, circle(130, 124, 117));
  solid(pen, {edge: 12, depth: 1, shine: 0.8}, (pen) => {
    fill(pen, downwards(6, 244, kGold), circle(130, 124, 117));
  });
  solid(pen, kHollow, (pen) => {
    fill(pen, downwards(30, 220, ['#f0a01e', '#ffd24a']), circle(130, 124, 96));
  });
  place(pen, clover(), 130, 118, 205);
  word(pen, 'WILD', 130, 235, 70, {rim: '#14521f'});
});

const pot = onMeadow((pen) => {
  const iron = {...kFigure, height: 0.7, line: '#0c0e20'};
  const belly = path('M42 108H218Q246 154 216 198Q190 232 130 232T44 198Q14 154 42 108z');
  const coins = [[70, 70], [190, 70], [130, 46], [102, 80], [160, 82]];

  for (const [x, y] of coins) place(pen, coin(168), x, y, 84);
  part(pen, iron, outwards(100, 130, 156, kIron), belly);
  part(pen, iron, downwards(88, 120, kIron), box(22, 88, 216, 32, 16));
  place(pen, clover(), 130, 164, 84);
  word(pen, 'SCATTER', 130, 240, 48, {rim: '#14521f'});
});

const leprechaun = onMeadow((pen) => {
  const felt = {...kFigure, line: '#0a3a18'};
  const beard = path(
      'M47 125Q36 161 52 187Q47 208 70 218Q75 242 99 242Q112 260 130 255Q148 260 161 242' +
      'Q185 242 190 218Q213 208 208 187Q224 161 213 125z');
  const curls = path(
      'M70 187Q73 208 91 218M104 213Q109 237 125 242' +
      'M156 213Q151 237 140 242M190 187Q187 208 169 218');
  const face = path('M57 109H203Q208 156 182 174Q156 161 130 172Q104 161 78 174Q52 156 57 109z');
  const moustache = path(
      'M130 172Q104 156 81 172Q65 182 55 172Q62 205 96 200Q120 198 130 185Q140 198 164 200' +
      'Q198 205 205 172Q195 182 179 172Q156 156 130 172z');
  const hat = path('M70 88L62 12Q94 4 130 5T198 12L190 88z');
  const brim = path('M18 88Q73 75 130 78T242 88Q250 104 229 107Q130 94 31 107Q10 104 18 88z');
  const buckle = path('M107 50H153V91H107zM119 61V80H141V61z');

  part(pen, kSkin, downwards(130, 260, ['#ffa04a', '#f0641a', '#c04408']), beard);
  stroke(pen, '#ffc88ab0', 4, curls);
  part(pen, kSkin, '#f4a888', oval(46, 143, 16, 20), oval(214, 143, 16, 20));
  rounded(pen, kSkin, (pen) => {
    fill(pen, outwards(114, 125, 104, ['#ffe2c8', '#ffc6a0', '#e88e68']), face);
  });
  fill(pen, '#ff6a5a80', oval(75, 158, 17, 12), oval(185, 158, 17, 12));
  part(pen, kSkin, '#7a1420', path('M104 195Q130 229 156 195z'));
  fill(pen, '#ffffff', path('M111 196H149L145 204H115z'));
  onBothSides(pen, (pen) => {
    eye(pen, 34, 132, 18, '#1f9a3a', kFigure.line);
    stroke(pen, '#d0500e', 10, path('M17 107Q36 95 53 108'));
  });
  part(pen, kSkin, '#ff8a34', moustache);
  part(pen, {...kSkin, height: 0.8}, '#ff9a7a', oval(130, 157, 18, 16));
  part(pen, felt, downwards(4, 94, kFelt), hat);
  fill(pen, kEbony, path('M68 58H192L190 88H70z'));
  part(pen, felt, downwards(78, 112, kFelt), brim);
  solid(pen, kRaised, (pen) => fill(pen, downwards(49, 91, kGold), buckle));
  place(pen, clover(), 190, 38, 62, {turn: 0.2});
});

const ladybird = onMeadow((pen) => {
  const black = {...kFigure, line: '#0c0810'}, shell = {...black, height: 0.8, shade: '#a03a5a'};
  const red = outwards(94, 104, 172, ['#ff7a5a', '#ff3a2a', '#e8161c', '#b0081a']);
  const legs = path('M78 114L109 94L114 68M94 156L122 166M78 198L104 218L104 242');
  const wings = path(
      'M130 88C192 78 234 120 231 166C229 218 182 252 130 252S31 218 29 166C26 120 68 78 130 88z');
  const spots = [
    [130, 125, 34], [39, 140, 25], [221, 140, 25], [81, 182, 26], [179, 182, 26], [109, 239, 18],
    [151, 239, 18]
  ];

  solid(pen, kRaised, (pen) => onBothSides(pen, (pen) => {
                        stroke(pen, '#2c2036', 13, legs);
                        stroke(pen, '#2c2036', 8, path('M26 42L44 14'));
                        fill(pen, '#2c2036', circle(44, 14, 9));
                      }));
  part(pen, black, '#3a3048', path('M57 104Q52 31 130 29T203 104z'));
  stroke(pen, black.line, 6, wings);
  rounded(pen, shell, (pen) => {
    fill(pen, red, wings);
    inside(pen, (pen) => {
      fill(pen, '#2c202c', ...spots.map((spot) => circle(...spot)));
      stroke(pen, '#1a1018', 7, path('M130 88V252'));
    });
  });
  onBothSides(pen, (pen) => eye(pen, 30, 62, 23, '#14101c', black.line));
  stroke(pen, '#ff9a8a', 5, path('M116 92Q130 102 144 92'));
});

const fiddle = onMeadow((pen) => {
  const belly = path(
      'M130 88C161 88 187 99 185 125C182 143 169 146 169 159C169 172 192 177 195 208' +
      'C198 247 166 265 130 265S62 247 65 208C68 177 91 172 91 159C91 146 78 143 75 125' +
      'C73 99 99 88 130 88z');
  const holes = path('M99 172Q88 182 96 192T94 213M161 172Q172 182 164 192T166 213');
  const strings = path('M124 5L122 226M128 5L127 226M132 5L133 226M136 5L138 226');

  pen.translate(122, 127);
  pen.scale(0.93, 0.93);
  pen.rotate(0.66);
  pen.translate(-130, -122);
  part(pen, kFigure, '#8a4214', path('M117 10Q109 -21 130 -23T143 10z'));
  stroke(pen, '#4a2410', 8, path('M109 -5H151M109 8H151'));
  part(pen, kFigure, outwards(104, 130, 156, kViolin), belly);
  stroke(pen, '#5a1a04', 6, holes);
  solid(pen, kRaised, (pen) => {
    fill(pen, kEbony, path('M121 5H139L142 172H118z'), path('M121 224H139L137 252H124z'));
    fill(pen, '#f4d8a0', box(107, 198, 47, 9, 4));
  });
  stroke(pen, '#fff8e0', 1.8, strings);
  pen.rotate(-0.23);
  solid(pen, kRaised, (pen) => {  // its bow
    stroke(pen, '#fffbe8', 4, path('M154 2V250'));
    stroke(pen, '#8a4a1c', 8, path('M146 -6V260'));
    fill(pen, kEbony, box(142, 230, 18, 24, 4));
  });
});

const butterfly = onMeadow((pen) => {
  const look = {...kFigure, line: '#141254'}, wing = {...look, height: 0.35};
  const upper = path('M5 114C26 57 73 10 109 21C135 31 120 109 94 135C68 151 26 146 5 130z');
  const lower = path('M5 135C36 135 88 151 94 182C99 218 62 250 36 234C16 218 5 172 5 146z');
  const sky = path('M16 114C36 73 68 42 94 39C99 62 88 99 73 117C52 130 26 127 16 120z');
  const dusk = path('M18 151C42 156 68 166 70 187C70 208 52 224 42 213C26 198 18 172 18 156z');
  const dots = [[108, 39], [110, 60], [104, 83], [68, 229], [86, 208]];

  onBothSides(pen, (pen) => {
    part(pen, wing, downwards(130, 244, ['#5a3ad8', '#2a4ae0']), lower);
    part(pen, wing, downwards(13, 151, ['#3a56f0', '#2a3ac8', '#5a3ad8']), upper);
    fill(pen, along(99, 36, 10, 125, ['#c8fbff', '#3ac4ff', '#2a7af0']), sky);
    stroke(pen, '#2a2a9ab0', 4, path('M13 120L88 42M13 122L94 88M13 125L73 120'));
    fill(pen, along(73, 218, 16, 151, ['#c88aff', '#7a5af0', '#3a9aff']), dusk);
    fill(pen, '#ffffff', ...dots.map(([x, y]) => circle(x, y, 6)));
    fill(pen, '#ffe45a', circle(57, 192, 10));
    stroke(pen, look.line, 6, path('M5 78Q16 42 36 31'));
    fill(pen, look.line, circle(36, 31, 6));
  });
  part(pen, look, '#4a3c8a', box(118, 94, 24, 114, 12), circle(130, 88, 17));
});

const bee = onMeadow((pen) => {
  const glass = {...kFigure, shade: '#9ac0f0', line: '#2a6aa0', thick: 2};
  const fur = {...kFigure, height: 0.8, shade: '#c87a3a'}, dark = '#2c1a14';
  const yellow = ['#fff6b8', '#ffd42e', '#f59a0a', '#d8780a'];
  const air = outwards(104, 42, 88, ['#ffffff', '#d8f2ff', '#9cd4f8']);
  const body = oval(146, 161, 96, 70);
  const stripes = path('M141 78Q164 161 141 244M185 78Q209 161 185 244M227 78Q250 161 227 244');

  part(pen, glass, air, oval(94, 64, 35, 56, -0.42));
  part(pen, glass, air, oval(161, 60, 37, 57, 0.31));
  stroke(pen, dark, 7, path('M114 229L109 247M151 234L148 252M182 226L187 244'));
  fill(pen, dark, path('M236 152L258 166L234 180z'));
  stroke(pen, fur.line, 6, body);
  rounded(pen, fur, (pen) => {
    fill(pen, outwards(120, 125, 146, yellow), body);
    inside(pen, (pen) => stroke(pen, dark, 22, stripes));
  });
  stroke(pen, dark, 7, path('M57 104Q42 68 21 68M83 96Q83 62 65 49'));
  fill(pen, dark, circle(21, 68, 9), circle(65, 48, 9));
  part(pen, fur, outwards(57, 130, 100, yellow), circle(70, 151, 57));
  eye(pen, 48, 142, 17, dark, fur.line);
  eye(pen, 88, 142, 17, dark, fur.line);
  stroke(pen, '#7a2a0a', 6, path('M52 177Q70 195 88 174'));
  fill(pen, '#ff7a5aa0', oval(33, 168, 9, 6), oval(104, 166, 9, 6));
});

const tulip = onMeadow((pen) => {
  const petal = {...kFigure, shade: '#c05a9a', line: '#7a0844'};
  const stem = path('M130 135Q135 198 130 248');
  const leaves = [
    path('M130 250C88 250 57 213 47 156C88 161 125 198 130 250z'),
    path('M130 250C172 250 203 218 213 166C172 172 135 203 130 250z')
  ];
  const inner = path('M130 10C161 36 172 78 161 120H99C88 78 99 36 130 10z');
  const outer = path('M73 21C31 36 0 78 0 151C47 156 78 125 78 78C78 52 78 36 73 21z');

  stroke(pen, kLeaf.line, 19, stem);
  stroke(pen, '#3aa834', 13, stem);
  part(pen, kLeaf, downwards(146, 255, ['#9af05a', '#3aac38', '#1c7a2c']), ...leaves);
  part(pen, petal, downwards(10, 151, ['#ff7ac0', '#d8287c', '#9a1058']), inner);
  onBothSides(pen, (pen) => {
    part(pen, petal, downwards(10, 151, ['#ffb0dc', '#ff5aae', '#d01c80']), outer);
  });
  onBothSides(pen, (pen) => {
    stroke(pen, '#ffe0f2a0', 3, path('M60 42Q26 73 16 130M65 68Q42 94 29 135'));
  });
});

const horseshoe = onMeadow((pen) => {
  const bow = path('M80 232C24 161 24 26 130 26S236 161 180 232');
  const ends = path('M58 234H100M160 234H202');
  const nails = [[69, 190], [84, 150], [83, 110], [66, 69], [30, 42]];

  stroke(pen, '#7a3d06', 48, bow);
  stroke(pen, '#7a3d06', 28, ends);
  rounded(pen, {metal: kGoldMirror, height: 0.8, shine: 1}, (pen) => {
    stroke(pen, '#8c8c8c', 42, bow);
    stroke(pen, '#8c8c8c', 22, ends);
  });
  onBothSides(pen, (pen) => fill(pen, '#6a3404', ...nails.map(([x, y]) => circle(x, y, 6))));
});

export const symbols = {
  wild,
  pot,
  leprechaun,
  ladybird,
  fiddle,
  butterfly,
  bee,
  tulip,
  horseshoe,
};
