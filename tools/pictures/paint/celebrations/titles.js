// The titles of high wins.
import {blockLetters, fineSheet, kGround} from '../kit.js';

const kGoldFace = ['#fffbd0', '#fff07a', '#ffd836', '#ffb41c', '#ffca3a'];
const kDeepShadow = {
  colour: '#00000099',
  down: 16,
  blur: 16
};

export const kTitles = {
  big: {
    text: 'BIG WIN',
    y: 476,
    size: 262,
    faces: [kGoldFace],
    shade: '#ffc48a',
    side: ['#c85a04', '#7a2c04'],
    rims: [['#0c2a8a', 10], ['#ffffff', 4]]
  },
  huge: {
    text: 'HUGE WIN',
    shade: '#b8e87a',
    y: 646,
    size: 254,
    bend: 0.04,
    faces: [['#ffffff', '#ffffff', '#f4ffc0', '#b8f04a', '#e8ff9a']],
    side: ['#2a9a34', '#0a5a24'],
    rims: [['#04301e', 9], ['#ffd24a', 6], ['#7a3a04', 3]]
  },
  mega: {
    text: 'MEGA WIN',
    shade: '#9ab8ff',
    y: 654,
    size: 262,
    bend: 0.045,
    grow: 0.14,
    faces: [['#ffffff', '#b8f4ff', '#3ccaff', '#1480f4']],
    side: ['#1450c8', '#0a2480'],
    rims: [['#2a0a6a', 10], ['#ffd24a', 8], ['#6a1c04', 3]]
  },
  epic: {
    text: 'EPIC WIN',
    shade: '#ffb08a',
    y: 654,
    size: 290,
    bend: 0.04,
    grow: 0.16,
    faces: [['#ffffff', '#fff48a', '#ffc41c', '#ff6a0c', '#e8240c']],
    side: ['#a8140c', '#4a040c'],
    rims: [['#2a0408', 12], ['#ff9a1c', 6], ['#5a0a04', 4]]
  },
  ultra: {
    text: 'ULTRA WIN',
    shade: '#d8b8f0',
    y: 646,
    size: 262,
    bend: 0.04,
    grow: 0.2,
    faces: [
      ['#ffd0dc', '#ff6a90', '#ff1c50', '#d80a3c'], ['#ffe6b8', '#ffb04a', '#ff7a10', '#e84c04'],
      ['#fffcc0', '#fff04a', '#ffcc10', '#f89a04'], ['#d8ffb0', '#7af04a', '#28c83a', '#069a34'],
      ['#c8fcff', '#4ae0ff', '#10a8f8', '#0a6ae0']
    ],
    side: ['#5a1cc8', '#28087a'],
    rims: [['#14043c', 11], ['#ffffff', 5], ['#ffc83a', 9], ['#5a1c04', 4]]
  },
};

/** A title on a sheet of its own. */
export function title({text, y, size, ...look}) {
  const width = 2000, line = size * 1.2;
  const paint = () => fineSheet(width, size * 1.9, (pen) => {
    blockLetters(pen, text, width / 2, line, size, {shadow: kDeepShadow, ...look});
  });
  return {x: kGround.width / 2 - width / 2, y: y - line, paint};
}
