// Skies and lights behind celebrations: bright skies, rays, lamps, fire, space.
// clang-format off
import {
  arc, bell, blend, box, clamp, clouds, downwards, fade, fill, glow, kGround, kTurn, mix, outwards,
  oval, painted, piece, polygon, ramp, randomFrom, rgb, rounded, sheet, stroke
} from '../kit.js';
// clang-format on

const {width: kWidth, height: kHeight} = kGround;
const kMiddle = kWidth / 2;
const onGround = (draw) => ({paint: () => sheet(kWidth, kHeight, draw)});
const paintedGround = (colourAt) => ({paint: () => painted(kWidth, kHeight, colourAt, 3)});

/** Sky that is brightest around a place; colours from there outwards. */
export const brightSky = (colours, y, reach = 1250) =>
    onGround((pen) => fill(pen, outwards(kMiddle, y, reach, colours), box(0, 0, kWidth, kHeight)));

/**
 * Rays as a square that turns around its middle: `count` of them, `sharp` from 0 to 1; `twist`
 * bends them as if they turned.

/**
 * Rays in a square that turns around its middle: `count` of them, `sharp` from 0 to 1; `twist`
 * bends them as if they turned.
 */
export const rays = ({count, sharp = 0.5, twist = 0, size = 2500}) => () => {
  const half = size / 2, soft = 0.5 * (1 - sharp);
  return painted(size, size, (x, down) => {
    const far = Math.hypot(x - half, down - half) / half;
    const angle = Math.atan2(down - half, x - half) + twist * far;
    const uneven = 0.5 * Math.sin(3 * angle + 1) + 0.35 * Math.sin(7 * angle + 2);
    const wave = 0.5 + 0.5 * Math.sin(count * angle + uneven);
    const light = fade(0.5 - soft, 0.5 + soft, wave) * fade(1, 0.25, far) * fade(0, 0.12, far);
    return [255, 255, 255, light];
  }, 4);
};

export const beams = (colour, list) => onGround((pen) => {
  pen.filter = 'blur(9px)';
  for (const [x, angle, width] of list) {
    pen.save();
    pen.translate(x, kHeight + 40);
    pen.rotate(angle);
    fill(
        pen, downwards(-1400, 0, [`${colour}00`, `${colour}38`, `${colour}b0`]),
        polygon([[-14, 0], [-width, -1400], [width, -1400], [14, 0]]));
    pen.restore();
  }
});

/** Round lights out of focus. */
export const blurredLights = (colours, count, seed) => onGround((pen) => {
  const random = randomFrom(seed);
  for (let i = 0; i < count; i++) {
    const x = kWidth * random(), y = kHeight * random(), radius = 10 + 46 * random() ** 2;
    const colour = colours[i % colours.length];
    fill(
        pen,
        outwards(
            x, y, radius,
            [[`${colour}30`, 0], [`${colour}4c`, 0.82], [`${colour}70`, 0.92], [`${colour}00`, 1]]),
        oval(x, y, radius, radius));
  }
});

// ---- Fire

const kFire = ramp([
  ['#140204', 0], ['#3a0608', 0.2], ['#a01408', 0.4], ['#f04a0c', 0.6], ['#ffae1c', 0.78],
  ['#fff4a0', 0.93], ['#ffffff', 1]
]);

/** Flames rise at the lower edge and higher at the sides; they part around the middle. */
export const flames = paintedGround((x, y) => {
  const aside = Math.abs(x - kMiddle) / kMiddle, up = 1 - y / kHeight;
  const sway = 90 * (clouds(x / 260, y / 300, 2, 5) - 0.5) * (0.4 + 2 * up);
  const tongue = 1 - Math.abs(2 * clouds((x + sway) / 120, y / 420 + 3, 3, 9) - 1) * 1.5;
  const base = 1.18 - up * mix(2.1, 0.92, aside ** 1.3);
  const heat = clamp(base * 0.62 + 0.5 * (tongue - 0.62) * (0.5 + up));
  const smoke = 0.1 * clouds(x / 400, y / 300, 3, 2);
  return kFire(clamp(heat + smoke));
});

// ---- Space

const kSpace = [['#12053c', '#0a1a6a'], ['#2a0a8a', '#0c4ad0'], ['#e02c9a', '#2ce0d8']];

/** Clouds of coloured gas. */
export const space = paintedGround((x, y) => {
  const far = Math.hypot((x - kMiddle) / 1.5, y - 560) / 700;
  const angle = Math.atan2(y - 560, x - kMiddle);
  const gas = clouds(x / 420 + 0.6 * Math.cos(angle + far), y / 300 + far, 5, 3);
  const other = clouds(x / 520 + 9, y / 360 + 4, 4, 8), side = fade(0.35, 0.65, other);
  const tone = (pair) => pair.map(rgb).reduce((from, to) => blend(from, [to, side]));
  return blend(
      tone(kSpace[0]), [tone(kSpace[1]), 1.6 * fade(0.3, 0.62, gas)],
      [tone(kSpace[2]), fade(0.46, 0.7, gas) * fade(0.1, 0.5, far)],
      [[255, 214, 250], 0.75 * bell(far, 0.32)]);
});

/** A planet with its ring. */
export const planet = (x, y, radius, colours, ringColours, tilt) =>
    piece(x - 2.2 * radius, y - 1.6 * radius, 4.4 * radius, 3.2 * radius, (pen) => {
      const ring = (from, to) => ringColours.forEach((colour, i) => {
        const reach = radius * (1.42 + 0.14 * i);
        stroke(pen, colour, 0.11 * radius, arc(0, 0, reach, 0.24 * reach, from, to));
      });
      const bands = Array.from({length: 11}, (_, i) => colours[i * 3 % colours.length]);
      pen.translate(x, y);
      pen.rotate(tilt);
      ring(Math.PI, kTurn);
      rounded(
          pen, {shade: '#3a1480', below: '#ffb0f0', shine: 0.25},
          (pen) => fill(pen, downwards(-radius, radius, bands), oval(0, 0, radius, radius)));
      ring(0, Math.PI);
    }, 2);

/** The long fire of the rocket, with light around it. */
export const exhaust = (y, length) => piece(kMiddle - 800, y - 400, 1600, length + 500, (pen) => {
  glow(pen, kMiddle, y + 150, 540, '#ff7a5a', 0.9, true);
  glow(pen, kMiddle, y + 100, 340, '#ff9a3a', 1, true);
  pen.translate(kMiddle, y);
  pen.filter = 'blur(16px)';
  for (const [colour, half, part] of [
           ['#ff3a6a', 230, 1], ['#ff5a1c', 190, 0.96], ['#ffa01c', 150, 0.9],
           ['#ffe04a', 90, 0.8]])
    fill(
        pen, downwards(0, length * part, [[colour, 0], [colour, 0.5], [`${colour}00`, 1]]),
        polygon([[-0.6 * half, 0], [-1.4 * half, length], [1.4 * half, length], [0.6 * half, 0]]));
});
