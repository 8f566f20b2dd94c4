// What lies on the reels of Golden Orchard.
import * as gems from '../gems.js';
// clang-format off
import {
  circle, fill, inside, kTurn, outwards, path, puppet, rightwards, rounded, shadowed, stroke, word
} from '../kit.js';
// clang-format on
import {golden, goldenBall, kGoldSide, smallCrown, star} from '../treasures.js';

// clang-format off
import {
  cherry, grapes, kGreen, kMiddle, kShadow, lemon, stalk, strawberry, watermelon
} from './fruit.js';
// clang-format on

const kClover = ['#9af57a', '#34c850', '#0c8a3a'];

/** A leaf of the clover, `turn` of the way around. */
const cloverLeaf = (turn) => (pen) => {
  const heart = path(
      'M0 -2C-22 -30 -80 -54 -52 -94C-36 -114 -8 -106 0 -86' +
      'C8 -106 36 -114 52 -94C80 -54 22 -30 0 -2z');
  pen.translate(kMiddle, 114);
  pen.rotate(kTurn * turn);
  rounded(pen, {...kGreen, height: 0.7, shade: '#064a3c'}, (pen) => {
    fill(pen, outwards(0, -50, 70, kClover), heart);
    inside(pen, (pen) => {
      stroke(pen, '#d7ffaabf', 7, path('M-54 -52Q-26 -78 0 -50Q26 -78 54 -52'));
      stroke(pen, '#0a5a288c', 2.5, path('M0 -2V-84'));
    });
  });
};

const clover = puppet({
  stem(pen) {
    stalk(pen, 'M132 116C140 160 150 200 184 238', 12, ['#3fb84a', '#0c6a34']);
    fill(pen, '#0c7a38', circle(kMiddle, 114, 9));
  },
  leaf1: cloverLeaf(3 / 8),
  leaf2: cloverLeaf(5 / 8),
  leaf3: cloverLeaf(1 / 8),
  leaf4: cloverLeaf(7 / 8)
});

const bell = puppet({
  clapper: (pen) => goldenBall(pen, kMiddle, 226, 23),
  body(pen) {
    const grey = rightwards(24, 236, kGoldSide);
    const shape = path(
        'M130 34C184 34 190 88 196 134C200 160 214 172 232 188Q130 234 28 188' +
        'C46 172 60 160 64 134C70 88 76 34 130 34z');
    const lip = path('M22 186Q130 226 238 186Q246 198 232 208Q130 244 28 208Q14 198 22 186z');
    const rings = (x, y) => {
      const low = y - 14 * (1 - ((x - kMiddle) / 76) ** 2);
      return Math.abs(low - 136) < 4 ? 1.5 : Math.abs(low - 148) < 2 ? 1 : 0;
    };
    golden(pen, (pen) => stroke(pen, '#808080', 12, circle(kMiddle, 26, 14)));
    golden(pen, (pen) => fill(pen, grey, shape), {height: 0.9, bump: rings});
    golden(pen, (pen) => fill(pen, grey, lip));
  }
});

/** A diamond as everybody knows it: from the side. */
const diamond = puppet({
  body: (pen) => shadowed(
      pen, kShadow,
      (pen) => {
        gems.stone(pen, gems.kSide, kMiddle, 122, 262, gems.kFromTheSide);
      })
});

const wild = puppet(
    {picture: smallCrown, label: (pen) => word(pen, 'WILD', kMiddle, 246, 54, {rim: '#7a0a1e'})});

const kWhiteGold = ['#ffffff', '#fff0c0', '#ffd24a', '#fff6d0'];
const scatter = puppet({
  picture: (pen) => star(pen, kMiddle, 124, 108),
  label: (pen) => word(pen, 'SCATTER', kMiddle, 240, 42, {colours: kWhiteGold, rim: '#0a4a34'})
});

export const symbols = {
  wild,
  scatter,
  cherry,
  lemon,
  grapes,
  strawberry,
  watermelon,
  clover,
  bell,
  diamond
};
