// Backgrounds of the slots. The reels cover the middle, so what there is to see stands at the
// sides.
import {placedIcon} from '../icons.js';
import {randomFrom} from '../sky.js';
import {blur, circle, group, path, radialGradient, roundRect, verticalGradient} from '../svg.js';

const kWidth = 2400, kHeight = 1200;
const kSize = {
  width: kWidth,
  height: kHeight,
  margins: [0, 0, 0, 0],
  whole: true,
  scale: 2
};

/** A range of hills from edge to edge; `steepness` 0 is soft, 1 makes ridges. */
function hills(id, seed, y, height, colours, steepness = 0) {
  const random = randomFrom(seed);
  const waves = [1.3, 2.7, 5.1, 9.7].map(
      (turns, i) => ({turns, size: height / (1.6 ** i), shift: random() * 7}));
  const at = (x) => waves.reduce((sum, {turns, size, shift}) => {
    const wave = Math.sin(turns * 2 * Math.PI * x / kWidth + shift);
    return sum + size * ((1 - steepness) * wave + steepness * (1 - 2 * Math.abs(wave)));
  }, 0) / 2;
  const line = Array.from({length: 161}, (_, i) => {
    const x = i * kWidth / 160;
    return `${x} ${(y - at(x)).toFixed(1)}`;
  });
  return verticalGradient(id, y - height, Math.min(kHeight, y + height * 1.6), colours) +
      path(`M0 ${kHeight}L${line.join('L')}L${kWidth} ${kHeight}z`, {fill: `url(#${id})`});
}

/** A fruit tree: layers of leaves from `colours` dark to light, lit from the upper middle. */
function tree(x, y, size, colours, fruit, seed) {
  const random = randomFrom(seed);
  const top = y - size * 0.6;
  const layer = (colour, i) => {
    const spread = 1 - i * 0.17, rise = i * size * 0.045;
    const towards = (x < kWidth / 2 ? 1 : -1) * i * size * 0.03;  // the light stands in the middle
    const leaves = Array.from({length: 34 - i * 5}, (_, k) => {
      const angle = k * 2.4, distance = size * 0.062 * Math.sqrt(k) * spread;
      return circle(
          (x + towards + distance * Math.cos(angle) * 1.3).toFixed(1),
          (top - rise + distance * Math.sin(angle)).toFixed(1),
          (size * (0.075 + 0.05 * random()) * (1 - i * 0.14)).toFixed(1), {});
    });
    return group({fill: colour}, ...leaves);
  };
  const fruits = Array.from({length: 12}, (_, i) => {
    const angle = i * 2.4 + 1, distance = size * 0.088 * Math.sqrt(i + 0.4);
    const fruitX = x + distance * Math.cos(angle) * 1.3, fruitY = top + distance * Math.sin(angle);
    const radius = size * 0.03;
    return circle(fruitX, fruitY + radius * 0.35, radius, {fill: colours[0], fillOpacity: 0.6}) +
        circle(fruitX, fruitY, radius, {fill: fruit[1]}) +
        circle(fruitX - radius * 0.15, fruitY - radius * 0.2, radius * 0.72, {fill: fruit[0]});
  });
  return path(
             `M${x - size * 0.06} ${y + 8}Q${x - size * 0.015} ${y - size * 0.2} ${
                 x - size * 0.13} ${top}` +
                 `H${x + size * 0.13}Q${x + size * 0.015} ${y - size * 0.2} ${x + size * 0.07} ${
                     y + 8}z`,
             {fill: '#2e1030'}) +
      colours.map(layer).join('') + fruits.join('');
}

/** `flat` 1 is a heap of cloud, less lies as mist. */
function cloud(x, y, width, colour, opacity, flat = 1) {
  const puffs = [[-0.34, 0, 0.13], [-0.14, -0.07, 0.19], [0.12, -0.04, 0.17], [0.34, 0.01, 0.12]];
  return group(
      {
        transform: `translate(${x} ${y}) scale(1 ${flat})`,
        fill: colour,
        opacity,
        filter: 'url(#mist)'
      },
      ...puffs.map(([dx, dy, radius]) => circle(dx * width, dy * width, radius * width, {})),
      roundRect(-width / 2, -0.02 * width, width, width * 0.14, width * 0.07, {}));
}

const mist = blur('mist', 12, [-1200, -500, 2400, 1000]);

/** A cloud by itself, to drift across a sky. */
export function driftingCloud(colour, width = 420) {
  const height = Math.round(width * 0.4);
  return {
    width,
    height,
    margins: [0, 0, 0, 0],
    scale: 1,
    body: mist + cloud(width / 2, height * 0.62, width * 0.86, colour, 1, 0.8),
  };
}

/** An orchard in the last light of the day. */
export function orchardBackground() {
  const leaves = ['#16303a', '#2c5636', '#567c34', '#98a83c'];
  const far = ['#4a2458', '#6c3860', '#90505c'];
  const fruit = ['#ffdf70', '#f08a1c'];
  return {
    ...kSize,
    sky: {
      colours: ['#2a0f5e', ['#5a1f8e', 0.25], ['#b8408a', 0.45], ['#ff8a50', 0.62], '#ffc860'],
      lights: [{at: [0.5, 0.62], reach: [0.42, 0.6], colour: '#ffe9a0', strength: 0.75}],
      rays: {at: [0.5, 0.64], count: 28, strength: 0.1, colour: '#ffd9a0'},
    },
    body: [
      mist,
      hills('far', 3, 760, 90, ['#c8607a', '#8a3a7a']),
      hills('middle', 8, 850, 80, ['#8a4a70', '#54286a']),
      ...[90, 330, 560, 1840, 2070, 2310].map(
          (x, i) => tree(x, 880 + (i % 2) * 18, 230, far, ['#ffc070', '#d0703a'], i + 20)),
      hills('near', 5, 950, 60, ['#5c6a34', '#2c3a3a', '#1c1a3c']),
      tree(230, 1010, 560, leaves, fruit, 2),
      tree(2190, 1020, 600, leaves, fruit, 5),
      tree(500, 1040, 330, leaves, fruit, 9),
      tree(1900, 1040, 340, leaves, fruit, 7),
      hills('front', 11, 1080, 40, ['#3c5230', '#1a2a30', '#120c2c']),
    ].join(''),
  };
}

/** A river between steep mountains, under a full moon. */
export function dragonBackground() {
  const lanterns = [[170, 250, 190], [430, 170, 130], [2230, 250, 190], [1970, 170, 130]];
  return {
    ...kSize,
    sky: {
      colours: ['#061a3e', ['#0c3a62', 0.3], ['#1a7a86', 0.56], ['#7ad0b0', 0.74], '#d8f0c0'],
      lights: [{at: [0.5, 0.3], reach: [0.4, 0.62], colour: '#e8ffe0', strength: 0.6}],
    },
    body: [
      mist,
      radialGradient('moon', 1180, 300, 260, ['#fffff0', ['#fff4c8', 1, 0.6], '#f0dca0']),
      circle(1200, 330, 190, {fill: 'url(#moon)'}),
      hills('far', 14, 700, 190, ['#3c9a9c', '#8ad0b4'], 0.85),
      cloud(480, 740, 900, '#d8fff0', 0.4, 0.3),
      cloud(1900, 720, 1000, '#d8fff0', 0.4, 0.3),
      hills('middle', 21, 830, 210, ['#14606e', '#4aa898'], 0.8),
      cloud(1250, 900, 1300, '#d8fff0', 0.4, 0.2),
      cloud(150, 880, 800, '#d8fff0', 0.4, 0.25),
      cloud(2250, 900, 900, '#d8fff0', 0.35, 0.2),
      hills('near', 33, 960, 150, ['#0a3a50', '#186a70'], 0.7),
      verticalGradient('river', 960, 1200, ['#4ab0a0', ['#146070', 1, 0.4], '#062440']),
      path(`M0 1010Q600 960 1200 985T2400 1000V1200H0z`, {fill: 'url(#river)'}),
      ...Array.from(
          {length: 22},
          (_, i) => {
            const random = randomFrom(i + 50);
            return roundRect(
                random() * kWidth, 1010 + random() * 170, 90 + 200 * random(), 4, 2,
                {fill: '#e8fff0', fillOpacity: 0.1 + 0.2 * random()});
          }),
      ...lanterns.map(
          ([x, y, size]) => path(`M${x} 0V${y - size * 0.4}`, {stroke: '#3a0a1c', strokeWidth: 5}) +
              radialGradient(`glow-${x}`, x, y, size,
                             [['#ffb050', 0.55], ['#ff7030', 0.16], ['#ff7030', 0]]) +
              circle(x, y, size, {fill: `url(#glow-${x})`}) +
              placedIcon('emoji:red-paper-lantern', x, y, size, 0, 0.4)),
    ].join(''),
  };
}

/** A cave full of crystals. */
export function jewelsBackground() {
  const random = randomFrom(4);
  const kinds = [
    ['#f2b8ff', '#a040f0', '#3a0c84'], ['#a8ecff', '#2a88f0', '#0a2a80'],
    ['#ffc0e0', '#f0408c', '#6a0a50']
  ];
  const crystal = (x, y, height, lean, [light, main, dark], id) => {
    const half = height * 0.13, top = y - height, tipX = x + lean;
    const shoulder = top + height * 0.2;
    return verticalGradient(`${id}a`, top, y, [light, main, dark]) +
        verticalGradient(`${id}b`, top, y, [main, dark, dark]) +
        path(`M${x - half} ${y}L${tipX - half} ${shoulder}L${tipX} ${top}L${tipX + half * 0.2} ${
                 shoulder + 12}L${x + half * 0.2} ${y}z`,
             {fill: `url(#${id}a)`}) +
        path(`M${x + half * 0.2} ${y}L${tipX + half * 0.2} ${shoulder + 12}L${tipX} ${top}L${
                 tipX + half} ${shoulder}L${x + half} ${y}z`,
             {fill: `url(#${id}b)`}) +
        path(`M${tipX - half} ${shoulder}L${tipX} ${top}L${tipX + half * 0.2} ${shoulder + 12}z`,
             {fill: '#fff', fillOpacity: 0.35});
  };
  const cluster = (middle, side) =>
      Array
          .from(
              {length: 9},
              (_, i) => {
                const place = i % 2 ? -1 : 1, step = Math.ceil(i / 2);
                const x = middle + place * step * 76 + 20 * random();
                return {
                  order: -step,
                  body: crystal(
                      x, 1210, 640 - step * 105 + 80 * random(), place * step * 38 + side * 30,
                      kinds[i % 3], `c${middle}-${i}`)
                };
              })
          .sort((a, b) => a.order - b.order)
          .map(({body}) => body);
  return {
    ...kSize,
    sky: {
      colours: ['#3a62d8', ['#3a2aa8', 0.3], ['#2a1270', 0.6], '#0e0530'],
      center: [0.5, 0.42],
      reach: [0.62, 0.85],
      lights: [
        {at: [0.12, 0.8], reach: [0.3, 0.6], colour: '#c050ff', strength: 0.5},
        {at: [0.88, 0.8], reach: [0.3, 0.6], colour: '#40a0ff', strength: 0.5}
      ],
      rays: {at: [0.5, 0.1], count: 30, strength: 0.08, colour: '#a0c0ff'},
    },
    body: [
      hills('back', 6, 1010, 130, ['#3a1c8a', '#1c0a50'], 0.9),
      ...cluster(250, 1),
      ...cluster(2150, -1),
      group(
          {transform: `translate(0 ${kHeight * 0.27}) scale(1 -1)`},
          hills('roof', 12, 250, 120, ['#1a0a4a', '#0a0324'], 0.9)),
      hills('floor', 9, 1150, 40, ['#2a1268', '#0c0428'], 0.3),
    ].join(''),
  };
}
