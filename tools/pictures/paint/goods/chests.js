// Chests of wood or lacquer, with bands of steel or gold.
import * as gems from '../gems.js';
// clang-format off
import {
  box, circle, clouds, downwards, fill, path, place, rounded, solid, symbol
} from '../kit.js';
// clang-format on
import {crown, heap, kGold, kSilver, mounted} from '../treasures.js';

export const kShadow = {
  colour: '#0c0222a0',
  down: 5,
  blur: 6
};
export const kMiddle = 130;

const kChests = {
  oak: {wood: ['#e8a860', '#b06c30', '#6a3616'], dark: '#2a1006', metal: kSilver},
  blue: {wood: ['#4aa4ff', '#1c68dc', '#0c3490'], dark: '#061a50', metal: kSilver},
  red: {wood: ['#ff5e5e', '#d81a3a', '#840626'], dark: '#400418', metal: kGold},
  violet: {wood: ['#b070ff', '#7a28dc', '#3e0c90'], dark: '#1e0450', metal: kGold, stones: true},
};

const plank = (x, y) => 1.2 * clouds(x / 50, y / 3, 3) - (y % 32 < 2.4 ? 4 : 0);
const band = (pen, metal, ...shapes) => rounded(
    pen, {metal, shine: 0.9, height: 0.6, shadow: kShadow},
    (pen) => fill(pen, '#848484', ...shapes));

function lock(pen, metal, x, y) {
  band(
      pen, metal,
      path(`M${x - 25} ${y - 22}H${x + 25}V${y + 10}Q${x + 25} ${y + 30} ${x} ${y + 38}Q${x - 25} ${
          y + 30} ${x - 25} ${y + 10}z`));
  fill(
      pen, '#2a1206', circle(x, y - 1, 7),
      path(`M${x - 3} ${y}L${x - 7} ${y + 20}H${x + 7}L${x + 3} ${y}z`));
}

function front(pen, {wood, metal, stones}) {
  const body = path('M18 138L26 238Q27 248 37 248H223Q233 248 234 238L242 138z');
  solid(
      pen, {edge: 7, depth: 0.9, shine: 0.3, bump: plank, shadow: kShadow},
      (pen) => fill(pen, downwards(138, 250, wood), body));
  for (const [from, to] of [[14, 56], [246, 204]]) {
    const lean = from < to ? 1 : -1;
    band(
        pen, metal,
        path(`M${from} 134L${from + 8 * lean} 242Q${from + 9 * lean} 250 ${from + 18 * lean} 250H${
            to + 2 * lean}L${to} 134z`));
    for (const y of [160, 194, 228])
      rounded(
          pen, {metal, shine: 1},
          (pen) => fill(pen, '#a0a0a0', circle((from + to) / 2 + 4 * lean, y, 6)));
  }
  band(pen, metal, box(10, 128, 240, 22, 6));
  if (stones)
    for (const [x, y, colours] of [
             [88, 190, gems.kRuby], [172, 190, gems.kSapphire], [130, 216, gems.kEmerald]])
      mounted(pen, x, y, 34, colours);
  lock(pen, metal, kMiddle, 150);
}

/** Leaves room for the shadow. */
function smaller(pen) {
  pen.translate(8, 6);
  pen.scale(0.94, 0.94);
}

export const closedChest = (kind) => symbol((pen) => {
  const look = kChests[kind];
  smaller(pen);
  const lid = path('M12 136V106Q14 52 64 42H196Q246 52 248 106V136z');
  solid(
      pen, {edge: 34, depth: 0.9, shine: 0.4, soft: 1.5, bump: plank, shadow: kShadow},
      (pen) => fill(pen, downwards(42, 136, look.wood), lid));
  band(
      pen, look.metal, path('M8 138V106Q10 48 62 38H84Q52 52 50 106V138z'),
      path('M252 138V106Q250 48 198 38H176Q208 52 210 106V138z'));
  front(pen, look);
});

const chestWith = (look, fillIt) => symbol((pen) => {
  smaller(pen);
  band(pen, look.metal, path('M10 136L0 76Q6 12 62 6H198Q254 12 260 76L250 136z'));
  fill(
      pen, downwards(10, 140, [look.dark, look.wood[2], '#ffb43c']),
      path('M26 136L18 78Q22 28 68 24H192Q238 28 242 78L234 136z'));
  fillIt(pen);
  front(pen, look);
});

export const openChest = (kind) =>
    chestWith(kChests[kind], (pen) => heap(pen, kMiddle, 146, 206, 70, 34, 3));
export const emptyChest = (kind) => chestWith(kChests[kind], () => {});

/** The largest of all: a crown and stones lie on its coins. */
export const hoard = chestWith({...kChests.red, stones: true}, (pen) => {
  heap(pen, kMiddle, 146, 206, 84, 34, 3);
  place(pen, symbol(crown)(200), 130, 44, 92);
  for (const [x, y, colours] of [[66, 112, gems.kSapphire], [194, 108, gems.kEmerald]])
    gems.stone(pen, gems.kRound, x, y, 40, {colours, tip: 0.4});
});
