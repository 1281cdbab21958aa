import { describe, expect, it } from 'vitest';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { themeById } from './catalogue/themeById';
import { greyscale, withContrast } from './palette';
import { forcedScheme, type LookSettings, scopedContext, themeContext } from './themeContext';

const day = { dark: false, highContrast: false };
const night = { dark: true, highContrast: false };
const wear = (settings: Partial<LookSettings>, phone = day) =>
  themeContext({ ...DEFAULT_SETTINGS, ...settings }, phone);

describe('light or dark', () => {
  it.each<[string, Partial<LookSettings>, typeof day, boolean]>([
    ['follows the phone', {}, night, true],
    ['or the user', { appearance: 'light' }, night, false],
    ['but not in a theme that is always dark', { appearance: 'light', theme: 'agent' }, day, true],
    ['unless low-sensory mode is on', { theme: 'agent', lowSensory: true }, day, false],
  ])('%s', (_, settings, phone, dark) => {
    expect(wear(settings, phone).dark).toBe(dark);
  });

  it('is only left to the phone if neither the user nor the theme decides', () => {
    const forced = (settings: Partial<LookSettings>) =>
      forcedScheme({ ...DEFAULT_SETTINGS, ...settings });
    expect(forced({})).toBeNull();
    expect(forced({ appearance: 'light', theme: 'agent' })).toBe('dark');
    expect(forced({ appearance: 'light', theme: 'agent', lowSensory: true })).toBe('light');
  });
});

describe('calm and contrast', () => {
  const ruby = themeById('ruby');
  const won = { theme: 'ruby', gemsWon: ['ruby'] };

  it('removes colours and decorations in low-sensory mode', () => {
    expect(wear(won)).toMatchObject({ gem: 'ruby', plus: ruby.plus, colors: ruby.dark });
    expect(wear({ ...won, lowSensory: true }, night)).toMatchObject({
      gem: null,
      plus: null,
      colors: greyscale(ruby.dark),
    });
    // In light mode it is light, though the theme itself only has dark colours.
    expect(wear({ ...won, lowSensory: true }).colors).toEqual(greyscale(themeById('ruvo').light));
  });

  it('raises the contrast first', () => {
    const colors = wear({ lowSensory: true }, { dark: false, highContrast: true }).colors;
    expect(colors).toEqual(greyscale(withContrast(themeById('ruvo').light)));
  });
});

it('previews another theme in the light asked for, unless that theme is always dark', () => {
  const { font } = wear({ lowSensory: true }, night);
  const spring = themeById('spring');
  expect(scopedContext(spring, false, font)).toMatchObject({
    dark: false,
    colors: spring.light,
    plus: spring.plus,
    lowSensory: false,
  });
  expect(scopedContext(themeById('agent'), false, font).dark).toBe(true);
});
