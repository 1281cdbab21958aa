import { describe, expect, it } from 'vitest';
import { DEFAULT_THEME } from './catalogue/defaultTheme';
import { contrast, mix } from './colour';
import { seeThrough, toGrey, withContrast, withSurfaces } from './palette';

const { light, dark } = DEFAULT_THEME;

it('mixes and measures colours', () => {
  expect(mix('#000000', '#FFFFFF', 0.5)).toBe('#808080');
  expect(mix('#2563EB', '#FFFFFF', 0)).toBe('#2563eb');
  expect(contrast('#000000', '#FFFFFF')).toBeCloseTo(21);
  expect(contrast('#2563EB', '#2563EB')).toBe(1);
});

describe('what a theme leaves out', () => {
  it('is derived from its background, text and accent', () => {
    const given = { background: '#F8FAFC', accent: '#2563EB' };
    expect(withSurfaces(given, false)).toMatchObject({
      groupedBackground: '#eef0f2',
      navBar: '#eef0f2',
      sheet: '#eef0f2',
      accentSoft: '#ebf1fd',
      navPill: '#ced9f1',
      cell: '#FFFFFF',
      doneText: '#686a6d',
      accentSoftText: '#2563EB',
    });
    expect(withSurfaces({ ...given, background: '#0B1423' }, true)).toMatchObject({
      groupedBackground: '#0B1423',
      navBar: '#161f2e',
      sheet: '#161f2e',
      navPill: '#1b3367',
      accentSoft: '#102247',
      cell: '#1b2432',
      doneText: '#7d838d',
      onAccent: '#0B1423',
      endLine: '#98A2B3',
    });
  });

  it('is derived from the theme’s own colours where it has some', () => {
    const palette = withSurfaces(
      {
        background: '#FFF8C9',
        accent: '#3D3A2E',
        groupedBackground: '#F8EEB4',
        accentText: '#5E5838',
      },
      false,
    );
    expect(palette).toMatchObject({
      groupedBackground: '#F8EEB4',
      navBar: '#F8EEB4',
      sheet: '#F8EEB4',
      accentSoftText: '#5E5838',
    });
  });

  it('has the sheet colours of the default theme', () => {
    expect(light.sheet).toBe('#eef0f2');
    expect(dark.sheet).toBe('#131D30');
  });
});

describe('variants', () => {
  it('raises the contrast of a light and of a dark palette', () => {
    expect(withContrast(light)).toMatchObject({
      secondary: '#3d434d',
      endLine: '#3d434d',
      outline: '#5a616b',
      doneText: '#494b4e',
      divider: '#a5a9ae',
      accentText: '#1e4fbc',
      warnBorder: '#baaf7d',
    });
    expect(withContrast(dark)).toMatchObject({ accentText: '#9bbcfa', divider: '#5f6a7d' });
  });

  it('makes a translucent divider solid', () => {
    const sticky = { ...dark, background: '#24220F', text: '#FFF8CF' };
    const divider = 'rgba(255,228,92,0.16)';
    expect(withContrast({ ...sticky, divider }).divider).toBe('#666249');
  });

  it.each([
    ['#2563EB', '#606060'],
    ['rgba(15,17,21,0.06)', 'rgba(17, 17, 17, 0.06)'],
    ['rgb(1,2,3)', 'rgba(2, 2, 2, 1)'],
    ['transparent', 'transparent'],
  ])('turns %s grey', (text, grey) => {
    expect(toGrey(text)).toBe(grey);
  });

  it('lets the background through without changing how a colour looks on it', () => {
    expect(seeThrough('#16213A', '#0B1423')).toBe('rgba(33, 46, 81, 0.5)');
    expect(seeThrough('#FFFFFF', '#F8FAFC')).toBe('rgba(255, 255, 255, 0.5)');
    expect(seeThrough('rgba(1,2,3,0.1)', '#F8FAFC')).toBe('rgba(1,2,3,0.1)');
  });
});
