// What the parts of the guide share.
import {within} from '../kit.js';

// Colours from root to tip
export const kSpines = {
  far: ['#2c1024', '#54242c', '#8a4430', '#f0c080'],
  middle: ['#3a1628', '#6e302c', '#b0622f', '#ffdc9c'],
  near: ['#4c2028', '#8a4430', '#d4883c', '#fff0c4']
};
export const kFur = ['#fff4de', '#ffdfb4', '#eebd88'];
export const kScarf = ['#ff6a5a', '#e0283c', '#a00c34'];
export const kLine = '#43201c';
export const kLook = {
  height: 0.62,
  shade: '#b0684c',
  shine: 0.16,
  below: '#ffe2b0',
  line: kLine,
  thick: 3.5
};
export const kShadow = {
  colour: '#2a0a1c70',
  down: 7,
  blur: 8
};

// All is drawn in a square of 800.

/** A part that covers only some of the square. */
export const patch = (x, y, width, height, draw) => (pen) =>
    within(pen, [x, y, width, height], draw, 2);

export const kMiddle = 400;
