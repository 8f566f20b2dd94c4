// Colours and light that several pieces of Lucky Tiger share.

export const kGold = '#ffd25a';
export const kGoldRim = ['#fff3b8', '#f2b93a', '#a5641a'];

// How each material takes the light: see `solid` in kit/solid.js.
export const kLook = {
  metal: {edge: 5, depth: 1.1, shine: 0.75, gloss: 20},
  lacquer: {edge: 5, depth: 1, shine: 0.55, gloss: 20},
  paper: {edge: 4.5, depth: 0.9, shine: 0.45, gloss: 20},
  leaf: {edge: 5.5, depth: 1, shine: 0.4, gloss: 20},
};
