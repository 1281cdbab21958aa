import { type ComponentRef, type ReactNode, useRef } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { Reveal } from './GameChip';

type ChipRowProps = { role?: 'tablist'; style?: StyleProp<ViewStyle>; children: ReactNode };

/** A row of chips to choose from. It scrolls, and starts at the selected one. */
export function ChipRow({ role, style, children }: ChipRowProps) {
  const row = useRef<ComponentRef<typeof ScrollView>>(null);
  const hasRevealed = useRef(false);
  const reveal = (left: number) => {
    if (hasRevealed.current) return;
    hasRevealed.current = true;
    row.current?.scrollTo({ x: left - BEFORE, animated: false });
  };
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0, maxWidth: '100%' }}
    >
      <RovingGroup role={role} style={[{ flexDirection: 'row', gap: 6 }, style]}>
        <Reveal value={reveal}>{children}</Reveal>
      </RovingGroup>
    </ScrollView>
  );
}

/** How much of the previous chip stays visible, to show that the row scrolls. */
const BEFORE = 40;
