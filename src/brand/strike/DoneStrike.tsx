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
  /** The same text that this strikes through. Both must be in a view that is as wide as the text may be. */
  children: ReactNode;
  style: StyleProp<TextStyle>;
};

/** Strikes through a ticked text, line by line. It is animated only if the text was just ticked. */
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
