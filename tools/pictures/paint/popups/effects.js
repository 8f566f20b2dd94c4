// What popups are made of. All of it stretches: `border` keeps its size, `room` lies around it for
// shadows.
// clang-format off
import {
  box, downwards, fill, fineSheet, onBothSides, outwards, path, polygon, shadowed, solid, stroke
} from '../kit.js';
// clang-format on
import {golden} from '../treasures.js';

const kCloth = ['#ff6a8a', '#e81c5a', '#a80844'];
const kPanel = ['#6a34c8', '#4a1c9a', '#2c0f6a'];

const frameOf = (draw, {width, height, room, border}) => ({
  room,
  border,
  paint: () => fineSheet(
      width + 2 * room, height + 2 * room,
      (pen) => {
        pen.translate(room, room);
        draw(pen, width, height);
      }),
});

/** A golden frame around quilted violet. */
function panel(pen, width, height) {
  const frame = box(12, 12, width - 24, height - 24, 50);
  const quilt = (x, y) =>
      0.9 * Math.min(Math.abs(Math.sin((x + y) / 46)), Math.abs(Math.sin((x - y) / 46)), 0.35);
  shadowed(pen, {colour: '#06011cd0', down: 18, blur: 20}, (pen) => fill(pen, kPanel[2], frame));
  solid(
      pen, {edge: 14, depth: 0.7, shine: 0.1, soft: 1, bump: quilt},
      (pen) => fill(pen, outwards(width / 2, 0.35 * height, 0.75 * height, kPanel), frame));
  pen.save();
  pen.clip(frame);
  shadowed(
      pen, {colour: '#0c022cd0', down: 6, blur: 18}, (pen) => stroke(pen, '#0c022c', 10, frame));
  pen.restore();
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 24, frame), {height: 0.75});
}

/** Cloth with folded ends. The title stands on it. */
function ribbon(pen, width, height) {
  const end = 150, half = width / 2 - end, cloth = height - 72;
  const look =
      {edge: 9, depth: 0.9, shine: 0.35, shadow: {colour: '#0c0222b0', down: 10, blur: 14}};
  pen.translate(0, 22);
  onBothSides(pen, (pen) => {
    solid(pen, look, (pen) => fill(pen, downwards(30, cloth + 40, [kCloth[1], kCloth[2]]), polygon([
                                     [half - 70, 36], [half + end, 50],
                                     [half + end - 56, 50 + cloth / 2], [half + end, 50 + cloth],
                                     [half - 70, 36 + cloth]
                                   ])));
    fill(
        pen, '#5a0428',
        polygon([[half - 70, cloth + 34], [half, cloth + 4], [half, cloth], [half - 70, cloth]]));
  }, width / 2);
  const curve = (down, inner = 0) => `${width / 2 - half + inner} ${8 + down}Q${width / 2} ${
      down - 22} ${width / 2 + half - inner} ${8 + down}`;
  const whole = path(
      `M${curve(0)}V${cloth + 6}Q${width / 2} ${cloth - 24} ${width / 2 - half} ${cloth + 6}z`);
  solid(pen, look, (pen) => fill(pen, downwards(-10, cloth, kCloth), whole));
  for (const down of [12, cloth - 14])
    golden(pen, (pen) => stroke(pen, '#8c8c8c', 5, path(`M${curve(down, 8)}`)), {shadow: null});
}

/** A hollow for an amount or a reward. */
function hollow(pen, width, height) {
  const shape = box(4, 4, width - 8, height - 8, 32);
  solid(
      pen, {edge: 10, depth: -0.9, shine: 0},
      (pen) => fill(pen, downwards(0, height, ['#1c0850', '#34127a']), shape));
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 7, shape), {height: 0.7});
}

export const effects = {
  panel: frameOf(panel, {width: 760, height: 600, room: 60, border: [84, 84, 84, 84]}),
  ribbon: frameOf(ribbon, {width: 960, height: 200, room: 36, border: [330, 0, 330, 0]}),
  hollow: frameOf(hollow, {width: 160, height: 120, room: 10, border: [44, 44, 44, 44]}),
};
