// What the game begins with: its name, and a channel that fills with gold.
import {blockLetters, box, downwards, fill, fineSheet, shadowed, solid, stroke} from '../kit.js';
import {crown, golden} from '../treasures.js';

const kName = {
  shade: '#ffc48a',
  faces: [['#fffbd0', '#fff07a', '#ffd836', '#ffb41c', '#ffca3a']],
  side: ['#c85a04', '#7a2c04'],
  rims: [['#3a0c8a', 11], ['#ffd24a', 5], ['#2a0660', 5]],
  bend: 0.03,
  grow: 0.12,
  shadow: {colour: '#00000099', down: 16, blur: 16}
};

const logo = () => fineSheet(1340, 460, (pen) => {
  blockLetters(pen, 'VELMORA', 670, 308, 246, kName);
  blockLetters(pen, 'SLOTS', 670, 424, 92, {
    ...kName,
    faces: [['#ffffff', '#f0e4ff', '#c8a8ff']],
    side: ['#7a3ce0', '#3a0c8a'],
    shade: '#d0b8ff',
    rims: [['#2a0660', 9]],
    bend: 0,
    grow: 0
  });
  pen.translate(854, 98);  // on the O
  pen.rotate(0.12);
  pen.scale(0.56, 0.56);
  pen.translate(-130, -186);
  shadowed(pen, {colour: '#3a0a04a0', down: 8, blur: 8}, crown);
});

const kHigh = 72, kWide = 150, kRoom = 16;

const channel = () => fineSheet(kWide + 2 * kRoom, kHigh + 2 * kRoom, (pen) => {
  const shape = box(kRoom + 6, kRoom + 6, kWide - 12, kHigh - 12, kHigh / 2 - 6);
  solid(
      pen, {edge: 12, depth: -0.9, shine: 0, shadow: {colour: '#000000b0', down: 6, blur: 5}},
      (pen) => fill(pen, downwards(kRoom, kRoom + kHigh, ['#1a0a44', '#2c1468']), shape));
  golden(pen, (pen) => stroke(pen, '#8c8c8c', 12, shape), {height: 0.8});
});

const gold = () => fineSheet(100, 44, (pen) => {
  const colours = downwards(-8, 52, ['#fff08a', '#ffc42c', '#ff8a0c']);
  solid(
      pen, {edge: 14, depth: 0.7, shine: 0.6}, (pen) => fill(pen, colours, box(0, 0, 100, 44, 22)));
});

export const effects = {
  logo: {paint: logo},
  channel: {paint: channel, room: kRoom, border: [40, 0, 40, 0]},
  gold: {paint: gold, border: [24, 0, 24, 0]},
};
