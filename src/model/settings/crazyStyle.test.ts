import { expect, it } from 'vitest';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { withCrazyStyle, withoutCrazyStyle } from './crazyStyle';

it('restores the settings that Crazy Style changed, and no others', () => {
  const calm: Settings = { ...DEFAULT_SETTINGS, lowSensory: true, haptics: false };
  const crazy = { ...calm, ...withCrazyStyle(calm) };
  expect(crazy).toMatchObject({ crazyStyle: true, lowSensory: false, haptics: true });
  expect({ ...crazy, ...withoutCrazyStyle(crazy) }).toEqual(calm);

  // The user has changed this setting since.
  const quieter = { ...crazy, funExtras: false };
  expect({ ...quieter, ...withoutCrazyStyle(quieter) }).toEqual({ ...calm, funExtras: false });

  // Once Crazy Style is off, there is nothing left to restore.
  expect(withoutCrazyStyle(calm)).toEqual({});
});
