// What lies on the reels of Dragon River.
// clang-format off
import {
  along, arc, bell, blade, blend, box, circle, clouds, cut, downwards, fade, fill, glow, inside,
  kTurn, lit, mix, mixColours, noise, outlined, oval, painted, path, place, placed, plate,
  polygon, rgb, solid, stroke, symbol, through, toMiddle, tube, word
} from '../kit.js';
// clang-format on


import {dragonHead} from './dragon.js';
import {lotus} from './lotus.js';
import {kGoldRim, kLook, kWater} from './materials.js';

const kGold = '#f7c34a';
const kGoldCoin = ['#fff2a8', '#f9c73c', '#e0901c', '#a85a10'];
const kGlaze = ['#7db4ff', '#2f6df0', '#153fae', '#0a1f66'];
const kJade = ['#d9ffd8', '#7fe3ac', '#2fae86', '#137a68'];
const kFin = ['#ff7a1e', '#ffd9a0', '#fff6e6'];

const dragon = symbol((pen) => {
  plate(pen, kGoldRim, ['#ffe9a0', '#f0a63a', '#b24a1c']);
  pen.save();
  pen.translate(7, 12);
  pen.scale(0.3, 0.3);  // the head is drawn large, for the feature too
  outlined(
      pen, {colour: '#062c22', width: 5, shadow: {colour: '#3b0d0599', down: 17, blur: 17}},
      dragonHead);
  pen.restore();
  word(pen, 'WILD', 130, 236, 50);
});

const pearl = symbol((pen) => {
  const flames = [
    [60, 150, 22, 40, 26, 0.3], [80, 80, 52, 6, 22, -0.3], [120, 50, 120, -2, 20, 0.2],
    [170, 66, 214, 10, 22, 0.3], [196, 120, 246, 66, 24, 0.3], [200, 160, 252, 150, 22, 0.2],
    [60, 112, 4, 96, 20, -0.25]
  ];
  const waves = [
    [130, 222, 26, 150, 30, -0.34], [130, 222, 60, 120, 22, -0.3], [130, 222, 234, 150, 30, 0.34],
    [130, 222, 200, 120, 22, 0.3], [120, 230, 12, 190, 26, -0.3], [140, 230, 248, 190, 26, 0.3]
  ];
  const water = (pen, [x, y, tipX, tipY, ...rest]) =>
      fill(pen, along(x, y, tipX, tipY, kWater), blade(x, y, tipX, tipY, ...rest));
  glow(pen, 130, 116, 128, '#8ff0ff', 0.55, true);
  solid(pen, kLook.lacquer, (pen) => flames.forEach((flame) => water(pen, flame)));
  place(pen, motherOfPearl(), 130, 122, 160);
  for (const wave of waves) {
    const shadow = {colour: '#06355e66', down: 2, blur: 3};
    solid(pen, {...kLook.lacquer, shadow}, (pen) => water(pen, wave));
  }
  const colours = ['#ffffff', '#c9fbff', '#48cfe8', '#e6ffff'];
  word(pen, 'SCATTER', 130, 238, 37, {colours, rim: '#06355e'});
});

/** A ball that shimmers: its colours follow bent bands. */
function motherOfPearl() {
  const radius = 160;
  const [shade, white, rose, green, rim] =
      ['#6078be', '#fffcf6', '#ffc4e0', '#b0f6f0', '#aaebff'].map(rgb);
  return painted(2 * radius, 2 * radius, (px, py) => {
    const x = px / radius - 1, y = py / radius - 1, distance = Math.hypot(x, y);
    if (distance > 1) return null;
    const height = Math.sqrt(1 - distance * distance);
    const light = 0.3 + 0.72 * (height * 0.6 - x * 0.42 - y * 0.62);
    const band = Math.sin(3 * (x * 1.6 + y * 2.2 + 2.4 * clouds(x * 2 + 5, y * 2 + 3, 3)));
    const colour = blend(
        shade, [white, fade(0, 0.85, light)],
        [band > 0 ? rose : green, Math.abs(band) * 0.34 * Math.sqrt(height)],
        [rim, 0.55 * fade(0.79, 1, distance) * fade(-0.2, 0.9, x + y)],
        [white, bell(Math.hypot(x + 0.36, y + 0.42), 0.187)]);
    return [...colour, fade(1, 0.985, distance)];
  });
}

/** A spot with an uneven edge. */
function spot(x, y, radius) {
  return polygon(Array.from({length: 40}, (_, i) => {
    const dx = Math.cos(kTurn * i / 40), dy = Math.sin(kTurn * i / 40);
    const reach = radius * (0.75 + 0.5 * noise(dx * 1.6 + x, dy * 1.6 + y));
    return [x + dx * reach, y + dy * reach];
  }));
}

const koi = symbol((pen) => {
  plate(pen, kGoldRim, ['#d9fff4', '#37b9b4', '#0a5f74'], (pen) => {
    for (let i = 0; i < 5; i++) {
      const ripple = `rgba(235, 255, 250, ${0.38 - i * 0.06})`;
      stroke(pen, ripple, 3, oval(95, 90, 18 + i * 19, 14 + i * 15));
      stroke(pen, ripple, 3, oval(170, 170, 18 + i * 19, 14 + i * 15));
    }
  });
  const fins = [
    [[204, 204], [250, 176], [256, 214], [236, 232], [246, 254], [200, 250]],
    [[78, 96], [34, 98], [20, 130], [42, 138], [86, 126]],
    [[122, 76], [150, 40], [186, 46], [180, 74], [142, 100]],
    [[128, 158], [104, 182], [108, 204], [128, 200], [150, 176]],
    [[166, 140], [192, 132], [206, 146], [194, 160], [176, 166]]
  ];
  const spine = [
    [216, 214, 5], [190, 196, 15], [160, 166, 27], [128, 134, 35], [104, 104, 36], [86, 74, 30],
    [76, 44, 15]
  ];
  toMiddle(pen, 137, 137, 0.9);
  const shadow = {colour: '#03303c99', right: 5, down: 8, blur: 6};
  outlined(pen, {colour: '#5c1a06', shadow}, (pen) => {
    for (const points of fins) {
      solid(pen, kLook.silk, (pen) => {
        const [[rootX, rootY], [fromX, fromY], [tipX, tipY], [toX, toY]] = points;
        fill(pen, along(rootX, rootY, tipX, tipY, kFin), through(points));
        inside(pen, (pen) => {
          for (let ray = 0; ray < 14; ray++) {
            const x = mix(fromX, toX, ray / 13), y = mix(fromY, toY, ray / 13);
            const end = [rootX + (x - rootX) * 1.8, rootY + (y - rootY) * 1.8];
            stroke(pen, '#ffffff8c', 2, polygon([[rootX, rootY], end]));
          }
        });
      });
    }
    solid(pen, {edge: 16, depth: 1.05, shine: 0.55, gloss: 12, soft: 2}, (pen) => {
      tube(pen, spine, () => '#fff4e2');
      inside(pen, (pen) => {
        fill(
            pen, '#ff5a14', spot(92, 56, 31), spot(118, 128, 36), spot(158, 158, 20),
            spot(196, 200, 16));
        fill(pen, '#26262e', spot(132, 104, 11), spot(136, 152, 8));
      });
    });
    for (const [x, y] of [[62, 64], [102, 50]]) {
      fill(pen, '#14141c', circle(x, y, 5.4));
      fill(pen, '#ffffff', circle(x - 1.6, y - 1.8, 1.9));
    }
    solid(pen, {...kLook.silk, edge: 2.5, soft: 0.5}, (pen) => {
      fill(pen, '#ff8a3c', through([[104, 92], [122, 118], [146, 146], [136, 120], [116, 94]]));
    });
  });
});

const crane = symbol((pen) => {
  plate(pen, kGoldRim, ['#ff8a63', '#e5343c', '#8e0f26'], (pen) => {
    fill(
        pen, '#ffdca047', oval(60, 188, 44, 9), oval(104, 198, 36, 9), oval(196, 176, 40, 9),
        oval(160, 190, 34, 9));
  });
  const feather = {...kLook.silk, shadow: {colour: '#40304a59', down: 3, blur: 3}};
  const part = (look, draw) => solid(pen, {...feather, ...look}, draw);
  const wing = (x, y, from, to, count, length, width, white) => {
    for (let i = 0; i < count; i++) {
      const spread = i / (count - 1), angle = mix(from, to, spread);
      const reach = length * (0.72 + 0.4 * Math.sin(Math.PI * (0.18 + 0.62 * spread)));
      const tipX = x + reach * Math.cos(angle), tipY = y + reach * Math.sin(angle);
      const colours = [[white, 0], [white, 0.6], ['#2c3048', 0.74], ['#12142a', 1]];
      part({}, (pen) => {
        fill(pen, along(x, y, tipX, tipY, colours), blade(x, y, tipX, tipY, width, 0.1));
      });
    }
    const middle = (from + to) / 2;
    const tip = [x + length * 0.62 * Math.cos(middle), y + length * 0.62 * Math.sin(middle)];
    part({}, (pen) => fill(pen, white, blade(x, y + 6, ...tip, width * 2.1, 0.05)));
  };
  pen.translate(2, -2);
  outlined(pen, {colour: '#3a0a1c', shadow: {colour: '#4a061299', down: 7, blur: 6}}, (own) => {
    pen = own;
    wing(116, 140, -2.62, -1.95, 6, 104, 11, '#cfd8ea');
    part({edge: 1.5}, (pen) => {
      stroke(pen, '#2a2c40', 5, path('M176 168L246 206M176 172L246 215'));
    });
    part({}, (pen) => {
      for (const [x, y] of [[204, 196], [216, 184], [220, 172]])
        fill(pen, '#1b1d33', blade(164, 160, x, y, 12, 0.1));
    });
    part({edge: 13, soft: 1.5}, (pen) => {
      const body =
          [[98, 136], [126, 124], [162, 140], [196, 170], [160, 180], [120, 172], [98, 154]];
      fill(pen, downwards(120, 184, ['#ffffff', '#e9eefb', '#b9c3de']), through(body));
    });
    part({edge: 4.5}, (pen) => {
      const neck = [[116, 150, 14], [91, 143, 10], [68, 121, 9], [44, 96, 7.5]];
      tube(pen, neck, (place) => place > 0.42 && place < 0.86 ? '#1d2038' : '#ffffff');
    });
    part({edge: 4.5}, (pen) => {
      fill(pen, '#ffffff', oval(42, 94, 14, 11, -0.15));
      inside(pen, (pen) => fill(pen, '#e81f30', oval(40, 84, 13, 7, -0.1)));
    });
    part({edge: 2}, (pen) => fill(pen, '#f0b040', path('M32 90L2 106L33 101z')));
    fill(pen, '#14142a', circle(37, 94, 2.6));
    wing(134, 148, -1.72, -0.62, 8, 122, 12, '#ffffff');
  });
});

const teapot = symbol((pen) => {
  pen.translate(0, -4);
  outlined(pen, {colour: '#08154a', shadow: {colour: '#0a1a3a73', down: 6, blur: 6}}, (pen) => {
    const twisted = (x, y) => 0.8 * Math.sin(34 * Math.atan2(y - 110, x - 128));
    solid(pen, {edge: 3.5, depth: 1, shine: 0.5, soft: 0.5, bump: twisted}, (pen) => {
      stroke(
          pen, downwards(20, 130, ['#f3dc92', '#b98a3a']), 13,
          path('M66 118C50 10 206 10 190 118'));
    });
    solid(pen, kLook.lacquer, (pen) => {
      fill(
          pen, downwards(100, 190, kGlaze),
          path('M70 186C30 180 34 132 12 112Q22 98 40 106C58 126 60 140 82 146z'));
    });
    solid(pen, kLook.lacquer, (pen) => fill(pen, kGlaze[2], path('M88 214H168L178 236H78z')));
    solid(pen, {edge: 28, depth: 1.1, shine: 0.75, gloss: 26, soft: 2}, (pen) => {
      fill(pen, downwards(104, 228, kGlaze), oval(128, 166, 88, 62));
      inside(pen, (pen) => {
        for (let row = 0; row < 3; row++) {
          for (let i = -1; i < 9; i++) {
            const x = 40 + i * 24 + (row % 2) * 12;
            const y = 184 + row * 13 - 10 * Math.cos((x - 128) / 60);
            stroke(pen, '#f4f8ff', 3.2, arc(x, y, 11, 11, Math.PI, kTurn));
            stroke(pen, '#f4f8ff', 2.4, arc(x, y, 6, 6, Math.PI, kTurn));
          }
        }
        for (const y of [138, 143])
          stroke(pen, '#f4f8ff', 3, arc(128, y, 92, 16, 0.1, Math.PI - 0.1));
      });
    });
    solid(
        pen, kLook.lacquer, (pen) => fill(pen, downwards(94, 130, kGlaze), oval(128, 112, 50, 17)));
    solid(pen, {...kLook.metal, soft: 0.5}, (pen) => fill(pen, kGold, circle(128, 90, 12)));
  });
});

const fan = symbol((pen) => {
  const x = 130, y = 196, folds = 18, from = -3.09, to = -0.05;
  const stick = (angle, length) => placed(path('M0 0H1'), x, y, length, angle);
  toMiddle(pen, 130, 122, 0.95);
  outlined(pen, {colour: '#5a0a14', shadow: {colour: '#3a0a1473', down: 6, blur: 6}}, (pen) => {
    solid(pen, {edge: 3, shine: 0.4, soft: 0.5}, (pen) => {
      for (let i = 1; i < folds; i++)
        stroke(pen, '#8a4a22', 4.5, stick(mix(from, to, i / folds), 60));
    });
    place(pen, foldedSilk(folds, from, to), x, y, 260);
    solid(pen, {edge: 3.5, depth: 1, shine: 0.6, soft: 0.5}, (pen) => {
      stroke(pen, '#4a1c14', 10, stick(from, 126), stick(to, 126));
      fill(pen, kGold, circle(x, y, 11));
    });
  });
});

/** The fan's red silk with clouds of gold; `from` and `to` are the angles of its edges. */
function foldedSilk(folds, from, to) {
  const [low, high, edge, line, thin] =
      ['#b0122e', '#f0404e', '#f7c34a', '#ffd97a', '#ffb25a'].map(rgb);
  const inner = 52, outer = 128, middle = 130;
  return painted(4 * middle, 4 * middle, (px, py) => {
    const x = px / 2 - middle, y = py / 2 - middle;
    const distance = Math.hypot(x, y), angle = Math.atan2(y, x);
    if (angle < from || angle > to || distance > outer || distance < inner) return null;
    const wave = distance - 92 - 9 * Math.sin((angle - from) * 9.2);
    const colour = distance > 117 || distance < 57 ? edge :
        Math.abs(wave) < 3.2                       ? line :
        Math.abs(wave - 11) < 2                    ? thin :
                                                     mixColours(low, high, fade(52, 128, distance));
    const fold = (angle - from) / (to - from) * folds % 1;
    const light = fold < 0.5 ? mix(1.12, 0.98, fold * 2) : mix(0.74, 0.9, fold * 2 - 1);
    return [...lit(colour, light), fade(outer, 127, distance) * fade(inner, 53, distance)];
  });
}

const jade = symbol((pen) => {
  // Scrolls in relief run around the ring, between two grooves.
  const scrolls = (x, y) => {
    const distance = Math.hypot(x - 130, y - 142);
    if (distance < 44 || distance > 88) return 0;
    const sideways = (10 * Math.atan2(y - 142, x - 130) / kTurn + 10) % 1 - 0.5;
    const across = (distance - 66) / 22, turn = Math.hypot(sideways * 1.9, across * 0.9);
    const groove = Math.abs(distance - 45) < 1.6 || Math.abs(distance - 87) < 1.6 ? 2.5 : 0;
    return 2.5 * Math.sin(turn * 9 + Math.atan2(across, sideways * 2)) * fade(1, 0.7, turn) -
        groove;
  };
  pen.translate(0, 2);
  outlined(pen, {colour: '#0b4a3e', shadow: {colour: '#06332c73', down: 6, blur: 6}}, (pen) => {
    solid(pen, {edge: 3, shine: 0.5, soft: 0.5}, (pen) => {
      stroke(pen, '#d32236', 9, path('M118 8Q130 24 130 46M142 8Q130 24 130 46'));
      fill(pen, kGold, circle(130, 30, 11));
    });
    solid(pen, {edge: 10, depth: 1.1, shine: 0.6, gloss: 16, bump: scrolls}, (pen) => {
      const ring = cut(circle(130, 142, 100), circle(130, 142, 33));
      fill(pen, along(40, 50, 220, 240, kJade), ring);
      inside(pen, (pen) => {
        for (let i = 0; i < 7; i++) {
          fill(
              pen, `rgba(255, 255, 255, ${0.1 + 0.02 * i})`,
              oval(70 + i * 22, 90 + i * 67 % 110, 34, 9, 0.7));
        }
      });
    });
  });
});

const coin = symbol((pen) => {
  // The field lies deeper than the rims; three waves stand on each side of the hole.
  const relief = (x, y) => {
    const dx = Math.abs(x - 130), dy = Math.abs(y - 130);
    const distance = Math.hypot(dx, dy), fromHole = Math.max(dx, dy) - 36;
    if (distance > 82 || fromHole < 0) return 0;
    const beside = dx > dy ? y - 130 : x - 130;
    const bend = 4 * Math.sin(beside * 0.32 + (dx > dy ? 1 : 0));
    const onWave = Math.abs(beside) < 27 && distance < 76 &&
        [12, 23, 34].some((height) => Math.abs(fromHole - height - bend) < 2.7);
    return onWave ? 0 : -3.5;
  };
  outlined(pen, {colour: '#6b3206', shadow: {colour: '#4a2a0673', down: 6, blur: 6}}, (pen) => {
    solid(pen, {...kLook.metal, bump: relief}, (pen) => {
      const shape = cut(circle(130, 130, 98), box(104, 104, 52, 52));
      fill(pen, along(40, 40, 220, 220, kGoldCoin), shape);
    });
  });
});

export const symbols = {
  dragon,
  pearl,
  koi,
  crane,
  lotus,
  teapot,
  fan,
  jade,
  coin
};
