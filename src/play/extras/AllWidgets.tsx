import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { CARDS, GAMES } from '@/model/play/nextPair';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { CardWidget, GameWidget } from './widgets';

/** All cards and games on one screen, for testers. */
export function AllWidgets({ first }: { first: ReactNode }) {
  const { colors } = useTheme();
  return (
    <ScrollView
      role="main"
      style={{ flex: 1, backgroundColor: colors.groupedBackground }}
      contentContainerStyle={CONTENT}
    >
      {first}
      {CARDS.map((id) => (
        <CardWidget key={id} id={id} />
      ))}
      {GAMES.map((id) => (
        <GameWidget key={id} id={id} />
      ))}
    </ScrollView>
  );
}

const CONTENT = {
  width: '100%',
  maxWidth: SPACE.maxColumn,
  alignSelf: 'center',
  gap: 14,
  padding: 16,
  paddingBottom: 60,
} as const;
