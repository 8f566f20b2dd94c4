import {group, roundRect, verticalGradient} from '../svg.js';

import {castShadow, goldLine, kGold, kWhite, shadeInside} from './style.js';

const kNoMargins = [0, 0, 0, 0];
const sides = (size) => [size, size, size, size];

/**
 * A violet panel in a gold frame: popups, side boxes, the frame around the reels. What is shown
 * much lower than it was made gets blurred sides.
 */
export function panel(
    top = '#3f1d88', bottom = '#231050', radius = 44, thickness = 9, height = 288) {
  const width = 256;
  const edge = thickness / 2 + 4;
  const inner = (by) =>
      [edge + by, edge + by, width - 2 * (edge + by), height - 2 * (edge + by), radius - edge - by];
  const shape = (style) => roundRect(...inner(0), style);
  return {
    width,
    height,
    margins: [36, 48, 36, 20],
    border: sides(Math.max(40, radius + 20)),
    body: [
      castShadow(
          roundRect(4, 16, width - 8, height - 8, radius, {fillOpacity: 0.7}), width, height, 11),
      verticalGradient('fill', height * 0.22, height * 0.78, [top, bottom]),
      shape({fill: 'url(#fill)'}),
      shadeInside(shape, width, height, {colour: '#12052e', opacity: 0.75, size: 8, softness: 10}),
      roundRect(
          ...inner(thickness / 2 + 1.5),
          {fill: 'none', stroke: '#a883ff', strokeWidth: 2, strokeOpacity: 0.4}),
      goldLine(...inner(0), thickness),
    ].join(''),
  };
}

/** A dark field with a coloured outline, for rows, balances and numbers. */
export function field(radius = 22, outline = '#6b3bd1') {
  const size = 2 * radius + 16;
  const shape = (style) => roundRect(2, 2, size - 4, size - 4, radius - 2, style);
  return {
    width: size,
    height: size,
    margins: [8, 14, 8, 4],
    border: sides(radius + 4),
    body: [
      castShadow(roundRect(1, 5, size - 2, size - 3, radius, {fillOpacity: 0.6}), size, size, 3),
      shape({fill: '#170836'}),
      shadeInside(
          (style) => roundRect(0, 3, size, size + 20, radius, style), size, size,
          {colour: '#060112', opacity: 0.85, size: 7, softness: 5, within: shape}),
      shape({fill: 'none', stroke: outline, strokeWidth: 4}),
    ].join(''),
  };
}

/** Stands over a picture: only the gold frame and its shadow. Clip the picture with "ui/round". */
export function frame(radius = 30, thickness = 6) {
  const size = 2 * radius + 40;
  const edge = thickness / 2 + 4.5;
  const lines = [edge, edge, size - 2 * edge, size - 2 * edge, radius - edge];
  return {
    width: size,
    height: size,
    margins: kNoMargins,
    border: sides(radius + 12),
    body: [
      shadeInside(
          (style) => roundRect(...lines, style), size, size,
          {colour: '#12052e', opacity: 0.5, size: 5, softness: 4}),
      goldLine(...lines, thickness, 4.5),
    ].join(''),
  };
}

/** Plain white, to tint, to clip with, and to fill. */
export function round(radius = 30) {
  const size = 2 * radius + 8;
  return {
    width: size,
    height: size,
    margins: kNoMargins,
    border: sides(radius + 2),
    body: roundRect(0, 0, size, size, radius, {fill: kWhite}),
  };
}

export function white() {
  return {
    width: 8,
    height: 8,
    margins: kNoMargins,
    border: sides(3),
    body: roundRect(0, 0, 8, 8, 0, {fill: kWhite})
  };
}

/** From nothing at the top to full at the bottom; tint it to shade pictures below their titles. */
export function fade(height = 128) {
  const steps = Array.from({length: 9}, (_, i) => [kWhite, (i / 8) ** 1.6]);
  return {
    width: 16,
    height,
    margins: kNoMargins,
    whole: true,
    body: verticalGradient('fade', 0, height, steps) +
        roundRect(0, 0, 16, height, 0, {fill: 'url(#fade)'})
  };
}

/** The bars along the upper and the lower edge of the screen. */
export function edgeBar(side, height = 116) {
  const line = side === 'top' ? height - 6 : 0;
  const shadow = side === 'top' ? height - 4 : -8;
  return {
    width: 32,
    height,
    margins: side === 'top' ? [0, 24, 0, 0] : [0, 0, 0, 24],
    border: [8, 0, 8, 0],
    body: [
      castShadow(roundRect(-60, shadow, 152, 12, 0, {fillOpacity: 0.75}), 32, height, 6),
      verticalGradient('fill', 0, height, ['#3a1a80', '#27105a', '#160836']),
      roundRect(-4, 0, 40, height, 0, {fill: 'url(#fill)'}),
      verticalGradient('line', line, line + 6, [kGold.light, kGold.main, kGold.low]),
      roundRect(-4, line, 40, 6, 0, {fill: 'url(#line)'}),
    ].join(''),
  };
}

/** A blueprint in a wooden frame, on two posts that stand below what is written on it. */
export function signboard() {
  const width = 160, height = 100, posts = 34, frame = 9;
  const board = (by, radius, style) =>
      roundRect(by, by, width - 2 * by, height - 2 * by, radius, style);
  const post = (x) => roundRect(x, height - 8, 13, posts + 8, 3, {fill: 'url(#post)'}) +
      roundRect(x + 2, height, 3, posts - 4, 1, {fill: kWhite, fillOpacity: 0.22});
  return {
    width,
    height: height + posts,
    margins: [14, 20, 14, 6],
    border: [50, posts + 24, 50, 24],
    body: [
      castShadow(
          roundRect(2, 10, width - 4, height - 6, 12, {fillOpacity: 0.5}), width, height, 7),
      verticalGradient('post', height, height + posts, ['#6e4220', '#a86c38']),
      post(27),
      post(width - 40),
      verticalGradient('wood', 0, height, ['#e8b070', '#c4844a', '#9a5e30']),
      board(0, 12, {fill: 'url(#wood)'}),
      board(1, 11, {fill: 'none', stroke: '#ffe0b0', strokeWidth: 2, strokeOpacity: 0.6}),
      verticalGradient('paper', frame, height - frame, ['#3a8cf0', '#2268d4', '#1a50b4']),
      board(frame, 6, {fill: 'url(#paper)', stroke: '#5e3a1a', strokeWidth: 2}),
      board(frame + 5, 3, {fill: 'none', stroke: kWhite, strokeWidth: 1.5, strokeOpacity: 0.35}),
    ].join(''),
  };
}

/** Glows around a winning cell. */
export function winCell() {
  const size = 120, radius = 18;
  const shape = (style) => roundRect(4, 4, size - 8, size - 8, radius, style);
  const glow =
      (strokeWidth, strokeOpacity, softness, id) =>
          `<filter id="${id}" filterUnits="userSpaceOnUse" x="-40" y="-40" width="${size + 80}"` +
      ` height="${size + 80}"><feGaussianBlur stdDeviation="${softness}"/></filter>` +
      group({filter: `url(#${id})`},
            shape({fill: 'none', stroke: '#ffb81f', strokeWidth, strokeOpacity}));
  return {
    width: size,
    height: size,
    margins: sides(30),
    border: sides(44),
    body: [
      glow(16, 0.85, 8, 'wide'),
      glow(8, 1, 3, 'near'),
      verticalGradient('gold', 0, size, ['#fff0a0', '#ffd23c', '#ffb322']),
      shape({fill: 'none', stroke: 'url(#gold)', strokeWidth: 8}),
    ].join(''),
  };
}
