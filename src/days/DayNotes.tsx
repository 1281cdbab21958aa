import type { ComponentRef } from 'react';
import { View } from 'react-native';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/model/store/useNotes';
import { SPACE } from '@/theme/typeStyles';
import { AddSection } from './AddSection';
import { addNoteAt } from './addNote';
import { BlockRow } from './BlockRow';
import { FlashWrap } from './FlashWrap';

type DayNotesProps = {
  dayKey: DayKey;
  ids: readonly string[];
  writable: boolean;
  focusBlockId?: string;
  onReveal: (view: ComponentRef<typeof View>) => void;
};

/** The day's own notes, with a place to add one below each. */
export function DayNotes({ dayKey, ids, writable, focusBlockId, onReveal }: DayNotesProps) {
  return ids.map((id) => (
    <View key={id}>
      <FlashWrap active={id === focusBlockId} onReveal={onReveal}>
        <BlockRow id={id} />
      </FlashWrap>
      {writable ? (
        <AddSection waveKey={id} onAdd={() => addBelow(dayKey, id)} />
      ) : (
        <View style={{ height: SPACE.blockGap }} />
      )}
    </View>
  ));
}

function addBelow(dayKey: DayKey, id: string): void {
  const stored = own(useNotes.getState().data.days, dayKey) ?? [];
  addNoteAt(dayKey, stored.indexOf(id) + 1);
}
