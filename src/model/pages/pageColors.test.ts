import { expect, it } from 'vitest';
import { PAGE_COLOR_CHOICES, pageColorChoice, pageColorFields } from './pageColors';

it('reads every colour from the fields that are written for it', () => {
  for (const choice of PAGE_COLOR_CHOICES) {
    expect(pageColorChoice(pageColorFields(choice.id))).toBe(choice);
  }
  expect(pageColorFields('lavender')).toEqual({ color: 'purple', shade: 'lavender' });
  expect(pageColorFields('purple')).toEqual({ color: 'purple', shade: undefined });
  expect(pageColorFields(undefined)).toEqual({ color: undefined, shade: undefined });
});

it('ignores the shade of another colour', () => {
  expect(pageColorChoice({ color: 'blue', shade: 'lavender' })?.name).toBe('Blue');
  expect(pageColorChoice({ shade: 'lavender' })).toBeUndefined();
  expect(pageColorChoice(undefined)).toBeUndefined();
});
