// What City at Night shares with its roofs: light tubes and towers with lit windows.
// clang-format off
import {
  box, circle, css, downwards, fill, glow, headline, kGround, mixColours, path, randomFrom, rgb,
  sheet, shining, stroke
} from '../kit.js';
// clang-format on

export const kPink = '#ff2f8e';
export const kCyan = '#22e0ff';

// ---- Light tubes

const pale = (colour) => css(mixColours(rgb(colour), [255, 255, 255], 0.8));

/** A light tube: it colours what lies around it; its core is nearly white. */
export function neon(pen, colour, width, ...shapes) {
  shining(pen, width * 2.4, (pen) => stroke(pen, colour, width, ...shapes));
  stroke(pen, pale(colour), width * 0.45, ...shapes);
}

/** Letters of light tubes. */
export function neonLetters(pen, text, x, y, size, colour, width = 5) {
  const letters = (pen, colour, width) => {
    headline(pen, size, size * 0.05);
    pen.lineWidth = width;
    pen.strokeStyle = colour;
    pen.strokeText(text, x, y);
  };
  shining(pen, width * 3, (pen) => letters(pen, colour, width));
  letters(pen, pale(colour), width * 0.45);
}

// ---- Towers far away

export const kFarTowers = {
  wall: ['#1c4a64', '#2a7088'],
  dark: '#1a4660',
  edge: '#58a8bc',
  lit: 0.4,
  window: [13, 17]
};
export const kNearTowers = {
  wall: ['#0e2236', '#164058'],
  dark: '#0b2032',
  edge: '#3a8aa4',
  lit: 0.5,
  window: [20, 27]
};
const kLights = ['#ffd98a', '#ffb85a', '#9ff0ff', '#ff8ac0'];

/** Towers beside each other from edge to edge, up to a height over the ground's line. */
export function skyline(seed, look, {width, height, gap = 5, ground}) {
  const random = randomFrom(seed);
  return sheet(kGround.width, ground, (pen) => {
    for (let x = -20; x < kGround.width;) {
      const wide = width * (0.7 + 0.7 * random()), top = ground - height * (0.65 + 0.45 * random());
      tower(pen, x, top, wide, ground, random, look);
      x += wide + gap * random();
    }
  });
}

/** A grid of windows, some of them lit; most lights of a tower have one colour. */
function tower(pen, x, top, width, ground, random, look) {
  const [across, down] = look.window, own = Math.floor(random() * 4);
  const columns = Math.floor((width - 10) / across), left = x + (width - columns * across) / 2;
  fill(pen, downwards(top, ground, look.wall), box(x, top, width, ground - top));
  fill(pen, look.edge, box(x, top, width, 3));
  for (let y = top + 14; y < ground - down; y += down) {
    for (let column = 0; column < columns; column++) {
      const light = kLights[random() < 0.7 ? own : Math.floor(random() * 4)];
      const on = random() < look.lit;
      pen.globalAlpha = on ? 0.55 + 0.45 * random() : 1;
      pen.fillStyle = on ? light : look.dark;
      pen.fillRect(left + (column + 0.2) * across, y, across * 0.58, down * 0.64);
    }
  }
  pen.globalAlpha = 1;
  if (random() > 0.4) return;
  stroke(pen, look.wall[0], 3, path(`M${x + width / 2} ${top}v-50`));
  fill(pen, '#ff3a5a', circle(x + width / 2, top - 50, 3));
  glow(pen, x + width / 2, top - 50, 16, '#ff3a5a', 0.8, true);
}
