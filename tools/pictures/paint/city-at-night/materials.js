// Colours and light that several pieces of City at Night share.

export const kAmber = '#ffb52e';
export const kGreen = '#3dff7a';
const kChrome = ['#141c28', '#4a5a72', '#9ab0c8', '#dfeaf4', '#ffffff', '#ffffff'];
export const kSilver = {
  metal: kChrome,
  shine: 1,
  line: '#10141f'
};
