// What grounds know of the machine that stands before them.
import {kGround, sheet} from './kit.js';

/**
 * Cuts out of a ground what the board in front of it hides anyway: nobody has to draw it. `less` on
 * either side stays, for a narrower board or a ground that drifts.
 */
export const hiddenByBoard = (less) => ({
  cuts: true,
  paint: () => sheet(kGround.width, kGround.height,
      (pen) => pen.fillRect(620 + less, 235, 1160 - 2 * less, 680))
});

/** Above an ad's banner, grounds of wide displays are drawn larger than the machine. */
export const behindBoard = hiddenByBoard(50);

/** For the template "slots/drifting". */
export const behindBoardAdrift = hiddenByBoard(190);
