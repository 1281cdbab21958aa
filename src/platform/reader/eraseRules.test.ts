import { expect, test } from 'vitest';
import { eraseRules } from './eraseRules';

const SIDE = 400;
const PAPER = 240;
const INK = 30;

test('erases the lines of a table from an image, and keeps its letters', () => {
  const picture = { data: new Uint8ClampedArray(4 * SIDE * SIDE), width: SIDE, height: SIDE };
  const shades = new Uint32Array(picture.data.buffer);
  const shadeAt = (x: number, y: number) => picture.data[4 * (y * SIDE + x)];
  const draw = (x: number, y: number, width: number, height: number, shade = INK) => {
    for (let row = y; row < y + height; row++) {
      shades.fill(0xff000000 + shade * 0x010101, row * SIDE + x, row * SIDE + x + width);
    }
  };
  draw(0, 0, SIDE, SIDE, PAPER);
  draw(50, 100, 300, 2);
  draw(50, 150, 150, 2);
  draw(200, 151, 150, 2); // It lies a little askew.
  draw(200, 100, 2, 50);
  draw(80, 110, 2, 12); // The strokes of an L.
  draw(80, 120, 6, 2);
  draw(300, 200, 4, 150); // A large one.
  eraseRules(picture);
  const rules = [shadeAt(60, 100), shadeAt(340, 101), shadeAt(340, 152), shadeAt(200, 130)];
  expect(rules).toEqual([PAPER, PAPER, PAPER, PAPER]);
  expect([shadeAt(80, 112), shadeAt(85, 121)]).toEqual([INK, INK]);
});
