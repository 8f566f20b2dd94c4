// The hall of a night palace, behind the lobby: moonlight through tall windows, lamps on the
// columns. Its colours are quiet: the thumbnails are what shines.

import {column, lamps} from './columns.js';
import {floor, kFloorFrom} from './floor.js';
import {atEachColumn, kColumns, onGround} from './space.js';
import {walls, windows} from './walls.js';

const kNear = kColumns.at(-2);  // the nearest of those that can be seen

const farColumns = () => onGround((pen) => atEachColumn((side, away) => {
                                    if (away > kNear) column(pen, side, away);
                                  }));
const nearColumn = (side) => () => onGround((pen) => column(pen, side, kNear));

export const layers = {
  hall: {
    walls: {paint: walls},
    windows: {paint: windows},
    floor: {y: kFloorFrom, paint: floor},
    columns: {paint: farColumns},
    'left-column': {paint: nearColumn(-1)},
    'right-column': {paint: nearColumn(1)},
    'left-lamps': {paint: () => lamps(-1)},
    'right-lamps': {paint: () => lamps(1)},
  },
};
