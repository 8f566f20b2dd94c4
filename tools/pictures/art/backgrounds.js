// Full backgrounds. They are wider and higher than the screen, so that it may be 16:10 or 20:9.

const kSize = {
  width: 2400,
  height: 1200,
  margins: [0, 0, 0, 0],
  whole: true
};

/** Night violet with a light from the middle: loading, lobby and everything without its own. */
export function nightBackground() {
  return {
    ...kSize,
    sky: {
      colours: ['#6b2cc0', ['#55209f', 0.2], ['#3d1680', 0.42], ['#260e59', 0.7], ['#15072f', 1]],
      center: [0.5, 0.48],
      reach: [0.62, 0.86],
      rays: {at: [0.5, 0.48], count: 26, strength: 0.07, colour: '#9a5cff'},
    },
  };
}

/** Behind a great win. */
export function winBackground() {
  return {
    ...kSize,
    sky: {
      colours: [
        '#ffb04a', ['#e8577a', 0.12], ['#a02f90', 0.28], ['#54208f', 0.5], ['#2a1060', 0.75],
        ['#14062d', 1]
      ],
      center: [0.5, 0.48],
      reach: [0.6, 0.9],
      rays: {at: [0.5, 0.48], count: 24, strength: 0.17, colour: '#ff9ad0'},
    },
  };
}
