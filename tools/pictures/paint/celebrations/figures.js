// What the figures of celebrations share.
import {eye, fill, kSymbol, oval, path, stroke} from '../kit.js';

export const kMiddle = kSymbol / 2;
export const kShadow = {
  colour: '#12041c90',
  down: 4,
  blur: 5
};

/**
 * An eye with a lid: it looks sure of itself. `high` is where the lid ends, from 0 in the middle to
 * 1 at the top; `lean` lowers its inner end, below 0 its outer one.
 */
export function calmEye(pen, x, y, size, {iris, line, lid, high = 0.5, lean}) {
  eye(pen, x, y, size, iris, line);
  pen.save();
  pen.clip(oval(x, y, size * 0.9 + 3, size + 3));
  const inwards = x < kMiddle ? 1 : -1, reach = 2 * size * inwards;
  const edge = `M${x - reach} ${y - (high + lean) * size}L${x + reach} ${y - (high - lean) * size}`;
  fill(pen, lid, path(`${edge}V${y - 2 * size}H${x - reach}z`));
  stroke(pen, line, 0.22 * size, path(edge));
  pen.restore();
}
