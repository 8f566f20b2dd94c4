// The dragon of Dragon River, green with a mane of flames: head, body and paw.
// clang-format off
import {
  along, arc, blade, box, circle, clamp, css, downwards, fade, fill, inside, kLight, lit, mix,
  mixColours, onCurve, outwards, oval, painted, path, placed, ramp, rgb, rightwards, sheet, solid,
  stroke, through, tube, withOpacity
} from '../kit.js';
// clang-format on

const kSkin = ['#7df4a5', '#14b16f', '#04644a'];
const kBelly = ['#ffe66f', '#f1901d'];
const kMane = ['#a40b39', '#ff2c3c', '#ffb929'];
const kManeTips = ['#ff2c3c', '#ffb929', '#ffe28a'];
const kHorn = ['#cc7a11', '#fff49f', '#ffffea'];

/** A part of the dragon with its shadow on what lies behind; `dark` from 0 to 1. */
function part(pen, look, draw, dark = 0.5) {
  const shadow = {colour: withOpacity('#022a22', dark), down: 5, blur: 7};
  solid(pen, {depth: 1, shine: 0.4, soft: 1, shadow, ...look}, draw);
}

/** A lock of the mane: root, tip, half its width and its bend. */
const lock = (pen, [x, y, tipX, tipY, width, bend], colours = kMane) =>
    fill(pen, along(x, y, tipX, tipY, colours), blade(x, y, tipX, tipY, width, bend));

/** One scale at a place: a dark line with a light one in it. */
function scale(pen, x, y, size, strength = 1) {
  const [light, , dark] = kSkin;
  const line = (radius, from) => arc(x, y, radius, radius, from, Math.PI - from);
  stroke(pen, withOpacity(dark, 0.56 * strength), size * 0.22, line(size, 0.1));
  stroke(pen, withOpacity(light, 0.41 * strength), size * 0.16, line(size * 0.73, 0.35));
}

// ---- The head looks to the left; it fills 820 x 700

export function dragonHead(pen) {
  maneBehind(pen);
  horn(pen, true);
  mouth(pen);
  face(pen);
  horn(pen, false);
  eye(pen);
  beard(pen);
}

function maneBehind(pen) {
  const far = [
    [560, 250, 760, 120, 46, -0.22], [580, 300, 812, 232, 50, -0.2],
    [585, 360, 806, 352, 50, -0.16], [570, 420, 790, 470, 50, -0.12],
    [545, 470, 742, 580, 46, -0.1], [500, 500, 650, 660, 42, -0.08], [540, 210, 690, 40, 38, -0.2]
  ];
  const near = [
    [545, 240, 700, 150, 26, -0.2], [560, 330, 742, 300, 28, -0.16], [550, 405, 722, 432, 28, -0.1],
    [520, 470, 660, 560, 26, -0.1]
  ];
  part(pen, {edge: 13, soft: 1.5}, (pen) => far.forEach((each) => lock(pen, each)));
  for (const each of near) part(pen, {edge: 9}, (pen) => lock(pen, each, kManeTips));
}

function horn(pen, far) {
  part(pen, {edge: 8.5, shine: 0.6, gloss: 26}, (pen) => {
    if (far) {
      pen.translate(-56, 8);
      pen.scale(0.92, 0.92);
    }
    const stem = path(
        'M418 196C430 120 500 96 590 92C650 88 700 60 716 14C742 80 690 132 610 140' +
        'C560 146 500 158 478 214z');
    const branch = path('M548 110C552 70 572 40 612 22C606 60 604 90 606 118z');
    fill(pen, along(420, 200, 716, 20, kHorn), stem, branch);
    inside(pen, (pen) => {
      if (far) fill(pen, '#283c1e59', box(400, 0, 400, 240));
      for (let i = 0; i < 7; i++)
        stroke(pen, '#8c501459', 4, arc(450 + i * 26, 168 - i * 10, 8, 40, -1.4, 1.4));
    });
  });
}

function mouth(pen) {
  const [, skin, dark] = kSkin;
  const jaw = [
    [452, 372], [380, 412], [300, 420], [232, 404], [176, 404], [146, 428], [168, 462], [240, 488],
    [340, 502], [440, 488], [505, 430]
  ];
  const chin = [[150, 440], [240, 462], [340, 470], [460, 450], [520, 500], [300, 540], [140, 500]];
  const throat = [
    [470, 366], [400, 332], [300, 322], [214, 318], [170, 338], [196, 398], [262, 416], [340, 414],
    [420, 396]
  ];
  const tongue = [
    [440, 384], [380, 372], [300, 376], [226, 366], [206, 384], [250, 402], [340, 410], [410, 402]
  ];
  part(pen, {edge: 17, soft: 2}, (pen) => {
    fill(pen, downwards(390, 500, [skin, dark, dark]), through(jaw));
    inside(pen, (pen) => fill(pen, kBelly[0], through(chin)));
  });
  part(pen, {edge: 3, depth: 0.4, shine: 0}, (pen) => {
    fill(pen, rightwards(170, 470, ['#a3173c', '#6a0b2c', '#3b0620']), through(throat));
  }, 0.2);
  part(pen, {edge: 7}, (pen) => fill(pen, '#ff6f7f', through(tongue)), 0.3);

  // Each tooth: x, y, half its width, height.
  const teeth = [
    [178, 410, 13, -40], [236, 414, 10, -24], [278, 420, 10, -22], [322, 424, 10, -20],
    [160, 318, 17, 58], [214, 316, 12, 30], [256, 318, 12, 27], [298, 324, 11, 25],
    [338, 332, 11, 23], [376, 342, 10, 20]
  ];
  const tooth = path('M-1 0Q-0.5 0.6 0.1 1Q0.9 0.5 1 0z');
  part(pen, {edge: 4, depth: 0.7, soft: 0.5}, (pen) => {
    fill(pen, '#fffdf0', ...teeth.map(([x, y, ...size]) => placed(tooth, x, y, size)));
  }, 0.25);
}

function face(pen) {
  const [light, skin, dark] = kSkin;
  const skull = [
    [606, 300], [588, 216], [520, 172], [440, 160], [384, 178], [340, 222], [286, 240],
    [222, 216], [160, 196], [104, 214], [82, 262],  [100, 306], [146, 330], [206, 320],
    [270, 326], [340, 342], [410, 366], [452, 404], [500, 470], [580, 440]
  ];
  const lip = [
    [92, 290], [146, 312], [206, 302], [270, 308], [340, 324], [412, 348], [462, 396], [452, 412],
    [400, 374], [338, 348], [270, 334], [206, 330], [146, 338], [98, 312]
  ];
  const nose = [[70, 236], [92, 196], [140, 182], [182, 204], [186, 240], [150, 262], [100, 268]];
  part(pen, {edge: 31, depth: 1.05, shine: 0.5, gloss: 14, soft: 2.5}, (pen) => {
    fill(pen, downwards(160, 460, [[light, 0], [skin, 0.35], [dark, 1]]), through(skull));
    inside(pen, (pen) => {
      for (let i = 0; i < 9 * 9; i++) {
        const row = Math.floor(i / 9), x = 430 + i % 9 * 26 + row % 2 * 13;
        scale(pen, x, 240 + row * 24, 15, fade(410, 520, x));  // fainter towards the face
      }
      for (const [x, y, height] of [[300, 262, 20], [262, 254, 17], [224, 246, 14]])
        stroke(pen, withOpacity(dark, 0.5), 5, arc(x, y, 9, height, 2.2, 4.2));
    });
  });
  part(pen, {edge: 5.5}, (pen) => {
    fill(pen, rightwards(90, 460, [kBelly[0], kBelly[0], kBelly[1]]), through(lip));
  }, 0.35);
  part(pen, {edge: 15, shine: 0.6, soft: 1.5}, (pen) => {
    fill(pen, downwards(180, 270, kSkin), through(nose));
  });
  fill(pen, '#06382c', oval(124, 230, 17, 10, -0.5));
  part(pen, {edge: 8}, (pen) => lock(pen, [470, 236, 640, 196, 30, 0.16]));
  part(pen, {edge: 8}, (pen) => lock(pen, [480, 262, 626, 262, 24, 0.12], kManeTips));
}

function eye(pen) {
  const white = through([[338, 232], [372, 204], [420, 206], [446, 238], [418, 264], [370, 262]]);
  const brow = [
    [308, 236], [330, 198], [384, 176], [440, 182], [486, 150, true], [476, 204], [440, 214],
    [384, 206], [344, 226]
  ];
  part(pen, {edge: 8, depth: 0.6, shine: 0.2}, (pen) => fill(pen, '#fff7d6', white));
  pen.save();
  pen.clip(white);
  fill(pen, outwards(386, 236, 26, ['#ffe25a', '#ff9a1e', '#c2410c']), circle(388, 235, 25));
  fill(pen, '#1a0a08', oval(386, 235, 8.5, 20));
  fill(pen, '#ffffff', circle(378, 225, 7), circle(396, 246, 3.4));
  fill(pen, '#0a281e73', oval(390, 200, 70, 17, 0.08));
  pen.restore();
  part(pen, {edge: 8.5, shine: 0.55}, (pen) => {
    fill(pen, rightwards(300, 480, [kBelly[0], kMane[2], kMane[1]]), through(brow));
  });
}

function beard(pen) {
  const locks = [
    [250, 470, 196, 610, 20, 0.2], [310, 484, 280, 640, 22, 0.16], [372, 486, 380, 630, 22, 0.1]
  ];
  const whiskers = [
    [[112, 274, 9], [54, 322, 7], [70, 392, 5], [30, 520, 1]],
    [[176, 256, 8], [124, 188, 6], [46, 160, 4], [26, 80, 1]]
  ];
  const gold = ramp(['#ffb929', '#fff3b0']);
  for (const each of locks) part(pen, {edge: 7.5}, (pen) => lock(pen, each), 0.4);
  for (const each of whiskers)
    part(pen, {edge: 4, soft: 0.5}, (pen) => tube(pen, each, (place) => css(gold(place))));
}

// ---- The body

/**
 * The body on a sheet of its own, along points [x, y, radius] from its tail to its neck: fins on
 * the right of that way, the belly on the left.
 */
export function dragonBody(width, height, points) {
  const curve = spine(points), nearest = nearestOn(curve, width, height), skin = skinPattern();
  const body = painted(width, height, (x, y) => {
    const point = curve[nearest[Math.floor(y) * width + Math.floor(x)]];
    if (!point) return null;
    const dx = (x - point.x) / point.radius, dy = (y - point.y) / point.radius;
    const distance = Math.hypot(dx, dy);
    if (distance >= 1) return null;
    const across = dx * Math.sin(point.angle) - dy * Math.cos(point.angle);
    const light = dx * kLight[0] + dy * kLight[1] + Math.sqrt(1 - distance ** 2) * kLight[2];
    const colour = lit(skin(point.length, across), 0.3 + 0.85 * Math.max(0, light));
    return [...colour, fade(1, 1 - 2 / point.radius, distance)];
  });
  return sheet(width, height, (pen) => {
    solid(pen, {edge: 8, depth: 1, shine: 0.4, soft: 1.5}, (pen) => fins(pen, curve));
    pen.drawImage(body, 0, 0);
  });
}

/** Close points on the curve with angle and length so far; that counts in radii, as scales do. */
function spine(points) {
  const count = 250 * points.length;
  let length = 0;
  return Array.from({length: count}, (_, i) => {
    const [x, y, radius] = onCurve(points, i / count);
    const [nextX, nextY] = onCurve(points, (i + 1) / count);
    length += Math.hypot(nextX - x, nextY - y) / radius;
    return {x, y, radius, length, angle: Math.atan2(nextY - y, nextX - x)};
  });
}

/** For each pixel the number of the curve's nearest point, -1 where the body doesn't reach. */
function nearestOn(curve, width, height) {
  const found = new Int32Array(width * height).fill(-1);
  const distances = new Float32Array(width * height).fill(Infinity);
  curve.forEach(({x, y, radius}, index) => {
    const bottom = Math.min(height - 1, y + radius), right = Math.min(width - 1, x + radius);
    for (let row = Math.max(0, Math.floor(y - radius)); row <= bottom; row++) {
      for (let column = Math.max(0, Math.floor(x - radius)); column <= right; column++) {
        const distance = (column + 0.5 - x) ** 2 + (row + 0.5 - y) ** 2, at = row * width + column;
        if (distance >= distances[at]) continue;
        distances[at] = distance;
        found[at] = index;
      }
    }
  });
  return found;
}

/** Colours by place along and across the body, both in radii: scales, and plates on the belly. */
function skinPattern() {
  const [high, main, low] = kSkin.map(rgb), [belly, bellyLow] = kBelly.map(rgb);
  const size = 0.36, plates = 0.42, bellyStart = 0.42;
  return (length, across) => {
    if (across > bellyStart) {
      const joint = (length + (across - bellyStart) * 0.35) / plates % 1;
      const colour = mixColours(belly, bellyLow, fade(0.72, 1, joint) + 0.2 * fade(0.12, 0, joint));
      return across < bellyStart + 0.08 ? mixColours(colour, low, 0.55) : colour;
    }
    const around = Math.asin(clamp(across, -1, 1)) / (size * 0.62);
    let nearest = Infinity;
    for (const row of [-1, 0, 1].map((step) => Math.floor(around) + step)) {
      const shifted = length / size - (row & 1) / 2;
      const dx = (shifted - Math.floor(shifted) - 0.5) / 0.62, dy = (around - row - 0.5) * 1.1;
      nearest = Math.min(nearest, dx * dx + dy * dy);
    }
    const colour = mixColours(high, main, fade(0, 0.5, nearest));
    return mixColours(colour, low, 0.85 * fade(0.5, 0.95, nearest));
  };
}

/** Flames stand on the back; each is drawn around its root, one radius high. */
function fins(pen, curve) {
  const flame =
      path('M-0.81 0.08C-0.62 -0.42 -0.5 -0.73 -0.87 -1.04C-0.25 -0.85 0.12 -0.42 0.19 0.08z');
  const colours = downwards(-1.04, 0.08, [...kMane].reverse());
  let next = 0;
  for (const {x, y, radius, length, angle} of curve) {
    if (length < next) continue;
    next = length + 0.82;
    pen.save();
    pen.translate(x, y);
    pen.rotate(angle);
    pen.scale(radius, -radius);
    pen.translate(0, -0.86);
    fill(pen, colours, flame);
    pen.restore();
  }
}

// ---- A paw that reaches to the left, 420 x 260

export function dragonPaw(pen) {
  const look = {edge: 9, shine: 0.5, gloss: 14, soft: 1.5};
  const arm = [
    [136, 74], [176, 56], [236, 58], [320, 78], [410, 96], [410, 176], [320, 166], [230, 162],
    [170, 160], [136, 136]
  ];
  const claw = path('M0 -13Q9 0 0 13Q-24 10 -50 24Q-40 -16 0 -13z');
  for (const [x, tipX, tipY] of [[210, 226, 16], [246, 262, 14], [284, 298, 24]])
    part(pen, look, (pen) => lock(pen, [x, 70, tipX, tipY, 15, 0.1]));
  part(pen, {...look, edge: 22}, (pen) => {
    fill(pen, downwards(56, 176, kSkin), through(arm));
    inside(pen, (pen) => {
      for (let i = 0; i < 17 * 8; i++) {
        const column = Math.floor(i / 8);
        const y = 64 + i % 8 * 15 + column % 2 * 7.5 + column * 1.4;
        scale(pen, 170 + column * 15, y, 10, 1.2);
      }
    });
  });
  // Four fingers with their claws: y, and how far each is drawn back.
  for (const [y, back] of [[56, 44], [94, 24], [132, 28], [168, 56]]) {
    const root = mix(y, 110, 0.42);
    part(pen, look, (pen) => {
      stroke(
          pen, downwards(y - 18, y + 22, kSkin), 34,
          path(`M172 ${root}Q${116 + back * 0.2} ${y - 15} ${66 + back} ${y}`));
    });
    part(pen, {edge: 4.5, shine: 0.7}, (pen) => {
      pen.translate(66 + back, y);
      fill(pen, rightwards(-50, 2, ['#c98a2a', '#ffe09a', '#fffbe0']), claw);
    });
  }
}
