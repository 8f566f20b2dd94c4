// What lies on the reels of Fire Mountain.
// clang-format off
import {
  along, box, circle, clouds, downwards, eye, fill, glow, icon, inside, kTurn, onBothSides,
  outwards, oval, part, path, rounded, shadowed, shining, sideLit, solid, stroke, symbol, word
} from '../kit.js';
// clang-format on


import {kGold, kHollow} from './materials.js';

const kTurquoise = ['#a8fff0', '#17b8b0', '#06585e'];
const kRed = ['#ffb08a', '#e8321a', '#7a0c10'];
const kHorn = ['#ffffff', '#fff0c8', '#d09a54'];
const kOutline = '#2c0808';
const kTooth = '#fffbe8';
const kGem = {
  blue: ['#a8ecff', '#2aa4ff', '#0a4ec0', '#06297a'],
  green: ['#d4ff9a', '#4ddc3a', '#0f8a26', '#065018'],
  violet: ['#f0c4ff', '#b45cff', '#6a1ac8', '#3a0a80'],
  turquoise: ['#e8fffa', '#4ff0dc', '#0a9a90', '#045a58'],
};
const kStone = ['#a89088', '#5c4844', '#241a1a'];

// How each material takes the light: see `solid`, `rounded` and `part` in kit/.
const kShadow = {
  colour: '#1a0503a0'
};
const kFigure = {
  height: 0.5,
  shade: '#7a3a6a',
  shine: 0.4,
  below: '#ffa050',
  line: kOutline
};
const kRock = {
  edge: 20,
  depth: 1.1,
  shine: 0.25,
  bump: (x, y) => 4 * clouds(x / 13, y / 13, 3)
};
const kRaised = {
  edge: 5,
  depth: 0.7,
  shine: 0.3,
  shadow: kShadow
};

/** A symbol that the embers light from below. */
const overEmbers = (draw) => symbol((pen) => {
  pen.translate(8, 5);
  pen.scale(0.94, 0.94);  // leaves room for the shadow
  shadowed(pen, {colour: '#000000c0', down: 6, blur: 6}, (pen) => {
    sideLit(pen, [['#ff7a1ca0', 0, 8]], draw);
  });
});

/** A golden mask with a crown of feathers. */
const mask = overEmbers((pen) => {
  const gold = downwards(47, 255, ['#fff6b0', '#ffcf3a', '#f5960f', '#b85c08']);
  const feather = path('M0 -16C-21 -42 -23 -96 0 -126C23 -96 21 -42 0 -16z');
  const face =
      path('M62 78Q130 52 198 78Q213 125 203 182Q187 234 130 255Q73 234 57 182Q47 125 62 78z');
  const band = path('M60 96Q130 73 200 96L204 114Q130 91 56 114z');
  const jewel = path('M130 68L145 88L130 109L115 88z');
  const nose = path('M120 130L113 182Q130 195 147 182L140 130Q130 122 120 130z');
  const mouth = path('M86 200Q130 190 174 200Q169 226 130 231Q91 226 86 200z');
  const teeth = path(
      'M95 202H112V217H98zM115 200H128V219H115zM132 200H145V219H132zM148 202H165L162 217H148z');

  for (const [degrees, colours] of [[62, kRed], [42, kTurquoise], [21, kRed], [0, kTurquoise]]) {
    onBothSides(pen, (pen) => {
      pen.translate(0, 130);
      pen.rotate(degrees * kTurn / 360);
      part(pen, kFigure, downwards(-128, -20, colours), feather);
      stroke(pen, '#ffffff80', 3, path('M0 -108V-30'));
    });
  }
  onBothSides(pen, (pen) => {
    part(pen, kFigure, gold, box(66, 120, 38, 68, 16));
    part(pen, kFigure, '#14c4b8', circle(88, 153, 9));
  });
  part(pen, kFigure, gold, face);
  part(pen, kFigure, '#d8241c', band);
  part(pen, kFigure, '#3ae4d4', jewel);
  onBothSides(pen, (pen) => {
    fill(pen, kOutline, path('M62 130Q36 117 13 133L16 156Q42 164 60 151z'));
    glow(pen, 37, 143, 26, '#ff7a10');
    glow(pen, 37, 143, 15, '#fff4b0');
    stroke(pen, '#0a8a88', 7, path('M62 172L31 179M60 186L34 191'));
  });
  part(pen, kFigure, '#ffd84a', nose);
  fill(pen, kOutline, mouth);
  solid(pen, kRaised, (pen) => fill(pen, kTooth, teeth));
});

const rex = overEmbers((pen) => {
  const skin = downwards(13, 260, ['#ff8a4a', '#f0341e', '#c01420', '#7a0a1c']);
  const comb =
      path('M151 21L172 4L182 26L208 10L213 39L239 34L237 65L256 73L247 99L256 120L244 135z');
  const neck = path(
      'M114 247C138 234 135 203 130 172L156 26C218 21 255 88 255 161Q257 208 242 250' +
      'Q208 239 177 255Q146 239 114 247z');
  const throat = path('M36 140L156 151L166 187L57 198z');
  const tongue = path('M62 192Q94 161 146 172L151 198z');
  const jaw = path(
      'M44 195Q39 179 55 182Q94 192 130 179Q151 166 172 161Q198 166 198 192Q187 239 125 242' +
      'Q68 239 44 195z');
  const head = path(
      'M192 146C182 156 161 156 146 151L36 146C16 143 5 127 8 109C13 83 39 70 65 65' +
      'C83 31 120 16 156 18C203 23 224 73 218 109C216 130 208 140 192 146z');
  const lowerTeeth = path('M55 187L65 159L78 190zM81 192L94 164L107 192zM109 190L122 164L133 185z');
  const upperTeeth = path(
      'M21 143L31 174L44 146zM49 146L61 177L73 147z' +
      'M78 147L90 174L101 148zM107 148L117 169L127 150z');
  const nostril = path('M26 99Q34 88 44 94Q36 104 26 104z');
  const socket = path('M94 86Q114 52 151 68Q161 88 140 101Q114 109 94 86z');
  const brow = path('M83 75Q114 39 161 57L156 70Q120 55 91 86z');
  const spots = [
    [177, 52, 9], [192, 78, 8], [172, 88, 6], [198, 109, 8], [224, 156, 9], [218, 192, 8],
    [234, 218, 9], [192, 218, 7], [172, 239, 6]
  ];

  part(pen, kFigure, '#ffb52e', comb);
  part(pen, kFigure, skin, neck);
  fill(pen, '#4a0414', throat);
  fill(pen, '#ff7a8a', tongue);
  part(pen, kFigure, skin, jaw);
  fill(pen, kTooth, lowerTeeth);
  part(pen, kFigure, skin, head);
  solid(pen, kRaised, (pen) => fill(pen, kTooth, upperTeeth));
  fill(pen, kOutline, nostril, socket);
  fill(pen, '#ffe83a', oval(125, 84, 21, 16));
  fill(pen, kOutline, oval(122, 84, 5, 15));
  fill(pen, '#ffffff', circle(116, 78, 4));
  part(pen, kFigure, '#a8101e', brow);
  fill(pen, '#7a081890', ...spots.map(([x, y, size]) => oval(x, y, size, size * 0.75)));
});

const threeHorn = overEmbers((pen) => {
  const skin = downwards(68, 260, ['#8afff0', '#22ccd8', '#1284b4', '#0c4a7a']);
  const blue = outwards(130, 146, 146, ['#4af0f0', '#1ab4e0', '#1a6ad0', '#123a8a']);
  const frill = path(
      'M130 10L151 23L174 13L190 34L216 31L224 57L247 68L242 94L255 114L242 135L247 161L221 172' +
      'H39L13 161L18 135L5 114L18 94L13 68L36 57L44 31L70 34L86 13L109 23z');
  const head = path(
      'M130 68C177 68 208 99 203 140C200 172 177 187 169 213C161 244 146 257 130 257' +
      'S99 244 91 213C83 187 60 172 57 140C52 99 83 68 130 68z');
  const horn = path('M62 120Q94 68 78 10Q57 62 21 99Q36 125 62 120z');
  const noseHorn = path('M112 187Q114 151 130 130Q146 151 148 187Q130 198 112 187z');
  const beak = path('M99 213Q130 198 161 213Q156 252 130 255T99 213z');
  const studs = [[130, 44], [83, 52], [177, 52], [47, 86], [213, 86], [36, 127], [224, 127]];

  part(pen, kFigure, blue, frill);
  solid(pen, kRaised, (pen) => fill(pen, '#ffb52e', ...studs.map(([x, y]) => circle(x, y, 11))));
  part(pen, kFigure, skin, head);
  onBothSides(pen, (pen) => {
    part(pen, kFigure, along(78, 16, 42, 120, kHorn), horn);
    eye(pen, 39, 146, 18, '#5a2a06', kOutline);
    stroke(pen, '#0c4a7a', 7, path('M60 127Q42 117 21 127'));
  });
  part(pen, kFigure, downwards(130, 195, kHorn), noseHorn);
  part(pen, kFigure, '#ffd27a', beak);
  stroke(pen, '#7a4410', 5, path('M104 229Q130 242 156 229'));
  fill(pen, '#7a4410', circle(120, 212, 3), circle(140, 212, 3));
});

/** An egg about to hatch: it glows through its crack. */
const egg = overEmbers((pen) => {
  const shell =
      path('M130 8C182 8 218 88 218 151C218 213 179 252 130 252S42 213 42 151C42 88 78 8 130 8z');
  const crack = path('M31 161L68 135L91 164L120 127L148 166L174 135L200 161L234 135');
  const spots = [
    [88, 62, 18], [156, 42, 14], [203, 94, 21], [57, 130, 16], [208, 192, 23], [68, 208, 25],
    [135, 239, 21], [146, 86, 13]
  ];

  stroke(pen, kOutline, 5, shell);
  rounded(pen, {...kFigure, height: 0.9}, (pen) => {
    fill(pen, outwards(104, 94, 172, ['#ffffff', '#fff2d8', '#f0c898', '#b07a54']), shell);
    inside(pen, (pen) => {
      fill(pen, '#f03a90', ...spots.map(([x, y, size]) => oval(x, y, size, size * 1.1)));
    });
  });
  pen.clip(shell);
  shining(pen, 20, (pen) => {
    stroke(pen, '#5a1404', 19, crack);
    stroke(pen, '#ff7a1a', 13, crack);
    stroke(pen, '#fff2a0', 5, crack);
  });
});

/** A gem with a sign, set in rough stone. */
function gem(outline, colours, sign, signSize, middle = 130) {
  const shape = path(outline);
  const scaled = (pen, scale, colour) => {
    pen.translate(130, middle);
    pen.scale(scale, scale);
    pen.translate(-130, -middle);
    fill(pen, colour, shape);
    stroke(pen, colour, 18, shape);  // makes its corners round
  };
  return overEmbers((pen) => {
    solid(pen, kRock, (pen) => scaled(pen, 0.91, downwards(13, 247, kStone)));
    solid(pen, kHollow, (pen) => scaled(pen, 0.75, '#140809'));
    solid(pen, {edge: 22, shine: 0.8, soft: 2}, (pen) => {
      scaled(pen, 0.68, outwards(109, 78, 208, colours));
    });
    solid(pen, kRaised, (pen) => icon(pen, `icon:${sign}`, 130, middle, signSize));
  });
}
const kRound = 'M130 13A117 117 0 1 0 130.1 13z';
const kHexagon = 'M130 13L231 72V189L130 247L29 189V72z';
const kTriangle = 'M130 23L247 234H13z';
const kDiamond = 'M130 10L250 130L130 250L10 130z';

const volcano = overEmbers((pen) => {
  const sky = outwards(130, 99, 161, ['#ffe27a', '#ff5a1a', '#7a0c0c']);
  const smoke = [[92, 62, 20], [168, 60, 22], [112, 44, 24], [148, 40, 26], [130, 62, 26]];
  const cone = path('M36 222Q78 176 96 98Q130 86 164 98Q182 176 224 222z');
  const lava = path(
      'M96 98Q130 86 164 98Q170 126 176 140Q170 160 160 142Q150 132 150 168Q142 194 132 168' +
      'Q130 138 118 148Q110 178 100 156Q98 140 86 144Q92 120 96 98z');

  solid(pen, {edge: 14, depth: 1, shine: 0.8}, (pen) => {
    fill(pen, downwards(0, 260, kGold), box(8, 8, 244, 244, 57));
  });
  solid(pen, kHollow, (pen) => fill(pen, sky, box(25, 25, 210, 210, 42)));
  part(pen, {...kFigure, height: 0.8}, '#b8a0a0', ...smoke.map((puff) => circle(...puff)));
  glow(pen, 130, 92, 60, '#fff0a0');
  part(pen, kFigure, downwards(90, 220, ['#8a4a5a', '#4a2440', '#241230']), cone);
  part(
      pen, {...kFigure, shade: '#ff8a50', thick: 2},
      downwards(90, 190, ['#fff6b0', '#ffb024', '#ff5a1a']), lava);
  word(pen, 'SCATTER', 130, 240, 50);
});

/** A bomb of rock, about to burst, with what it multiplies by. */
export const bomb = (text) => overEmbers((pen) => {
  const ball = outwards(94, 99, 156, ['#8a7a78', '#3a2c2e', '#120a0c']);
  const cracks = path(
      'M36 104L68 120L62 151L88 172L78 213M213 120L182 109L172 83L140 73L135 44' +
      'M208 172L182 187L177 218L151 239M68 120L94 94L88 62M21 161L62 151');

  solid(pen, {...kRock, edge: 52, depth: 0.7, shine: 0.7}, (pen) => {
    fill(pen, downwards(26, 99, kStone), path('M161 62L198 26L234 62L198 99z'));
    fill(pen, ball, circle(120, 146, 107));
  });
  shining(pen, 16, (pen) => {
    stroke(pen, '#c8320a', 13, cracks);
    stroke(pen, '#ff9a30', 7, cracks);
    stroke(pen, '#fff0b0', 3, cracks);
  });
  word(pen, text, 120, 187, text.length > 2 ? 112 : 140, {rim: '#3a0a04', thick: 0.08});
});

export const symbols = {
  volcano,
  bomb: bomb(''),
  mask,
  rex,
  'three-horn': threeHorn,
  egg,
  ammonite: gem(kRound, kGem.blue, 'ammonite-fossil', 135),
  leaf: gem(kHexagon, kGem.green, 'monstera-leaf', 130),
  footprint: gem(kTriangle, kGem.violet, 'footprint', 94, 164),
  fangs: gem(kDiamond, kGem.turquoise, 'fangs', 114),
};
