// The walls of the hall, and its tall windows with the night in them.
// clang-format off
import {
  box, circle, clouds, downwards, fade, fill, glow, inside, kGround, painted, path, polygon, ramp,
  randomFrom, rightwards, stroke
} from '../kit.js';
// clang-format on



import {atEachColumn, hazy, kColumns, kEye, kHall, onGround, onWall, panes, seen} from './space.js';

const kWall = ['#4a56b4', '#1c1c5c', '#14123e', '#0a0826'];  // from far to near

export function walls() {
  const {half, floor, cornice, far} = kHall;
  const [left, high] = seen(-half, cornice, far), [right, low] = seen(half, floor, far);
  return onGround((pen) => {
    fill(pen, downwards(0, high, ['#0a0826', '#2a3084']), box(0, 0, kGround.width, kGround.height));
    for (const away of kColumns) rib(pen, away);
    for (const side of [-1, 1]) {
      const x = side < 0 ? left : right;
      fill(pen, rightwards(x, x + side * 1100, kWall), polygon([
             seen(side * half, cornice, 3), seen(side * half, cornice, far),
             seen(side * half, floor, far), seen(side * half, floor, 3)
           ]));
      fill(pen, rightwards(x, x + side * 1100, ['#5a5490', '#a87a3a', '#6a4420']), polygon([
             seen(side * half, cornice, 3), seen(side * half, cornice, far),
             seen(side * half, cornice + 0.2, far), seen(side * half, cornice + 0.2, 3)
           ]));
    }
    fill(
        pen, downwards(high, low, ['#1c246c', '#333f9c', '#262f84']),
        box(left, high, right - left, low - high));
    farWindow(pen, low);
  });
}

/** One of the arches that carry the vault. */
function rib(pen, away) {
  const [left, y] = seen(-kHall.half, kHall.cornice, away), [right] = seen(kHall.half, 0, away);
  const metre = kEye.sharp / away;
  const arch = path(`M${left} ${y}Q${kEye.x} ${y - 7.2 * metre} ${right} ${y}`);
  stroke(pen, '#07061ea0', 0.7 * metre, arch);
  stroke(pen, hazy('#2a2a74', away), 0.42 * metre, arch);
  stroke(pen, hazy('#c8923a', away), 0.05 * metre, arch);
}

/** The moon stands in the window at the hall's end. */
function farWindow(pen, foot) {
  const {x} = kEye,
        arch = (size) => path(
            `M${x - 62 * size} ${foot}V${foot - 150 * size}Q${x - 62 * size} ${foot - 232 * size}` +
            ` ${x} ${foot - 250 * size}Q${x + 62 * size} ${foot - 232 * size}` +
            ` ${x + 62 * size} ${foot - 150 * size}V${foot}z`);
  fill(pen, '#141a5a', arch(1.12));
  fill(pen, downwards(foot - 250, foot, ['#22368e', '#3a52b8', '#5a70d0']), arch(1));
  glow(pen, x, foot - 150, 60, '#cfdcff', 0.8);
  fill(pen, '#dfe8ff', circle(x, foot - 150, 24));
  stroke(pen, '#141a5a', 4, path(`M${x - 21} ${foot}v-238M${x + 21} ${foot}v-238`));
}

/** The windows, with the sky in them. */
export function windows() {
  const air = ramp([['#0a1040', 0], ['#1c2f86', 0.4], ['#5f86e0', 0.75], ['#b8ccff', 1]]);
  const random = randomFrom(4);
  const cloudy = painted(
      kGround.width, kGround.height,
      (x, y) => air(0.12 + 0.55 * fade(0, 820, y) + 0.5 * (clouds(x / 240, y / 110, 4) - 0.5)), 4);
  return onGround((pen) => {
    atEachColumn((side, away) => {
      for (const pane of panes(away)) fill(pen, '#000000', onWall(side, pane));
    });
    inside(pen, (pen) => {
      pen.drawImage(cloudy, 0, 0);
      for (let i = 0; i < 500; i++) {
        fill(
            pen, `rgba(255, 255, 255, ${0.3 + 0.7 * random()})`,
            circle(kGround.width * random(), 600 * random(), 0.7 + 1.2 * random()));
      }
    });
  });
}
