/** The size of the logo's drawing, with room above it to hop. */
export const BOX = { width: 160, height: 160 / 1.3, viewBox: '133.73 227.92 756.55 581.96' };
