// What the goods of the shop share.
export const kMiddle = 130;
export const kShadow = {
  colour: '#0c0222a0',
  down: 5,
  blur: 6
};
