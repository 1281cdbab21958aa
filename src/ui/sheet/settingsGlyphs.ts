/** A part of an icon in a box of 18 by 18. By default it is a line in the icon's `ink`. */
type SettingsGlyphPart = {
  readonly d: string;
  readonly width?: number;
  /** Fills the shape with the ink or with a colour, and leaves out its outline. */
  readonly fill?: 'ink' | string;
  /** Another colour for the line. */
  readonly stroke?: string;
  readonly opacity?: number;
};

export type SettingsGlyph = {
  /** The ink on light and on dark themes. */
  readonly ink: readonly [light: string, dark: string];
  readonly parts: readonly SettingsGlyphPart[];
};

const WAVE = 'M5 14.6Q6.6 12.9 8.2 14.6T11.4 14.6T13 13.9';

export const SETTINGS_GLYPHS = {
  smart: {
    ink: ['#6D28D9', '#C4B5FD'],
    parts: [
      { d: 'M2.5 5H6.5M2.5 9H8.5M2.5 13H6.5', opacity: 0.5 },
      { d: 'M10 5.6L11.8 7.4L15.5 3.6M10 12.4L11.8 14.2L15.5 10.4', width: 1.8 },
    ],
  },
  typing: {
    ink: ['#0369A1', '#7DD3FC'],
    parts: [{ d: 'M9 2.5V12.5', width: 1.8 }, { d: WAVE }],
  },
  times: {
    ink: ['#B45309', '#FCD34D'],
    parts: [{ d: 'M2.8 9A6.2 6.2 0 1 1 15.2 9A6.2 6.2 0 1 1 2.8 9Z' }, { d: 'M9 5.4V9L11.6 10.6' }],
  },
  notifications: {
    ink: ['#BE123C', '#FDA4AF'],
    parts: [
      { d: 'M9 2.6C6.5 2.6 5 4.5 5 7V9.6L3.6 12.4H14.4L13 9.6V7C13 4.5 11.5 2.6 9 2.6Z' },
      { d: 'M7.5 14.6C8.2 15.6 9.8 15.6 10.5 14.6' },
    ],
  },
  repeating: {
    ink: ['#15803D', '#86EFAC'],
    parts: [
      {
        d: 'M5.5 4H12.5A2.5 2.5 0 0 1 15 6.5V12.5A2.5 2.5 0 0 1 12.5 15H5.5A2.5 2.5 0 0 1 3 12.5V6.5A2.5 2.5 0 0 1 5.5 4Z',
      },
      { d: 'M6.4 2.4V4.6M11.6 2.4V4.6' },
      { d: 'M5.8 10Q7.4 8 9 10T12.2 10' },
    ],
  },
  theme: {
    ink: ['#2563EB', '#93C5FD'],
    parts: [
      { d: 'M3.5 7A3 3 0 1 1 9.5 7A3 3 0 1 1 3.5 7Z', fill: '#2563EB' },
      { d: 'M8.5 7A3 3 0 1 1 14.5 7A3 3 0 1 1 8.5 7Z', fill: '#F472B6' },
      { d: 'M6 11.6A3 3 0 1 1 12 11.6A3 3 0 1 1 6 11.6Z', fill: '#FBBF24' },
    ],
  },
  appearance: {
    ink: ['#4338CA', '#A5B4FC'],
    parts: [{ d: 'M14.8 10.9A6.3 6.3 0 1 1 7.1 3.2A5 5 0 0 0 14.8 10.9Z', fill: 'ink' }],
  },
  font: { ink: ['#0F766E', '#5EEAD4'], parts: [] },
  appIcon: {
    ink: ['#0F1115', '#E5E7EB'],
    parts: [
      {
        d: 'M6.1 2.5H11.9A3.6 3.6 0 0 1 15.5 6.1V11.9A3.6 3.6 0 0 1 11.9 15.5H6.1A3.6 3.6 0 0 1 2.5 11.9V6.1A3.6 3.6 0 0 1 6.1 2.5Z',
        fill: 'ink',
      },
      { d: 'M9.6 13.2Q10.7 12 11.8 13.2T14 13.2', stroke: '#2563EB', width: 1.2 },
    ],
  },
  fun: {
    ink: ['#DB2777', '#F9A8D4'],
    parts: [
      { d: 'M2.8 15.2L6 6.8L11.2 12Z', fill: 'ink' },
      { d: 'M9 5.2L9.6 2.8M12 7.4L14.4 6M12.8 10.4H15.4', width: 1.4 },
      { d: 'M12 2.6C10.6 3.6 12.8 4.6 11.2 5.8', width: 1.3 },
    ],
  },
  privacy: {
    ink: ['#6D28D9', '#C4B5FD'],
    parts: [
      {
        d: 'M9 2.4C7.3 3.6 5.4 4.2 3.4 4.3V8.6C3.4 12 5.6 14.4 9 15.7C12.4 14.4 14.6 12 14.6 8.6V4.3C12.6 4.2 10.7 3.6 9 2.4Z',
      },
      { d: 'M6.2 9.3Q7.6 7.6 9 9.3T11.8 9.3', width: 1.5 },
    ],
  },
  lock: {
    ink: ['#334155', '#CBD5E1'],
    parts: [
      { d: 'M6 8.4V5.9A3 3 0 0 1 12 5.9V8.4' },
      {
        d: 'M6 8H12A2 2 0 0 1 14 10V13A2 2 0 0 1 12 15H6A2 2 0 0 1 4 13V10A2 2 0 0 1 6 8Z',
        fill: 'ink',
      },
    ],
  },
  backups: {
    ink: ['#0369A1', '#7DD3FC'],
    parts: [
      { d: 'M2.8 3.4H15.2V6.6H2.8Z' },
      { d: 'M4 6.6V13.2A1.6 1.6 0 0 0 5.6 14.8H12.4A1.6 1.6 0 0 0 14 13.2V6.6' },
      { d: 'M7.4 9.6H10.6' },
    ],
  },
  help: {
    ink: ['#047857', '#6EE7B7'],
    parts: [
      {
        d: 'M5.2 2.8H12.8A2.4 2.4 0 0 1 15.2 5.2V10.6A2.4 2.4 0 0 1 12.8 13H8.4L5 15.6V13A2.4 2.4 0 0 1 2.8 10.6V5.2A2.4 2.4 0 0 1 5.2 2.8Z',
      },
      { d: 'M7.4 6.4C7.5 4.7 10.7 4.8 10.6 6.6C10.5 7.8 9 7.8 9 9M9 10.9V10.95', width: 1.4 },
    ],
  },
  testing: {
    ink: ['#78716C', '#D6D3D1'],
    parts: [
      {
        d: 'M6.6 2.8H11.4M7.4 2.8V7L3.8 13.2A1.3 1.3 0 0 0 5 15.2H13A1.3 1.3 0 0 0 14.2 13.2L10.6 7V2.8',
      },
      { d: 'M5.6 11.4Q7.3 10 9 11.4T12.4 11.4', width: 1.3 },
    ],
  },
  sync: {
    ink: ['#2563EB', '#93C5FD'],
    parts: [
      {
        d: 'M14.4 7.4A5.8 5.8 0 0 0 4.2 5.8M4 2.8V5.9H7.1M3.6 10.6A5.8 5.8 0 0 0 13.8 12.2M14 15.2V12.1H10.9',
      },
    ],
  },
  folders: {
    ink: ['#B45309', '#FCD34D'],
    parts: [
      {
        d: 'M2.6 5.4A1.6 1.6 0 0 1 4.2 3.8H7L8.6 5.6H13.8A1.6 1.6 0 0 1 15.4 7.2V12.8A1.6 1.6 0 0 1 13.8 14.4H4.2A1.6 1.6 0 0 1 2.6 12.8Z',
      },
      { d: 'M2.8 8.4H15.2', width: 1.3 },
    ],
  },
  sort: {
    ink: ['#0F766E', '#5EEAD4'],
    parts: [{ d: 'M4 5H14M4 9H11M4 13H8' }],
  },
  shuffle: {
    ink: ['#DB2777', '#F9A8D4'],
    parts: [
      { d: 'M2.6 5.4H4.4C8.6 5.4 8.6 12.6 12.8 12.6H15M2.6 12.6H4.4C8.6 12.6 8.6 5.4 12.8 5.4H15' },
      { d: 'M13.2 3.4L15.2 5.4L13.2 7.4M13.2 10.6L15.2 12.6L13.2 14.6' },
    ],
  },
  reset: {
    ink: ['#DC2626', '#FCA5A5'],
    parts: [{ d: 'M3.6 2.9V6.3H7M4 6.1A5.9 5.9 0 1 1 3.2 10.2' }],
  },
  sample: {
    ink: ['#4338CA', '#A5B4FC'],
    parts: [
      {
        d: 'M5.4 2.6H12.6A1.8 1.8 0 0 1 14.4 4.4V13.6A1.8 1.8 0 0 1 12.6 15.4H5.4A1.8 1.8 0 0 1 3.6 13.6V4.4A1.8 1.8 0 0 1 5.4 2.6Z',
      },
      { d: 'M6.4 6.2H11.6M6.4 9H11.6M6.4 11.8H9.2', width: 1.3 },
    ],
  },
  lowSensory: {
    ink: ['#374151', '#D1D5DB'],
    parts: [
      { d: 'M2.8 9A6.2 6.2 0 1 1 15.2 9A6.2 6.2 0 1 1 2.8 9Z' },
      { d: 'M9 2.8A6.2 6.2 0 0 1 9 15.2Z', fill: 'ink' },
    ],
  },
  motion: {
    ink: ['#0369A1', '#7DD3FC'],
    parts: [
      { d: 'M9.7 9A2.5 2.5 0 1 1 14.7 9A2.5 2.5 0 1 1 9.7 9Z' },
      { d: 'M3 7.4H7M4.6 10.6H7', width: 1.3 },
    ],
  },
  focus: {
    ink: ['#0F766E', '#5EEAD4'],
    parts: [
      {
        d: 'M6.8 3.2H11.2A1.6 1.6 0 0 1 12.8 4.8V13.2A1.6 1.6 0 0 1 11.2 14.8H6.8A1.6 1.6 0 0 1 5.2 13.2V4.8A1.6 1.6 0 0 1 6.8 3.2Z',
      },
      { d: 'M7.6 7H10.4M7.6 9.6H10.4', width: 1.3 },
      {
        d: 'M1.5 9A.9.9 0 1 1 3.3 9A.9.9 0 1 1 1.5 9ZM14.7 9A.9.9 0 1 1 16.5 9A.9.9 0 1 1 14.7 9Z',
        fill: 'ink',
      },
    ],
  },
  haptics: {
    ink: ['#7C3AED', '#C4B5FD'],
    parts: [
      {
        d: 'M7.2 3.2H10.8A1.2 1.2 0 0 1 12 4.4V13.6A1.2 1.2 0 0 1 10.8 14.8H7.2A1.2 1.2 0 0 1 6 13.6V4.4A1.2 1.2 0 0 1 7.2 3.2Z',
      },
      { d: 'M3.9 6.4V11.6M1.9 7.8V10.2M14.1 6.4V11.6M16.1 7.8V10.2', width: 1.3 },
    ],
  },
  crazy: {
    ink: ['#E11D48', '#FDA4AF'],
    parts: [
      {
        d: 'M9 2.6V5.8M9 12.2V15.4M2.6 9H5.8M12.2 9H15.4M4.5 4.5L6.7 6.7M11.3 11.3L13.5 13.5M13.5 4.5L11.3 6.7M6.7 11.3L4.5 13.5',
      },
    ],
  },
  notes: {
    ink: ['#0F766E', '#5EEAD4'],
    parts: [
      {
        d: 'M10.4 2.6H5.4A1.8 1.8 0 0 0 3.6 4.4V13.6A1.8 1.8 0 0 0 5.4 15.4H12.6A1.8 1.8 0 0 0 14.4 13.6V6.6ZM10.4 2.6V6.6H14.4',
      },
      { d: 'M6.4 9.4H11.6M6.4 12.2H9.8', width: 1.3 },
    ],
  },
  sharing: {
    ink: ['#7C3AED', '#C4B5FD'],
    parts: [
      {
        d: 'M4.5 5.9A2.4 2.4 0 1 1 9.3 5.9A2.4 2.4 0 1 1 4.5 5.9ZM2.4 14.2C2.4 11.6 4.3 10.2 6.9 10.2C9.5 10.2 11.4 11.6 11.4 14.2',
      },
      { d: 'M11.4 4.4A1.9 1.9 0 1 1 11.9 8M13 10.4C14.8 10.7 15.8 11.9 15.8 13.8' },
    ],
  },
  person: {
    ink: ['#2563EB', '#93C5FD'],
    parts: [
      {
        d: 'M6.2 6A2.8 2.8 0 1 1 11.8 6A2.8 2.8 0 1 1 6.2 6ZM3.6 15C3.6 12.2 5.8 10.8 9 10.8C12.2 10.8 14.4 12.2 14.4 15',
      },
    ],
  },
  mail: {
    ink: ['#0F766E', '#5EEAD4'],
    parts: [
      {
        d: 'M4.7 4H13.3A2.2 2.2 0 0 1 15.5 6.2V11.8A2.2 2.2 0 0 1 13.3 14H4.7A2.2 2.2 0 0 1 2.5 11.8V6.2A2.2 2.2 0 0 1 4.7 4Z',
      },
      { d: 'M3.4 5.4L9 9.8L14.6 5.4' },
    ],
  },
  signout: {
    ink: ['#78716C', '#D6D3D1'],
    parts: [
      {
        d: 'M7.4 3H4.6A1.6 1.6 0 0 0 3 4.6V13.4A1.6 1.6 0 0 0 4.6 15H7.4M7.6 9H15M12 6L15 9L12 12',
      },
    ],
  },
  trash: {
    ink: ['#DC2626', '#FCA5A5'],
    parts: [
      {
        d: 'M3 5H15M7 5V3.4A.8.8 0 0 1 7.8 2.6H10.2A.8.8 0 0 1 11 3.4V5M4.4 5L5.1 14A1.5 1.5 0 0 0 6.6 15.4H11.4A1.5 1.5 0 0 0 12.9 14L13.6 5',
      },
      { d: 'M7.4 8V12.4M10.6 8V12.4', width: 1.3 },
    ],
  },
} satisfies Readonly<Record<string, SettingsGlyph>>;

export type SettingsIconKind = keyof typeof SETTINGS_GLYPHS;
