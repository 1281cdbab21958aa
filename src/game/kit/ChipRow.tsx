import { type ComponentRef, type ReactNode, useRef } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { Reveal } from './GameChip';

type ChipRowProps = { role?: 'tablist'; style?: StyleProp<ViewStyle>; children: ReactNode };

/** Things to choose from, one beside the other. However many they are, the chosen one is in sight at first. */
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

/** Enough of the one before it to see that there is one. */
const BEFORE = 40;
