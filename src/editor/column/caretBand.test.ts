import { describe, expect, it } from 'vitest';
import { caretBand, type Edges, scrollForCaret, scrollForField } from './caretBand';

const phone = { windowHeight: 800, insets: { top: 24, bottom: 20 }, toast: 0 };
const band = caretBand({ ...phone, keyboard: 300, accessory: 60 });

describe('the area in which the caret is kept', () => {
  it('ends above the toolbar and the keyboard, or above the system’s navigation bar', () => {
    expect(band).toEqual({ top: 100, bottom: 424 });
    expect(caretBand({ ...phone, keyboard: 0, accessory: 0 })).toEqual({ top: 100, bottom: 764 });
  });

  it('ends above a toast', () => {
    const covered = { ...phone, keyboard: 300, accessory: 60, toast: 418 };
    expect(caretBand(covered).bottom).toBe(366);
  });

  it('begins near the top in landscape, where the header is hidden', () => {
    const lying = { ...phone, windowHeight: 360, keyboard: 190, accessory: 60 };
    expect(caretBand(lying)).toEqual({ top: 40, bottom: 94 });
  });

  it.each<[string, Edges, number]>([
    ['in sight', { top: 200, bottom: 224 }, 0],
    ['just above the keyboard, where it would stick to it', { top: 396, bottom: 420 }, 8],
    ['behind the keyboard', { top: 500, bottom: 524 }, 112],
    ['under the header', { top: 40, bottom: 64 }, -60],
  ])('scrolls for a caret %s', (_, caret, distance) => {
    expect(scrollForCaret(caret, band)).toBe(distance);
  });

  it.each<[string, Edges, number | null]>([
    ['in sight', { top: 200, bottom: 424 }, 0],
    ['partly behind the keyboard', { top: 400, bottom: 448 }, 24],
    ['partly under the header', { top: 70, bottom: 118 }, -30],
    ['too tall to be placed by its edges', { top: 0, bottom: 600 }, null],
  ])('scrolls for a field %s', (_, field, distance) => {
    expect(scrollForField(field, band)).toBe(distance);
  });
});
