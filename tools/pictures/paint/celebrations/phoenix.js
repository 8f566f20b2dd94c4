// Epic: a phoenix with wings of fire.
// clang-format off
import {
  along, blade, downwards, fill, mix, onBothSides, onCurve, part, path, puppet, solid
} from '../kit.js';
// clang-format on



import {calmEye, kMiddle} from './figures.js';

const kPlumes = [
  // from root to tip
  ['#ffd03a', '#ff8a14', '#f83c10', '#c80c24'],  // the longest
  ['#fff09a', '#ffc42c', '#ff7a14', '#f02c10'],
  ['#fff0a0', '#ffd84a', '#ffb42c', '#ff7a14'],  // the shortest
];
const kPlumeLook = {
  edge: 2.6,
  depth: 0.55,
  shine: 0.3,
  soft: 0.8,
  shadow: {colour: '#5a040890', down: 2, blur: 2.5}
};

const kGlowing = {
  height: 0.8,
  shade: '#f0803c',
  shine: 0.3,
  below: '#fff0a0',
  line: '#8a140c',
  thick: 1
};

/** The bone of the right wing from its shoulder at 0, 0 to the wrist. */
const kArm = [[0, 0], [22, -26], [48, -44], [74, -46]];

/**
 * Rows of feathers from back to front; they hang at the shoulder and point outwards at the wrist.
 */
const kRows = [
  {count: 17, lengths: [60, 84], width: 6.4, colours: kPlumes[0]},
  {count: 15, lengths: [42, 58], width: 5.8, colours: kPlumes[1]},
  {count: 13, lengths: [25, 35], width: 5.2, colours: kPlumes[2]},
  {count: 14, lengths: [13, 17], width: 4.4, colours: ['#ff8a1c', '#ffb42c', '#ffe68a']},
];

function wing(pen) {
  for (const {count, lengths, width, colours} of kRows) {
    solid(pen, kPlumeLook, (pen) => {
      for (let i = 0; i < count; i++) {
        const part = i / (count - 1), angle = mix(1.5, -1, part ** 1.15);
        const [x, y] = onCurve(kArm, part), reach = mix(...lengths, part) * (i % 2 ? 0.94 : 1);
        const [right, down] = [Math.cos(angle), Math.sin(angle)];
        const root = [x - 5 * right, y - 5 * down], tip = [x + reach * right, y + reach * down];
        fill(pen, along(...root, ...tip, colours), blade(...root, ...tip, width, 0.16));
      }
    });
  }
}

function tail(pen) {
  const feathers = [
    [-66, 226, 0.26], [66, 226, -0.26], [-42, 246, 0.16], [42, 246, -0.16], [-16, 256, 0.06],
    [16, 256, -0.06]
  ];
  solid(pen, kPlumeLook, (pen) => {
    for (const [across, down, bend] of feathers)
      fill(
          pen, downwards(150, down, ['#ffe068', '#ff7a14', '#e81c10']),
          blade(kMiddle + across * 0.12, 150, kMiddle + across, down, 8, bend));
  });
}

const besideBody = (side) => (pen) => {
  pen.translate(kMiddle + 8 * side, 122);
  pen.scale(0.86 * side, 0.86);
  wing(pen);
};

/** Head and body are drawn larger, around the shoulders. */
const inMiddle = (draw) => (pen) => {
  pen.translate(kMiddle, 122);
  pen.scale(0.72, 0.72);
  pen.translate(-kMiddle, -110);
  draw(pen);
};

export const phoenix = puppet({
  tail: inMiddle(tail),
  'left-wing': besideBody(-1),
  'right-wing': besideBody(1),
  body: inMiddle((pen) => {
    part(
        pen, kGlowing, downwards(84, 180, ['#fff0a0', '#ffb42c', '#f8500c']),
        path(
            'M130 78C152 80 162 108 158 134C154 162 142 180 130 188' +
            'C118 180 106 162 102 134C98 108 108 80 130 78z'));
    solid(pen, kPlumeLook, (pen) => {
      for (let row = 5; row >= 0; row--) {
        const half = 19 - 2.2 * row, y = 100 + 11 * row, count = 5 - Math.floor(row / 2);
        for (let i = 0; i < count; i++) {
          const x = kMiddle + half * (2 * i / (count - 1) - 1);
          fill(
              pen, downwards(y, y + 22, ['#ff9a1c', '#ffd24a', '#ffffff']),
              blade(x, y, x, y + 21, 6.4, 0));
        }
      }
    });
  }),
  crest: inMiddle((pen) => {
    const plumes = (colours, width, tips) => solid(pen, kPlumeLook, (pen) => {
      for (const [x, y, bend] of tips)
        fill(pen, along(130, 66, x, y, colours), blade(130, 70, x, y, width, bend));
    });
    plumes(
        kPlumes[0], 8,
        [[78, 24, 0.26], [182, 24, -0.26], [98, 2, 0.18], [162, 2, -0.18], [130, -14, 0]]);
    plumes(kPlumes[2], 7, [[92, 30, 0.2], [168, 30, -0.2], [114, 16, 0.1], [146, 16, -0.1]]);
    // Around the cheeks
    plumes(kPlumes[1], 9, [
      [76, 62, 0.1], [184, 62, -0.1], [74, 84, 0], [186, 84, 0], [82, 106, -0.1], [178, 106, 0.1],
      [98, 122, -0.1], [162, 122, 0.1]
    ]);
  }),
  head: inMiddle((pen) => {
    part(
        pen, kGlowing, downwards(46, 104, ['#fffbd0', '#ffd24a', '#ff9a1c']),
        path(
            'M130 46C152 46 162 60 160 75C158 92 144 104 130 108' +
            'C116 104 102 92 100 75C98 60 108 46 130 46z'));
    solid(pen, kPlumeLook, (pen) => {  // break the outline of its head
      for (const [x, y, tipX, tipY] of [
               [113, 62, 98, 34], [147, 62, 162, 34], [121, 62, 114, 24], [139, 62, 146, 24],
               [130, 68, 130, 18]])
        fill(
            pen, along(x, y, tipX, tipY, ['#ffe88a', '#ffb42c', '#ff6a14']),
            blade(x, y, tipX, tipY, 6, 0));
    });
    pen.save();
    pen.translate(kMiddle, 73);
    pen.scale(0.4, 0.4);
    pen.translate(-kMiddle, 0);
    const look = {iris: '#1ca8f0', line: '#5a0a10', lid: '#ffb42c', lean: 0.3};
    for (const side of [-1, 1]) calmEye(pen, kMiddle + 36 * side, 0, 18, look);
    pen.restore();
    onBothSides(
        pen, (pen) => fill(pen, '#e03c0c', path('M4 69Q14 68 28 60Q25 50 12 57Q4 61 4 69z')));
    part(
        pen, {...kGlowing, shade: '#a04a04', shine: 0.8},
        downwards(74, 100, ['#ffe27a', '#f09010']),
        path('M120 80Q130 72 140 80Q139 90 131 100Q122 91 120 80z'));
  }),
});
