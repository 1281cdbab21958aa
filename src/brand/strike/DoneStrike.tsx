import { type ReactNode, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { BRAND } from '@/theme/palette';
import { useThemeOptional } from '@/theme/useTheme';
import { useTurnedOn } from '@/ui/motion/useTurnedOn';
import { useSquiggleInk } from '../useSquiggleInk';
import { StrikeLine } from './StrikeLine';
import { TextLines } from './TextLines';
import type { TextLine } from './textLinesProps';

type StruckProps = {
  /** The text once more. This stands beside it, in a view that is as wide as its lines may be. */
  children: ReactNode;
  style: StyleProp<TextStyle>;
};

/** Strikes a done text through by hand, line by line: before the user's eyes when it was just done. */
export function DoneStrike({ done, ...text }: StruckProps & { done: boolean }) {
  const isNew = useTurnedOn(done);
  return done && <Strikes {...text} isNew={isNew} />;
}

function Strikes({ children, style, isNew }: StruckProps & { isNew: boolean }) {
  const [lines, setLines] = useState<readonly TextLine[]>([]);
  const theme = useThemeOptional();
  const kind = theme?.plus?.strike;
  const ink = useSquiggleInk(theme?.plus ? theme.colors.accent : BRAND.noteRed);
  return (
    <>
      <TextLines style={style} onLines={setLines}>
        {children}
      </TextLines>
      {lines.map((line) => (
        <StrikeLine key={line.y} line={line} kind={kind} color={ink} drawsIn={isNew} />
      ))}
    </>
  );
}
