// The fruit of Golden Orchard: on its reels, and in crates in the garden.
// clang-format off
import {
  circle, downwards, fill, inside, noise, outwards, oval, path, polygon, puppet, rounded, stroke,
  through
} from '../kit.js';
// clang-format on

const kLeaf = ['#c8ee5a', '#5fbf2c', '#1c7a2c'];
const kVeins = '#ebffaab8';
const kCherry = ['#ff6a5e', '#f41a36', '#cc0a2c'];
const kLemon = ['#fff66a', '#ffe61c', '#ffc80c'];
const kGrape = ['#d29aff', '#9440ee', '#6018c0'];
const kStrawberry = ['#ff7a66', '#fa2a3e', '#d40a34'];
const kMelon = ['#ff5a5a', '#fa2a44', '#ff5a60', '#ffb0a0'];

// How each body takes the light: see `rounded` in kit.js.
export const kShadow = {
  colour: '#3a140873',
  down: 4,
  blur: 4
};
const kFruit = {
  shadow: kShadow,
  shade: '#98103c',
  below: '#ff9a70'
};
export const kGreen = {
  shadow: kShadow,
  shade: '#0a5a4a',
  below: '#d8ff8a',
  shine: 0.5,
  height: 0.6
};

export const kMiddle = 130;

/** A leaf from its stalk, `turn` radians from the right. */
export function leaf(pen, x, y, length, width, turn) {
  pen.save();
  pen.translate(x, y);
  pen.rotate(turn);
  pen.scale(length / 100, width / 36);
  rounded(pen, kGreen, (pen) => {
    fill(pen, downwards(-36, 29, kLeaf), path('M0 0C20 -36 70 -32 100 0C75 25 25 36 0 0z'));
    inside(pen, (pen) => {
      stroke(pen, kVeins, 2.2, path('M0 0Q50 -4 94 0'));
      for (let i = 1; i < 6; i++) {
        const from = 14 * i, to = from + 24;
        stroke(
            pen, kVeins, 1.2,
            path(`M${to} -25Q${from + 12} -14 ${from} -2Q${from + 12} 14 ${to} 25`));
      }
    });
  });
  pen.restore();
}

export function stalk(pen, data, width = 9, colours = ['#a6dc52', '#4a8a24']) {
  const look = {shadow: kShadow, shade: '#1a4a2a', shine: 0.3};
  rounded(pen, look, (pen) => stroke(pen, downwards(20, 150, colours), width, path(data)));
}

/** A dent where a fruit's stalk sits. */
const dent = (x, y) => (px, py) => -13 * Math.exp(-((px - x) ** 2 + 2.4 * (py - y) ** 2) / 90);

export const cherry = puppet({
  left: (pen) => cherryFruit(pen, 74, 176, dent(83, 129)),
  right: (pen) => cherryFruit(pen, 190, 184, dent(181, 137)),
  stem(pen) {
    stalk(pen, 'M83 134C82 80 108 46 150 28');
    stalk(pen, 'M181 142C186 100 172 60 150 28');
    leaf(pen, 148, 32, 106, 38, 0.32);
    rounded(pen, kGreen, (pen) => fill(pen, '#8aa83c', oval(149, 28, 13, 8, -0.3)));
  }
});

function cherryFruit(pen, x, y, bump) {
  rounded(
      pen, {...kFruit, bump},
      (pen) => fill(pen, outwards(x - 12, y - 18, 76, kCherry), circle(x, y, 60)));
}

export const lemon = puppet({
  body(pen) {
    const shape = through([
      [-122, 0], [-96, -30], [-62, -70], [0, -84], [64, -68], [98, -26], [122, 0], [98, 28],
      [64, 68], [0, 84], [-62, 70], [-96, 28]
    ]);
    const peel = (x, y) => -2.6 * Math.max(0, noise(x / 3.6, y / 3.6) - 0.62);
    pen.translate(136, 148);
    pen.rotate(0.62);
    rounded(
        pen, {...kFruit, shade: '#e8961c', below: '#fff6b0', bump: peel},
        (pen) => fill(pen, outwards(-20, -30, 130, kLemon), shape));
  },
  leaf(pen) {
    leaf(pen, 66, 66, 116, 40, -0.42);
    stalk(pen, 'M50 62Q60 70 68 78', 10);
  }
});

const berries = (places) => (pen) => {
  const look = {...kFruit, shade: '#3a0a6a', below: '#ff9ad8'};
  for (const [x, y] of places)
    rounded(pen, look, (pen) => fill(pen, outwards(x - 6, y - 9, 36, kGrape), circle(x, y, 28)));
};

export const grapes = puppet({
  berry1: berries([[84, 104], [168, 108], [104, 142], [146, 146], [126, 180]]),
  berry2: berries([[122, 210]]),
  berry3: berries([[100, 172], [148, 172]]),
  berry4: berries([[78, 134], [124, 128], [170, 136]]),
  berry5: berries([[58, 96], [102, 88]]),
  berry6: berries([[148, 90], [192, 100]]),
  stem: (pen) => stalk(pen, 'M128 80C130 50 134 34 152 12', 10, ['#b8924e', '#7a5a24']),
  leaf(pen) {
    const shape = polygon([
      [130, 60], [146, 38], [122, 32], [114, 10], [92, 26], [66, 14], [64, 40], [38, 50], [60, 66],
      [60, 88], [88, 78], [110, 86]
    ]);
    const veins = path('M132 54L46 50M132 54L68 20M132 54L110 16M132 54L66 82');
    rounded(pen, kGreen, (pen) => {
      stroke(pen, kLeaf[1], 8, shape);
      fill(pen, downwards(12, 88, kLeaf), shape);
      inside(pen, (pen) => stroke(pen, kVeins, 2, veins));
    });
  }
});

export const strawberry = puppet({
  body(pen) {
    const seeds = Array.from({length: 7 * 7}, (_, i) => {
      const row = Math.floor(i / 7), column = i % 7 - 3 + row % 2 / 2;
      return [kMiddle + column * 30 * (1 - row * 0.075), 84 + row * 23];
    });
    const dents = (x, y) => seeds.reduce((sum, [seedX, seedY]) => {
      const far = (x - seedX) ** 2 + 0.6 * (y - seedY) ** 2;
      return far > 300 ? sum : sum - 3.5 * Math.exp(-far / 50);
    }, 0);
    const shape = through([
      [130, 62], [180, 58], [220, 90], [210, 146], [168, 206], [130, 238], [92, 206], [50, 146],
      [40, 90], [80, 58]
    ]);
    rounded(pen, {...kFruit, bump: dents}, (pen) => {
      fill(pen, outwards(110, 100, 150, kStrawberry), shape);
      inside(pen, (pen) => {
        for (const [x, y] of seeds) {
          fill(pen, '#82001e8c', oval(x, y, 7, 9));
          fill(pen, '#ffdc64', oval(x, y + 1, 3.6, 5.6));
        }
      });
    });
  },
  cap(pen) {
    const tips = Array.from({length: 15}, (_, i) => {
      const angle = Math.PI * (i / 14), out = i % 2 ? 1 : 0.56;
      return [kMiddle - 88 * out * Math.cos(angle), 50 + 52 * out * Math.sin(angle), i % 2 === 1];
    });
    const shape = through([...tips, [186, 36], [130, 28], [74, 36]]);
    rounded(pen, kGreen, (pen) => fill(pen, downwards(30, 104, kLeaf), shape));
  },
  stem: (pen) => stalk(pen, 'M130 46C132 34 138 24 154 12', 11)
});

/** The slice is drawn upright and leans. */
function leaning(pen) {
  pen.translate(kMiddle, kMiddle);
  pen.rotate(-0.3);
  pen.scale(1.04, 1.04);
  pen.translate(-kMiddle, -118);
}

const pips = (places) => (pen) => {
  leaning(pen);
  for (const [x, y] of places) {
    const turn = (kMiddle - x) / kMiddle;
    fill(pen, '#96001e80', oval(x, y - 1, 8, 11, turn));
    rounded(
        pen, {shade: '#100408', shine: 1},
        (pen) => fill(pen, '#3a141c', oval(x, y + 1, 5.4, 8.4, turn)));
  }
};

export const watermelon = puppet({
  slice(pen) {
    const half = (radius, down = 0) => path(
        `M${130 - radius} ${76 + down}H${130 + radius}` +
        `A${radius} ${radius} 0 0 1 ${130 - radius} ${76 + down}z`);
    const flesh = (x, y) => 0.8 * noise(x / 3, y / 5);
    leaning(pen);
    rounded(pen, {...kGreen, height: 1}, (pen) => {
      fill(pen, '#1f8a3a', half(113, 17));
      inside(pen, (pen) => {
        for (let i = 0; i < 9; i++) {
          const x = Math.cos(Math.PI * (i + 0.5) / 9), y = Math.sin(Math.PI * (i + 0.5) / 9);
          const stripe = `M${130 + 96 * x} ${76 + 96 * y}L${130 + 130 * x} ${100 + 130 * y}`;
          stroke(pen, '#0b4a24', 10, path(stripe));
        }
      });
    });
    rounded(pen, {...kFruit, height: 0.32, shine: 0.35, shade: '#b01a44', bump: flesh}, (pen) => {
      fill(pen, '#2f9a3c', half(113));
      fill(pen, '#eaffc0', half(106));
      fill(pen, downwards(70, 176, kMelon), half(96));
    });
  },
  seed1: pips([[86, 104], [152, 132]]),
  seed2: pips([[130, 96], [72, 130]]),
  seed3: pips([[174, 104], [108, 132]]),
  seed4: pips([[130, 160]]),
  seed5: pips([[188, 130]])
});
