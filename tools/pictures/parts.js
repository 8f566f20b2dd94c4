// Cuts drawings into parts, so that a puppet can move each by itself.

const kDefinition = /^<(defs|linearGradient|radialGradient|filter|clipPath|mask)\b/;

/** The outermost elements of an SVG text. */
function elements(svg) {
  const found = [];
  let depth = 0, start = 0;
  for (const tag of svg.matchAll(/<(\/?)[^>]*?(\/?)>/g)) {
    const [text, closes, isWhole] = tag;
    if (!closes && depth === 0) start = tag.index;
    if (closes) depth--;
    if (!closes && !isWhole) depth++;
    if (depth === 0) found.push(svg.slice(start, tag.index + text.length));
  }
  return found;
}

/**
 * A drawing's shapes in the order in which they are drawn, what they refer to, and the groups that
 * hold them all.
 */
export function splitShapes(svg) {
  const all = elements(svg);
  const definitions = all.filter((element) => kDefinition.test(element)).join('');
  const shapes = all.filter((element) => !kDefinition.test(element));
  if (shapes.length !== 1 || !shapes[0].startsWith('<g')) {
    return {shapes, definitions, before: '', after: ''};
  }
  const inner = shapes[0].indexOf('>') + 1;
  const split = splitShapes(shapes[0].slice(inner, -'</g>'.length));
  return {
    shapes: split.shapes,
    definitions: definitions + split.definitions,
    before: shapes[0].slice(0, inner) + split.before,
    after: split.after + '</g>',
  };
}

/** Only some of a drawing's shapes: "0-3 8" are the first four and the ninth, "4-" all others. */
export function cutShapes(svg, ranges) {
  const {shapes, definitions, before, after} = splitShapes(svg);
  const chosen = ranges.split(' ').flatMap((range) => {
    const [, first, dash, last] = /^(\d+)(-?)(\d*)$/.exec(range) ?? [];
    const end = last ? Number(last) + 1 : dash ? shapes.length : Number(first) + 1;
    if (!(Number(first) < end && end <= shapes.length)) {
      throw new Error(`"${range}" are none of its ${shapes.length} shapes`);
    }
    return shapes.slice(Number(first), end);
  });
  return definitions + before + chosen.join('') + after;
}
