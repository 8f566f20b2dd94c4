// The tutorials' guide in its poses. Its parts move by themselves, so that it can breathe, blink,
// speak, point and cheer.
import {kSymbol, symbol} from '../kit.js';

import * as body from './body.js';
import {closedEyes, happyEyes, openEyes, openMouth, smile} from './face.js';
import {hand} from './hand.js';

const kParts = {
  back: body.back,
  finds: body.finds,
  feet: body.feet,
  body: body.body,
  'left-arm': body.arm(body.restingArm, -1),
  'left-arm-raised': body.arm(body.raisedArm, -1),
  'right-arm': body.arm(body.restingArm, 1),
  'right-arm-raised': body.arm(body.raisedArm, 1),
  'right-arm-pointing': body.arm(body.pointingArm, 1),
  scarf: body.scarf,
  head: body.head,
  fringe: body.fringe,
  'eyes-open': openEyes,
  'eyes-closed': closedEyes,
  'eyes-happy': happyEyes,
  'mouth-smile': smile,
  'mouth-small': openMouth(20, 26),
  'mouth-open': openMouth(32, 42),
  'mouth-wide': openMouth(46, 56),
  nose: body.nose,
};

const drawn = (...names) => symbol((pen) => {
  pen.scale(kSymbol / 800, kSymbol / 800);
  for (const name of names) kParts[name](pen);
});

const pose = (eyes, mouth, left = '', right = left) => drawn(
    'back', 'finds', 'feet', 'body', `left-arm${left}`, `right-arm${right}`, 'scarf', 'head',
    'fringe', `eyes-${eyes}`, `mouth-${mouth}`, 'nose');

export const symbols = {
  // Its pieces are all parts, from back to front. The body turns around 400, 740 of 800, the head
  // around 400, 490, the arms around 272, 530 and 528, 530.
  guide: Object.assign(
      pose('open', 'smile'),
      {pieces: Object.fromEntries(Object.keys(kParts).map((name) => [name, drawn(name)]))}),
  points: pose('open', 'open', '', '-pointing'),
  cheers: pose('happy', 'wide', '-raised'),
  hand,
};
