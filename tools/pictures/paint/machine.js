// What grounds know of the machine that stands before them.
import {kGround, sheet} from './kit.js';

/** Cuts out of a ground what the board in front of it hides anyway: nobody has to draw it. */
export const behindBoard = {
  cuts: true,
  paint: () => sheet(kGround.width, kGround.height, (pen) => pen.fillRect(620, 235, 1160, 680))
};
