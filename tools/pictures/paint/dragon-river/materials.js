// Colours and light that several pieces of Dragon River share.

export const kGoldRim = ['#fff3b8', '#f2b93a', '#a5641a'];
export const kWater = ['#0a5fa6', '#1fb4dc', '#eaffff'];

// How each material takes the light: see `solid` in kit/solid.js.
export const kLook = {
  metal: {edge: 7, depth: 1.1, shine: 0.75, gloss: 20},
  lacquer: {edge: 7, depth: 1.05, shine: 0.6, gloss: 18},
  silk: {edge: 6, depth: 0.9, shine: 0.3, gloss: 14},
};
