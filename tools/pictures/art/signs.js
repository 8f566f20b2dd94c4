// Plain white signs for buttons, as bold round strokes. Others come from the icon packages.
import {circle, path} from '../svg.js';

const kBox = {
  width: 96,
  height: 96,
  margins: [0, 0, 0, 0]
};
const kSolid = {
  fill: '#fff',
  stroke: '#fff',
  strokeWidth: 8,
  strokeLinejoin: 'round'
};
const kLine = {
  fill: 'none',
  stroke: '#fff',
  strokeWidth: 9,
  strokeLinecap: 'round',
  strokeLinejoin: 'round'
};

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
};

export function sign(name) {
  return {...kBox, body: path(kStrokes[name], {...kLine, strokeWidth: 16})};
}

export function playSign() {
  return {...kBox, body: path('M34 24L72 48L34 72z', {...kSolid, strokeWidth: 12})};
}

/** A short film: costs a moment, not money. */
export function filmSign() {
  const screen = 'M18 18H78Q88 18 88 28V68Q88 78 78 78H18Q8 78 8 68V28Q8 18 18 18z';
  const play = 'M38 31V65L65 48z';
  return {...kBox, body: path(screen + play, {fill: '#fff', fillRule: 'evenodd'})};
}

export function speakerSign() {
  const waves = 'M62 35A18 18 0 0 1 62 61M73 23A34 34 0 0 1 73 73';
  return {...kBox, body: path('M14 38H27L46 22V74L27 58H14z', kSolid) + path(waves, kLine)};
}

export function musicSign() {
  return {
    ...kBox,
    body: path('M34 70V26L78 17V61', kLine) + path('M34 26L78 17V28L34 37z', kSolid) +
        circle(26, 71, 9, kSolid) + circle(70, 62, 9, kSolid)
  };
}
