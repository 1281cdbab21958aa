import type { Settings } from '@/model/settings';
import { DEFAULT_THEME } from './catalogue/defaultTheme';
import { wornTheme } from './catalogue/themeById';
import type { ThemeDef, ThemePlus } from './catalogue/themeDef';
import { type FontDef, fontById } from './fonts';
import { greyscale, type Palette, withContrast } from './palette';
import { type BrandTypeSet, brandType, type ContentTypeSet, contentType } from './typeStyles';

/** The theme as views use it. It is a new object only when something in it changed. */
export type ThemeContext = {
  readonly id: string;
  readonly dark: boolean;
  readonly colors: Palette;
  /** The writing font. */
  readonly font: FontDef;
  readonly brand: BrandTypeSet;
  readonly content: ContentTypeSet;
  /** The theme's decorations, if it has any and Low Sensory is off. */
  readonly plus: ThemePlus | null;
  readonly lowSensory: boolean;
  /** The theme's id if it is a gem theme. */
  readonly gem: string | null;
  /** Whether a backdrop shows between and through the notes. */
  readonly seeThrough?: boolean;
};

export type LookSettings = Pick<
  Settings,
  'appearance' | 'theme' | 'font' | 'lowSensory' | 'gemsWon'
>;

export type PhoneLook = { readonly dark: boolean; readonly highContrast: boolean };

const BRAND_TYPE = brandType();

export function themeContext(settings: LookSettings, phone: PhoneLook): ThemeContext {
  const { lowSensory } = settings;
  const theme = wornTheme(settings.theme, settings.gemsWon);
  const dark = isDark(settings, phone.dark);
  const font = fontById(settings.font);

  // A theme that is always dark has no light colours. It can only be light in grey, where all themes look alike.
  const { light } = theme.alwaysDark ? DEFAULT_THEME : theme;
  let colors = dark ? theme.dark : light;
  if (phone.highContrast) colors = withContrast(colors);
  if (lowSensory) colors = greyscale(colors);

  return {
    id: theme.id,
    dark,
    colors,
    font,
    brand: BRAND_TYPE,
    content: contentType(font, dark),
    plus: (!lowSensory && theme.plus) || null,
    lowSensory,
    gem: !lowSensory && theme.gem ? theme.id : null,
  };
}

/** The scheme if the theme or the user decides it; null if the phone does. */
export function forcedScheme(settings: LookSettings): 'light' | 'dark' | null {
  const { appearance, lowSensory } = settings;
  if (!lowSensory && wornTheme(settings.theme, settings.gemsWon).alwaysDark) return 'dark';
  return appearance === 'system' ? null : appearance;
}

/** Whether the application is dark, given the phone's own scheme. */
export function isDark(settings: LookSettings, phoneIsDark: boolean): boolean {
  const scheme = forcedScheme(settings);
  return scheme ? scheme === 'dark' : phoneIsDark;
}

/** The context as it would be in another theme, for a preview. */
export function scopedContext(theme: ThemeDef, dark: boolean, font: FontDef): ThemeContext {
  const looksDark = dark || (theme.alwaysDark ?? false);
  return {
    id: theme.id,
    dark: looksDark,
    colors: dark ? theme.dark : theme.light,
    font,
    brand: BRAND_TYPE,
    content: contentType(font, looksDark),
    plus: theme.plus ?? null,
    lowSensory: false,
    gem: theme.gem ? theme.id : null,
  };
}
