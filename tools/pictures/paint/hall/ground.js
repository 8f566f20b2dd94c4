// The hall of a night palace, behind the lobby: moonlight through tall windows, lamps on the
// columns. Its colours are quiet: the thumbnails are what shines.

import {column, lamp} from './columns.js';
import {floor, kFloorFrom} from './floor.js';
import {atEachColumn, kColumns, onGround} from './space.js';
import {walls, windows} from './walls.js';

const kNear = kColumns.at(-2);  // the nearest of those that can be seen

const farColumns = () => onGround((pen) => atEachColumn((side, away) => {
                                    if (away > kNear) column(pen, side, away);
                                  }));
const otherLamps = () => onGround((pen) => atEachColumn((side, away) => {
                                    if (away !== kNear) lamp(pen, side, away);
                                  }));
const near = (draw, side) => () => onGround((pen) => draw(pen, side, kNear));

export const layers = {
  hall: {
    walls: {paint: walls},
    windows: {paint: windows},
    floor: {y: kFloorFrom, paint: floor},
    columns: {paint: farColumns},
    lamps: {paint: otherLamps},
    'left-column': {paint: near(column, -1)},
    'right-column': {paint: near(column, 1)},
    'left-lamp': {paint: near(lamp, -1)},
    'right-lamp': {paint: near(lamp, 1)},
  },
};
