// Thumbnails of slots: a small painting of the place whose symbols lean out of its golden frame.
// clang-format off
import {
  box, downwards, fill, fineSheet, headline, outlined, place, shadowed, sheet, solid, stroke,
  symbol
} from './kit.js';
// clang-format on
import {golden} from './treasures.js';

// Each is drawn as if it were 360 wide; this is the lower edge of a small one.
const kWidth = 360;
export const kLow = 430;
const kEdge = 9;  // from the outline to the picture
const kShadow = {
  colour: '#00000090',
  down: 8,
  blur: 9
};
const kLowShadow = {
  colour: '#00000090',
  down: 5,
  blur: 6
};

// ---- What the pictures are made of

const pictures = new Map();
export const pictureOf = ({paint}) => {
  if (!pictures.has(paint)) pictures.set(paint, paint());
  return pictures.get(paint);
};

/** Layers of a place from far to near; `view` is what one sees of their ground: x, y, width. */
export function scenery(pen, layers, names, [x, y, width]) {
  pen.save();
  pen.scale(kWidth / width, kWidth / width);
  pen.translate(-x, -y);
  for (const name of names)
    pen.drawImage(pictureOf(layers[name]), layers[name].x ?? 0, layers[name].y ?? 0);
  pen.restore();
}

/** A part of a layer somewhere else: a twig, a corner full of clover. */
export function cutting(pen, layer, [left, top, width, height], x, y, size) {
  const cut = sheet(width, height, (pen) => pen.drawImage(pictureOf(layer), -left, -top));
  place(pen, cut, x, y, size);
}

/** A symbol with its middle at a place, on a soft shadow. */
export function standing(pen, symbol, x, y, size, turn = 0) {
  const sharp = Math.ceil(size * pen.getTransform().a);
  shadowed(pen, kShadow, (pen) => place(pen, symbol(sharp), x, y, size, {turn}));
}

/** The slot's name, as large as the frame allows. */
function title(pen, {name, letters: {colours, dark, rim}}, high) {
  headline(pen, 100, 2);
  const widest = Math.max(...name.map((line) => pen.measureText(line).width));
  const size = Math.min(72, 100 * 300 / widest);
  const shadow = {colour: '#000000a0', down: 6, blur: 6};
  outlined(pen, {colour: rim, width: 6, shadow}, (pen) => {
    outlined(pen, {colour: dark, width: 4.5}, (pen) => {
      solid(pen, {edge: size * 0.055, depth: 0.8, shine: 0.5, soft: 0.5}, (pen) => {
        headline(pen, size);
        name.forEach((line, index) => {
          const y = high - 32 - (name.length - 1 - index) * size * 0.86;
          pen.fillStyle = downwards(y - size * 0.72, y, colours);
          pen.fillText(line, kWidth / 2, y);
        });
      });
    });
  });
}

/** The painting within its golden frame. */
function painting(pen, {far, ground}, middle, high) {
  const whole = box(0, 0, kWidth, high, 36);
  const hole = box(kEdge, kEdge, kWidth - 2 * kEdge, high - 2 * kEdge, 28);
  shadowed(pen, {colour: '#060212c0', down: 12, blur: 14}, (pen) => fill(pen, '#200a10', whole));
  pen.save();
  pen.clip(hole);
  far(pen, middle);
  fill(pen, downwards(high - 190, high, [`${ground}00`, `${ground}c0`, ground]), hole);
  shadowed(
      pen, {colour: '#000000c0', down: 7, blur: 11}, (pen) => stroke(pen, '#000000', 8, whole));
  pen.restore();
  golden(
      pen, (pen) => stroke(pen, '#8c8c8c', 14, box(8, 8, kWidth - 16, high - 16, 30)),
      {height: 0.8, shadow: kLowShadow});
}

/** `draw` gets the lower edge, and the height at which symbols stand. */
const onThumbnail = (draw) => ([width, height], room = 0) => {
  const scale = width / kWidth, high = height / scale;
  const make = scale > 1.3 ? sheet : fineSheet;  // large ones are fine enough
  return make(width + 2 * room, height + 2 * room, (pen) => {
    pen.translate(room, room);
    pen.scale(scale, scale);
    draw(pen, high, high / 2 - 70);
  });
};

/**
 * The thumbnail of a place, as a function of [width, height]. Its pieces lie upon each other, so
 * that symbols can move before their picture, and a locked slot be dark while one still reads its
 * name. name     in two lines; `letters` are those of the slot's own title, on a thick rim ground
 * the colour in which the picture ends below far      what lies within the frame trim     what
 * grows over the frame near     symbols before it `middle` is the height at which symbols stand,
 * `high` the lower edge.
 */
export function thumbnail(place) {
  const pieces = {
    picture: onThumbnail((pen, high, middle) => {
      painting(pen, place, middle, high);
      place.trim?.(pen, high);
    }),
    figures: onThumbnail((pen, high, middle) => {
      const grown = high > kLow ? 1.13 : 1;  // higher ones have room for larger symbols
      pen.translate(kWidth / 2, middle);
      pen.scale(grown, grown);
      pen.translate(-kWidth / 2, -middle);
      place.near(pen, middle);
    }),
    name: onThumbnail((pen, high) => title(pen, place, high)),
  };
  const whole = (size, room) => {
    const [lowest, ...others] = Object.values(pieces).map((piece) => piece(size, room));
    for (const piece of others) lowest.getContext('2d').drawImage(piece, 0, 0);
    return lowest;
  };
  return Object.assign(whole, {pieces});
}
