// Plain white signs for buttons, as bold round strokes. Fluent shapes come from the icon packages.
import {circle, group, path} from '../svg.js';

const kBox = 96;
const kStrokes = {
  plus: 'M48 20V76M20 48H76',
  minus: 'M20 48H76',
  close: 'M26 26L70 70M70 26L26 70',
  back: 'M58 20L30 48L58 76',
  next: 'M38 20L66 48L38 76',
  up: 'M20 60L48 32L76 60',
  down: 'M20 36L48 64L76 36',
  check: 'M18 50L40 72L78 28',
  menu: 'M18 26H78M18 48H78M18 70H78',
  pause: 'M34 24V72M62 24V72',
  turn: 'M74 34A30 30 0 1 0 78 52M76 14V36H54',
};

export function sign(name) {
  return {
    width: kBox,
    height: kBox,
    margins: [0, 0, 0, 0],
    body: path(kStrokes[name], {
      fill: 'none',
      stroke: '#fff',
      strokeWidth: 15,
      strokeLinecap: 'round',
      strokeLinejoin: 'round',
    }),
  };
}

export function playSign() {
  return {
    width: kBox,
    height: kBox,
    margins: [0, 0, 0, 0],
    body: path(
        'M34 24L72 48L34 72z',
        {fill: '#fff', stroke: '#fff', strokeWidth: 12, strokeLinejoin: 'round'}),
  };
}

export function infoSign() {
  return {
    width: kBox,
    height: kBox,
    margins: [0, 0, 0, 0],
    body: group(
        {}, circle(48, 20, 10, {fill: '#fff'}),
        path('M48 46V76', {stroke: '#fff', strokeWidth: 17, strokeLinecap: 'round'})),
  };
}
