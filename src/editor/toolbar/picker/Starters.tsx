import { useState } from 'react';
import { View } from 'react-native';
import { builtInStarters } from '@/model/notes/starters';
import { useNotes } from '@/state/useNotes';
import { ChipRow } from '@/ui/ChipRow';
import { PickerTitle } from './PickerTitle';
import { PICKER_MARGIN } from './pickerMargin';
import { StarterChip } from './StarterChip';

/** Ready-made content for a note in which nothing is written yet. */
export function Starters() {
  const [builtIn] = useState(builtInStarters);
  const saved = useNotes((notes) => notes.settings.userStarters);
  return (
    <View>
      <PickerTitle text="STARTERS" />
      <ChipRow margin={PICKER_MARGIN}>
        {builtIn.map((starter) => (
          <StarterChip key={starter.id} starter={starter} isOwn={false} />
        ))}
        {saved.map((starter) => (
          <StarterChip key={starter.id} starter={starter} isOwn />
        ))}
      </ChipRow>
    </View>
  );
}
