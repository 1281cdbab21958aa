import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { own } from '@/model/own';
import { suggestTitle } from '@/model/pages/copyForDate';
import { formatTimes } from '@/model/pages/pageDate';
import { tickedCount } from '@/model/pages/pages';
import type { DayKey, Page } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { OutlinedField } from '@/ui/sheet/OutlinedField';
import { ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { DayField } from '@/ui/time/DayField';
import { useShowCopy } from './useShowCopy';

const TITLE = 'Duplicate for…';

/** Copies a page for a new date, such as last year's trip for this year's. */
export function DuplicateForDateSheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <PageSheet about={{ pageId: id }}>
      <DuplicateForDate pageId={id} />
    </PageSheet>
  );
}

function DuplicateForDate({ pageId }: { pageId: string }) {
  const page = useNotes(({ data }) => own(data.pages, pageId));
  return page ? <Options page={page} /> : <CancelSheet title={TITLE} />;
}

function Options({ page }: { page: Page }) {
  const showCopy = useShowCopy(page.id);
  const ticked = useNotes(({ data }) => tickedCount(data, page.id));
  const [title, setTitle] = useState(() => suggestTitle(page.title));
  const [start, setStart] = useState<DayKey>();
  const [resetChecklists, setResetChecklists] = useState(true);
  const [keepTimes, setKeepTimes] = useState(true);

  const create = () => {
    if (start === undefined) return;
    const options = {
      title: title.trim() || suggestTitle(page.title),
      start,
      resetChecklists,
      keepTimes,
    };
    showCopy(() => useNotes.getState().duplicateForDate(page.id, options));
  };

  return (
    <CancelSheet
      title={TITLE}
      action={{ label: 'Create', disabled: start === undefined, onPress: create }}
    >
      <View style={{ gap: 16, paddingTop: 16 }}>
        <OutlinedField label="Title" value={title} onChangeText={setTitle} />
        <DayField
          label="New date"
          placeholder="Pick the new date"
          value={start}
          onChange={setStart}
        />
      </View>
      <Section title="Carry over">
        <ToggleRow
          label="Reset checklists"
          detail={ticked > 0 ? `All ${howMany(ticked, 'item')} unticked` : 'Nothing is ticked'}
          on={resetChecklists}
          onChange={setResetChecklists}
        />
        <ToggleRow
          label="Keep times"
          detail={timesDetail(page)}
          on={keepTimes}
          onChange={setKeepTimes}
        />
      </Section>
    </CancelSheet>
  );
}

function timesDetail({ date }: Page): string {
  const times = formatTimes(date?.from, date?.to);
  return times ? `Same ${times} timeline` : 'The timeline’s times stay';
}
