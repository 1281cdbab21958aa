import { expect, it } from 'vitest';
import app from '../../../app.json';
import { appIconLabel, iconForNative, renamedNative, visibleIcons } from './appIcons';

it.each([
  [null, 'Original'],
  ['', 'Original'],
  ['midnight', 'Night Owl'],
  ['InstaGlow', 'That Girl'],
  ['foryoupage', 'Zizaze Zid'],
  ['constructor', 'Original'],
])('finds the icon with the native name %s', (native, name) => {
  expect(iconForNative(native).name).toBe(name);
});

it('updates only outdated icon names', () => {
  expect([renamedNative('instaglow'), renamedNative('ThatGirl')]).toEqual(['ThatGirl', null]);
});

it('offers every icon that the Android build contains', () => {
  const icons = visibleIcons([]);
  expect(icons.map((icon) => appIconLabel(icon, icon.id === 'gold'))).toContain('Gold, selected');
  const known = JSON.stringify(app.expo.plugins).matchAll(
    /"name":"(\w+)","ios":[^}]*"backgroundColor":"([^"]+)"/g,
  );
  expect(icons.slice(1).map(({ native, ground }) => [native, ground])).toEqual(
    [...known].map(([, name, ground]) => [name, ground]),
  );
});
