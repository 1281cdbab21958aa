import Svg from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { circle } from '@/theme/marks/pathShapes';
import { BRAND } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';

const ART = {
  saved: {
    outline: 'M14 6H33V50L23.5 42L14 50Z',
    accent:
      'M37 11C39 9.4 41 9.4 43 11C45 12.6 47 12.6 49 11M37 18C39 16.4 41 16.4 43 18C45 19.6 47 19.6 49 18',
  },
  search: {
    outline: `${circle([24, 24], 17)}M36.5 36.5L48 48`,
    accent: 'M16 23C18.7 20 21.3 20 24 23C26.7 26 29.3 26 32 23',
  },
  day: {
    outline:
      'M13 8H43A6 6 0 0 1 49 14V42A6 6 0 0 1 43 48H13A6 6 0 0 1 7 42V14A6 6 0 0 1 13 8ZM7 19H49',
    accent: 'M20 34H36',
  },
} as const;

export type EmptyKind = keyof typeof ART;

/** The drawing for a list without content. */
export function EmptyArt({ kind }: { kind: EmptyKind }) {
  const { dark } = useTheme();
  const { outline, accent } = ART[kind];
  return (
    <Svg width={56} height={56} viewBox="0 0 56 56" aria-hidden>
      <PenStroke d={outline} stroke={dark ? '#4A5569' : '#C3CAD4'} strokeWidth={2.5} />
      <PenStroke d={accent} stroke={BRAND.blue} strokeWidth={kind === 'day' ? 3 : 2.5} />
    </Svg>
  );
}
