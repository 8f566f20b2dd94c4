// The polished floor of the hall, which mirrors what stands on it.
// clang-format off
import {
  box, circle, clouds, downwards, fade, fill, inside, kGround, mixColours, outwards, painted,
  polygon, rgb, sheet
} from '../kit.js';
// clang-format on



import {column} from './columns.js';
// clang-format off
import {
  atEachColumn, kAir, kColumns, kEye, kHall, kLamp, onGround, onWall, panes, seen
} from './space.js';
// clang-format on

export const kFloorFrom = Math.floor(seen(0, kHall.floor, kHall.far)[1]);
const kFloorHeight = kGround.height - kFloorFrom;

/** Paints the floor: `colourAt` gets metres to the right and away. */
const paintedFloor = (colourAt) => painted(kGround.width, kFloorHeight, (x, y) => {
  const away = kEye.sharp * kHall.floor / (y + kFloorFrom - kEye.y);
  const right = (x - kEye.x) * away / kEye.sharp;
  return Math.abs(right) < kHall.half ? colourAt(right, away) : null;
});

function slabs() {
  const [dark, light, vein, gold] = ['#0c0a30', '#1e2068', '#6a7ce0', '#d8983a'].map(rgb);
  return paintedFloor((right, away) => {
    const across = right / 1.2, along = away / 1.2;
    const odd = (Math.floor(across) + Math.floor(along)) & 1;
    const veins = 1 - Math.abs(2 * clouds(1.1 * right + 9 * odd, 1.1 * away, 3) - 1);
    const colour = mixColours(odd ? light : dark, vein, 0.22 * fade(0.86, 1, veins));
    const toJoint =
        Math.min(Math.abs(across - Math.round(across)), Math.abs(along - Math.round(along)));
    return mixColours(colour, gold, 0.4 * fade(0.02, 0.008, toJoint));
  });
}

function carpet() {
  const [cloth, pattern, hem] = ['#2a0a3c', '#3a1450', '#c08a3c'].map(rgb);
  return paintedFloor((right, away) => {
    const side = Math.abs(right);
    if (side > 2.3) return null;
    const toDiamond = Math.abs((1.3 * right + 50) % 1 - 0.5) + Math.abs(1.3 * away % 1 - 0.5);
    const colour = mixColours(cloth, pattern, fade(0.42, 0.36, toDiamond));
    return mixColours(colour, hem, 0.8 * fade(0.1, 0.06, Math.abs(side - 2.08)));
  });
}

/** All that stands on the polished floor, upside down in it. */
const reflections = () => onGround((pen) => {
  const mirrored = ([down, away]) => [2 * kHall.floor - down, away];
  atEachColumn((side, away) => {
    for (const pane of panes(away)) fill(pen, '#5878d8', onWall(side, pane.map(mirrored)));
  });
  atEachColumn((side, away) => {
    const [, foot] = seen(0, kHall.floor, away), metre = kEye.sharp / away;
    pen.save();
    pen.translate(0, 2 * foot);
    pen.scale(1, -1);
    column(pen, side, away);
    pen.restore();
    pen.save();
    pen.translate(...seen(side * (kHall.half - 1.3), 2 * kHall.floor + 1.4, away));
    pen.scale(0.8 * metre, 2.4 * metre);
    fill(pen, outwards(0, 0, 1, [kLamp[0], `${kLamp[1]}90`, `${kLamp[1]}00`]), circle(0, 0, 1));
    pen.restore();
  });
});

/** The light of the windows on the right, pane by pane. */
function moonlight(pen) {
  pen.save();
  pen.globalCompositeOperation = 'screen';
  pen.filter = 'blur(4px)';
  for (const pane of kColumns.flatMap(panes)) {
    const corners = pane.map(([down, away]) => {
      const high = kHall.floor - down;
      return [kHall.half - 0.8 * high, kHall.floor, away - 0.25 * high];
    });
    if (corners.every(([, , away]) => away > 2))
      fill(pen, '#4a66d070', polygon(corners.map((corner) => seen(...corner))));
  }
  pen.restore();
}

export const floor = () => sheet(kGround.width, kFloorHeight, (pen) => {
  pen.drawImage(slabs(), 0, 0);
  inside(pen, (pen) => {
    pen.globalAlpha = 0.3;
    pen.filter = 'blur(5px)';
    pen.drawImage(reflections(), 0, -kFloorFrom);
  });
  pen.drawImage(carpet(), 0, 0);
  pen.translate(0, -kFloorFrom);
  moonlight(pen);
  inside(
      pen,
      (pen) => fill(
          pen, downwards(kFloorFrom, kFloorFrom + 170, [`${kAir}c0`, `${kAir}00`]),
          box(0, kFloorFrom, kGround.width, 170)));
});
