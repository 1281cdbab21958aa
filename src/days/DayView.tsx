import { ScrollView, StyleSheet, View } from 'react-native';
import { useShallow } from 'zustand/react/shallow';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/model/store/useNotes';
import { SPACE } from '@/theme/typeStyles';
import { AddSection } from './AddSection';
import { addNoteAt } from './addNote';
import { BlockRow } from './BlockRow';
import { DayHeading } from './DayHeading';
import { DraftField } from './DraftField';
import { ownNoteIds } from './dayNotes';

type DayViewProps = {
  dayKey: DayKey;
  isToday: boolean;
  writable: boolean;
  /** A note to bring into view. */
  focusBlockId?: string;
};

export function DayView({ dayKey, isToday, writable }: DayViewProps) {
  const ids = useNotes(useShallow(({ data }) => ownNoteIds(data, dayKey, isToday)));
  const isEmpty = writable && ids.length === 0;
  const addBelow = (id: string) => {
    const stored = own(useNotes.getState().data.days, dayKey) ?? [];
    addNoteAt(dayKey, stored.indexOf(id) + 1);
  };

  return (
    <ScrollView contentContainerStyle={styles.column} keyboardShouldPersistTaps="handled">
      <DayHeading dayKey={dayKey} isToday={isToday} />
      <View style={styles.notes}>
        {isEmpty && <DraftField dayKey={dayKey} />}
        {ids.map((id) => (
          <View key={id}>
            <BlockRow id={id} dayKey={dayKey} />
            {writable && <AddSection waveKey={id} onAdd={() => addBelow(id)} />}
          </View>
        ))}
        {isEmpty && <AddSection waveKey={dayKey} onAdd={() => addNoteAt(dayKey, 0)} />}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: {
    width: '100%',
    maxWidth: SPACE.maxColumn,
    alignSelf: 'center',
    paddingHorizontal: SPACE.pageMargin,
  },
  notes: { paddingTop: SPACE.headerToFirstBlock },
});
