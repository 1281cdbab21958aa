// Colours, fonts and drawings of widgets. They follow the home screen (light or dark), not the user's theme.

import { BRAND_ART } from '@/brand/art/brandArt';

type Color = `#${string}`;

export type WidgetPalette = {
  readonly background: Color;
  readonly ink: Color;
  readonly secondary: Color;
  readonly quiet: Color;
  readonly soft: Color;
  readonly blue: Color;
};

export const LIGHT: WidgetPalette = {
  background: '#F8FAFC',
  ink: '#0F1115',
  secondary: '#5B6472',
  quiet: '#A3ABB8',
  soft: '#EBF1FD',
  blue: '#2563EB',
};

export const DARK: WidgetPalette = {
  background: '#0B1423',
  ink: '#FFFFFF',
  secondary: '#98A2B3',
  quiet: '#6B7486',
  soft: '#1A2F5C',
  blue: '#2563EB',
};

export const TITLE = 'GeistMono_600SemiBold';
export const BODY = 'GeistMono_400Regular';

/** The outermost box of every widget. */
export const face = ({ background }: WidgetPalette) =>
  ({
    width: 'match_parent',
    height: 'match_parent',
    borderRadius: 22,
    backgroundColor: background,
  }) as const;

/** The text style of a small heading in capitals. */
export const LABEL = { size: 11, font: TITLE, spacing: 0.08 } as const;

const drawing = (viewBox: string, shapes: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}">${shapes}</svg>`;

const line = (d: string, color: string, width: number) =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;

const WAVES =
  'M2.5 5.5C4.8 2.8 7.2 2.8 9.5 5.5C11.8 8.2 14.2 8.2 16.5 5.5C18.8 2.8 21.2 2.8 23.5 5.5';

export const squiggle = ({ blue }: WidgetPalette) => drawing('0 0 26 11', line(WAVES, blue, 2.8));

export const tick = ({ blue, quiet }: WidgetPalette, done: boolean) =>
  drawing(
    '0 0 24 24',
    done
      ? `<circle cx="12" cy="12" r="10" fill="${blue}"/>${line('M7.5 12.3L10.7 15.5L16.7 9', '#FFFFFF', 2.2)}`
      : `<circle cx="12" cy="12" r="9.2" fill="none" stroke="${quiet}" stroke-width="1.6"/>`,
  );

export const PLUS = drawing('0 0 24 24', line('M12 5V19M5 12H19', '#FFFFFF', 2.6));

export const checklistMark = ({ blue }: WidgetPalette) =>
  drawing(
    '0 0 24 24',
    [7, 17]
      .map(
        (y) =>
          `<circle cx="5.5" cy="${y}" r="2.2" fill="none" stroke="${blue}" stroke-width="2"/>${line(`M11 ${y}H20`, blue, 2)}`,
      )
      .join(''),
  );

const { letters, viewBox, squiggle: nameSquiggle, squiggleStroke } = BRAND_ART.wordmark;

export const wordmark = ({ ink, blue }: WidgetPalette) =>
  drawing(
    viewBox.join(' '),
    `<path d="${letters.join('')}" fill="${ink}"/>${line(nameSquiggle, blue, squiggleStroke)}`,
  );
