// What lies on the reels of City at Night.
// clang-format off
import {
  along, box, circle, coin as goldCoin, downwards, fill, kTurn, onBothSides, outwards, oval, part,
  path, place, rightwards, rounded, shadowed, shining, sideLit, solid, starShape, stroke, symbol, word
} from '../kit.js';
// clang-format on



import {kAmber, kGreen, kSilver} from './materials.js';
import {kCyan, kPink, neon} from './neon.js';

const kOrange = '#ff8a2a';
const kBrass = ['#4a2004', '#b85a04', '#f0920e', '#ffc42e', '#fff0a0', '#fffdf0'];
const kGrey = '#8c8c8c';  // metal takes its colour from what it mirrors
const kPaint = ['#9afff6', '#1ce0e4', '#0a9cba', '#06607e'];
const kFur = ['#7a8cd0', '#3c4a8a', '#1a2048'];
const kFelt = ['#f4f6ff', '#b8c0e0', '#7a84b4'];
const kLens = ['#ff4aa0', '#7a1e8a', '#160a2a', '#0a5a9a', '#3af0ff'];

// How each material takes the light: see `solid`, `rounded` and `part` in kit/.
const kFigure = {
  height: 0.5,
  shade: '#5a4a9a',
  shine: 0.5,
  below: '#8af4ff',
  line: '#0a0a1c'
};
const kGolden = {
  metal: kBrass,
  shine: 1,
  line: '#3a1602'
};
const kRaised = {
  edge: 8,
  shine: 0.5
};

/** A symbol in the street's light: pink from the left, cyan from the right. */
const inTheStreet = (draw) => symbol((pen) => {
  pen.translate(8, 5);
  pen.scale(0.94, 0.94);  // leaves room for the shadow
  shadowed(pen, {colour: '#000000c0', down: 6, blur: 6}, (pen) => {
    sideLit(pen, [['#ff3f9ab0', -8, 0], ['#2ae4ffb0', 8, 0]], draw);
  });
});

const wild = symbol((pen) => {
  const star = starShape(130, 138, 110);
  stroke(pen, '#04101a', 26, star);
  fill(pen, `${kAmber}40`, star);
  neon(pen, kAmber, 12, star);
  word(pen, 'WILD', 130, 176, 84, {thick: 0.12});
});

/** A cat with hat and glasses, in a ring of light. */
const cat = inTheStreet((pen) => {
  const fur = downwards(52, 247, kFur), dark = {...kFigure, shade: '#3a2a7a'};
  const head = path(
      'M130 73C192 73 229 114 229 161C229 208 182 234 130 234S31 208 31 161C31 114 68 73 130 73z');
  const mouth = path('M130 185V195Q120 211 104 203M130 195Q140 211 156 203');
  const whiskers = path('M78 187L26 177M78 198L29 208M182 187L234 177M182 198L231 208');
  const glasses = path(
      'M42 122H122Q125 164 88 166Q47 166 42 122z' +
      'M218 122H138Q135 164 172 166Q213 166 218 122z');
  const gleams = path('M57 133L73 153M70 133L86 156M156 133L172 156M169 133L185 153');
  const hat = path('M70 83L81 26Q86 8 109 13Q130 23 151 13Q174 8 179 26L190 83z');
  const bow = path('M130 237L86 218V255zM130 237L174 218V255z');

  pen.translate(10, 10);
  pen.scale(0.92, 0.92);
  fill(pen, outwards(130, 117, 130, ['#2a1638', '#120a24', '#070612']), circle(130, 130, 116));
  neon(pen, kPink, 11, circle(130, 130, 116));
  onBothSides(pen, (pen) => {
    part(pen, dark, fur, path('M83 125L99 36Q96 23 83 31L21 88z'));
    fill(pen, '#ff7ab4', path('M75 104L86 52L44 88z'));
    fill(pen, '#2a3468', path('M99 166L120 179L94 185L112 203L81 203z'));
  });
  part(pen, dark, fur, head);
  rounded(pen, kFigure, (pen) => {
    fill(pen, '#c0ccf8', oval(107, 192, 31, 25), oval(153, 192, 31, 25));
  });
  part(pen, kFigure, '#ff5a9e', path('M116 169Q130 164 144 169L130 185z'));
  stroke(pen, '#1a1438', 6, mouth);
  stroke(pen, '#e8f0ffd0', 3, whiskers);
  stroke(pen, '#05060f', 10, glasses, path('M120 127H140'));
  solid(pen, kRaised, (pen) => fill(pen, rightwards(42, 218, kLens), glasses));
  stroke(pen, '#ffffffb0', 5, gleams);
  part(pen, kFigure, kPink, bow, circle(130, 237, 9));
  pen.translate(130, 78);
  pen.rotate(-0.12);
  pen.translate(-130, -78);
  part(pen, kFigure, downwards(5, 88, kFelt), hat);
  fill(pen, kPink, path('M73 60H187L190 84H70z'));
  part(pen, kFigure, downwards(75, 104, kFelt), oval(130, 88, 101, 14));
});

const saxophone = inTheStreet((pen) => {
  const pipe = path('M211 29Q161 10 161 68V187Q161 234 120 234');
  const bell =
      path('M151 208Q135 247 109 247Q81 247 70 216L25 118L106 94L120 192Q127 218 140 203z');
  const keys = [
    [164, 80, 12], [164, 111, 13], [164, 142, 13], [164, 174, 14], [127, 224, 13], [94, 198, 12]
  ];

  stroke(pen, '#0c0814', 24, path('M214 30L250 41'));
  stroke(pen, '#4a4468', 17, path('M218 31L250 41'));
  stroke(pen, kGolden.line, 40, pipe);
  rounded(pen, kGolden, (pen) => stroke(pen, kGrey, 33, pipe));
  part(pen, kGolden, kGrey, bell);
  part(pen, kGolden, '#a8a8a8', oval(64, 104, 49, 16, -0.3));
  fill(pen, '#5a2404', oval(65, 105, 36, 8, -0.3));
  part(pen, {...kSilver, thick: 2}, kGrey, ...keys.map((key) => circle(...key)));
  fill(pen, '#ff4a9e', ...keys.map(([x, y, size]) => circle(x, y, size * 0.5)));
});

const car = inTheStreet((pen) => {
  const paint = {...kFigure, shade: '#2a5aa0', line: '#04202c'};
  const glass = {...paint, height: 0.3, line: '#dff8ff', thick: 2};
  const roof = path('M62 122L81 55Q86 39 107 36H153Q174 39 179 55L198 122z');
  const window = path('M81 114L95 62Q98 52 109 52H151Q163 52 165 62L179 114z');
  const body = path(
      'M16 198Q8 140 42 125Q62 114 78 117Q130 104 182 117Q198 114 218 125Q252 140 244 198' +
      'Q244 208 234 208H26Q16 208 16 198z');
  const grille = path('M104 162V179M117 162V179M130 162V179M143 162V179M156 162V179');

  solid(pen, kRaised, (pen) => {
    fill(pen, '#1c222e', box(34, 182, 44, 60, 13), box(182, 182, 44, 60, 13));
  });
  part(pen, paint, downwards(36, 208, kPaint), roof);
  part(pen, glass, along(78, 52, 182, 120, ['#ff9ad0', '#3a2a6a', '#0e2a4a', '#8af4ff']), window);
  part(pen, paint, downwards(109, 208, kPaint), body);
  stroke(pen, '#e8ffff', 5, path('M130 114V146'));
  part(pen, kSilver, kGrey, box(83, 151, 94, 39, 18));
  fill(pen, '#0a1420', box(91, 159, 78, 23, 12));
  stroke(pen, '#dfeaf4', 4, grille);
  onBothSides(pen, (pen) => {
    part(pen, kSilver, kGrey, circle(81, 164, 27));
    shining(pen, 20, (pen) => {
      fill(pen, outwards(79, 159, 23, ['#ffffff', '#fff6b8', '#ffb52e']), circle(81, 164, 20));
    });
  });
  part(pen, kSilver, kGrey, box(8, 198, 244, 23, 12));
  part(pen, kSilver, kGrey, box(57, 192, 16, 36, 8), box(187, 192, 16, 36, 8));
  part(pen, {...kFigure, thick: 2}, '#ffe27a', box(104, 199, 52, 22, 4));
});

const microphone = inTheStreet((pen) => {
  const fork = path('M68 104V130Q68 182 130 182T192 130V104');
  const gaps = [[8, 28], [43, 22], [113, 18], [138, 28]];
  const star = path('M130 72L135 83H148L138 91L141 104L130 96L119 104L122 91L112 83H125z');

  pen.translate(130, 130);
  pen.rotate(0.21);
  pen.translate(-130, -130);
  part(pen, kSilver, kGrey, box(118, 172, 23, 62, 8));
  part(pen, kSilver, kGrey, oval(130, 239, 55, 14));
  stroke(pen, kSilver.line, 19, fork);
  rounded(pen, kSilver, (pen) => stroke(pen, kGrey, 12, fork));
  part(pen, kGolden, kGrey, circle(68, 104, 11), circle(192, 104, 11));
  part(pen, kSilver, '#787878', box(78, 8, 104, 156, 49));
  pen.clip(box(84, 14, 92, 144, 43));
  fill(pen, '#141a28', ...gaps.map(([y, height]) => box(78, y, 104, height)));
  for (let x = 91; x < 180; x += 13) fill(pen, '#c8d4e8', box(x - 3, 8, 6, 156, 3));
  solid(pen, kRaised, (pen) => {
    fill(pen, downwards(68, 109, ['#ff8ac4', kPink, '#c81468']), box(73, 66, 114, 46));
  });
  fill(pen, '#ffffff', star);
  stroke(pen, '#ffffff70', 9, path('M100 26Q92 40 92 60V130'));
});

const cocktail = inTheStreet((pen) => {
  const olive = {...kFigure, height: 0.9, line: '#1c4a06', thick: 2};
  const lime = {...kFigure, height: 0.2, line: '#1c5a10', thick: 2};
  const glass = path(
      'M21 47H239L140 161V218Q146 229 192 234Q198 247 187 247H73Q62 247 68 234' +
      'Q114 229 120 218V161z');
  const edge = rightwards(21, 239, ['#d8fafff0', '#9fe8ff70', '#ffffffe8']);
  const drink = path('M44 68H216L135 156Q130 161 125 156z');
  const bubbles = [[78, 86, 5], [114, 114, 4], [168, 92, 6], [104, 88, 3]];

  stroke(pen, '#ffe27a', 9, path('M161 12L130 120'));
  solid(pen, kRaised, (pen) => {
    fill(pen, downwards(62, 156, ['#ff9ad4', '#ff2f92', '#b80a6a']), drink);
  });
  fill(pen, '#ffc4e6', oval(130, 68, 86, 9));
  fill(pen, '#ffffffa0', ...bubbles.map((bubble) => circle(...bubble)));
  part(pen, olive, '#7ad82a', circle(140, 94, 21));
  fill(pen, '#ff3a3a', circle(150, 100, 7));
  fill(pen, '#bff4ff28', glass);
  solid(pen, {edge: 4, depth: 0.6}, (pen) => stroke(pen, edge, 9, glass));
  fill(pen, '#ffffff90', path('M47 62L112 136L102 133L40 66z'));
  pen.translate(208, 50);
  part(pen, lime, '#f2ffd0', circle(0, 0, 34));
  for (let i = 0; i < 8; i++) {
    pen.rotate(kTurn / 8);
    fill(pen, '#a4e83a', path('M0 -4L9 -26A29 29 0 0 0 -9 -26z'));
  }
});

/** A suit of cards in tubes, with a smaller copy inside; `middle` is where that one stands. */
const suit = (colour, outline, middle, inner) => symbol((pen) => {
  const shape = path(outline);
  pen.translate(130, middle);
  pen.scale(0.8, 0.8);
  pen.translate(-130, -middle);
  stroke(pen, '#04101a', 31, shape);
  fill(pen, `${colour}30`, shape);
  neon(pen, colour, 16, shape);
  pen.translate(130, middle);
  pen.scale(inner, inner);
  pen.translate(-130, -middle);
  fill(pen, `${colour}50`, shape);
  neon(pen, colour, 14, shape);
});
const kHeart = 'M130 234C57 177 21 130 21 83C21 42 52 23 78 23C104 23 122 39 130 62' +
    'C138 39 156 23 182 23C208 23 239 42 239 83C239 130 203 177 130 234z';
const kDiamond = 'M130 16L226 130L130 244L34 130z';
const kClub = 'M112 166C91 190 31 187 31 138C31 101 70 86 94 101C70 75 86 23 130 23' +
    'C174 23 190 75 166 101C190 86 229 101 229 138C229 187 169 190 148 166' +
    'C148 198 159 218 177 237H83C101 218 112 198 112 166z';
const kSpade = 'M130 18C151 62 234 99 234 156C234 198 172 208 148 174C148 203 159 221 177 237' +
    'H83C101 221 112 203 112 174C88 208 26 198 26 156C26 99 109 62 130 18z';

/** Where a coin lies until it flies into the glass, with a field for what it is worth. */
function drawCoinPlace(pen) {
  const ring = circle(130, 99, 84), field = box(16, 186, 228, 62, 31);
  fill(pen, '#04101ac0', ring);
  neon(pen, kAmber, 7, ring);
  fill(pen, '#160a22', field);
  stroke(pen, '#ffcf4d', 5, field);
}
const coin = symbol((pen) => {
  drawCoinPlace(pen);
  place(pen, goldCoin(200), 130, 99, 150);
});

export const symbols = {
  wild,
  cat,
  saxophone,
  car,
  microphone,
  cocktail,
  heart: suit(kPink, kHeart, 122, 0.56),
  diamond: suit(kCyan, kDiamond, 130, 0.56),
  club: suit(kGreen, kClub, 122, 0.5),
  spade: suit(kOrange, kSpade, 142, 0.5),
  coin,
  'coin-place': symbol(drawCoinPlace),
};
