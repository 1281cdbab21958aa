import type { TextStyle } from 'react-native';
import { BRAND_FONT, type FontDef } from './fonts';

type Weight = 'regular' | 'medium' | 'semibold';

/** The text styles of everything but notes: titles, dates, labels. */
export type BrandTypeSet = ReturnType<typeof brandType>;
/** The text styles of notes, in the writing font. */
export type ContentTypeSet = ReturnType<typeof contentType>;

/** Layout measures that screens share. */
export const SPACE = {
  todayToDate: 4,
  headerToFirstBlock: 28,
  titleToContent: 8,
  segmentGap: 12,
  blockGap: 28,
  pageMargin: 20,
  /** The widest a column of content grows; wider windows centre it. */
  maxColumn: 620,
} as const;

/** `font` is for titles only. Labels and numbers always use the brand font. */
export function brandType(font: FontDef = BRAND_FONT) {
  return {
    largeTitle: style(font, 'semibold', 28, 34, -0.4),
    todayTitle: style(font, 'semibold', 22, 28, -0.3),
    archiveTitle: style(font, 'semibold', 24, 30, -0.3),
    calendarMonth: style(font, 'semibold', 17, 23, -0.2),
    weekday: style(BRAND_FONT, 'medium', 13, 18),
    dayNumber: style(font, 'medium', 15, 20, 0),
    dayNumberToday: style(font, 'semibold', 15, 20, 0),
    searchInput: style(BRAND_FONT, 'regular', 17, 22),
    searchTitle: style(font, 'semibold', 16, 22, -0.1),
    archiveDate: style(font, 'semibold', 15, 21, -0.1),
    previewTitle: style(font, 'medium', 14, 20, 0),
    secondary: style(BRAND_FONT, 'regular', 15, 20),
    secondaryStrong: style(BRAND_FONT, 'semibold', 15, 20),
    todayDate: style(BRAND_FONT, 'regular', 15, 20),
    metadata: style(BRAND_FONT, 'regular', 12, 16),
    metadataMedium: style(BRAND_FONT, 'medium', 12, 16),
    placeName: style(font, 'semibold', 14, 20, 0),
    address: style(BRAND_FONT, 'regular', 13, 18),
  };
}

export function contentType(font: FontDef, dark = false) {
  return {
    blockTitle: style(font, 'semibold', 17, 23, -0.2),
    body: style(font, 'regular', 17, 24, 0),
    bodyBold: boldFace(font, dark),
    inlineCode: style(BRAND_FONT, 'medium', 16, 24, -0.2),
    metadata: style(BRAND_FONT, 'regular', 12, 16),
  };
}

const WEIGHTS = { regular: '400', medium: '500', semibold: '600' } as const;

function face(font: FontDef, weight: Weight) {
  return {
    fontFamily: font[weight],
    ...(font.system ? { fontWeight: WEIGHTS[weight] } : {}),
  } satisfies TextStyle;
}

function style(
  font: FontDef,
  weight: Weight,
  fontSize: number,
  lineHeight: number,
  letterSpacing?: number,
) {
  return {
    ...face(font, weight),
    fontSize,
    lineHeight,
    ...(letterSpacing === undefined ? {} : { letterSpacing }),
  } satisfies TextStyle;
}

/** Overrides only the face of `body` for bold words, not its size. */
function boldFace(font: FontDef, dark: boolean): TextStyle {
  if (font.system) return { fontFamily: font.semibold, fontWeight: dark ? '700' : '600' };
  return { fontFamily: (dark && font.darkBold) || font.semibold };
}
