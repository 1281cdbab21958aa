import { useLocalSearchParams, useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import { own } from '@/model/own';
import { formatPageDate } from '@/model/pages/pageDate';
import {
  dateOf,
  draftOf,
  type PageDateDraft,
  type PageDateMode,
  pickDay,
} from '@/model/pages/pageDateDraft';
import type { Page, PageDate } from '@/model/records';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { wantNotices } from '@/surfaces/notices/wantNotices';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { useTheme } from '@/theme/useTheme';
import { SegmentedButtons } from '@/ui/SegmentedButtons';
import { FormSheet } from '@/ui/sheet/FormSheet';
import { SheetSwitch } from '@/ui/sheet/SheetSwitch';
import { DayField } from '@/ui/time/DayField';
import { MonthPicker } from '@/ui/time/MonthPicker';
import { PageTimes } from './PageTimes';

const TITLE = 'Page date';

const MODES = [
  { value: 'one', label: 'One day' },
  { value: 'several', label: 'Several days' },
  { value: 'none', label: 'No date' },
] as const;

type Params = { id: string; mode?: PageDateMode };

/** Sets the day or days of a page, and where they are shown. */
export function PageDateSheet() {
  const { id, mode } = useLocalSearchParams<Params>();
  const page = useNotes(({ data }) => own(data.pages, id));
  if (!page) return <FormSheet title={TITLE} />;
  return (
    <PageSheet about={{ pageId: id }}>
      <ChooseDate page={page} mode={mode} />
    </PageSheet>
  );
}

function ChooseDate({ page, mode }: { page: Page; mode?: PageDateMode }) {
  const router = useRouter();
  const [draft, setDraft] = useState(() => draftOf(page.date, mode));
  const change = (fields: Partial<PageDateDraft>) => setDraft({ ...draft, ...fields });
  const give = (date?: PageDate) => {
    useNotes.getState().setPageDate(page.id, date);
    router.back();
  };
  const remove = () => {
    const { date } = page;
    give();
    offerUndo('Date removed', () => {
      const { data, setPageDate } = useNotes.getState();
      if (!own(data.pages, page.id)?.date) setPageDate(page.id, date);
    });
  };

  return (
    <FormSheet
      title={TITLE}
      action={{ label: 'Save', onPress: () => give(dateOf(draft)) }}
      remove={page.date && { label: 'Remove', onPress: remove }}
    >
      <SegmentedButtons
        label={TITLE}
        choices={MODES}
        value={draft.mode}
        onChange={(next) => change({ mode: next })}
      />
      {draft.mode !== 'none' && (
        <>
          <Days draft={draft} onChange={setDraft} />
          <PageTimes draft={draft} onChange={change} />
          <View>
            <SheetSwitch
              label="Show in Calendar and Today"
              detail="Pinned to the top of Today on the day"
              on={draft.showOnToday}
              onChange={(showOnToday) => change({ showOnToday })}
            />
            <SheetSwitch
              label="Count Down on Today"
              detail="“12 days to go” on Today until the day"
              on={draft.countdown ?? false}
              onChange={(countdown) => change({ countdown })}
            />
            <SheetSwitch
              last
              label="Remind me the day before"
              on={draft.remind}
              onChange={(remind) => {
                change({ remind });
                if (remind) wantNotices(true).catch(() => {});
              }}
            />
          </View>
        </>
      )}
    </FormSheet>
  );
}

type DaysProps = { draft: PageDateDraft; onChange: (draft: PageDateDraft) => void };

function Days({ draft, onChange }: DaysProps) {
  const { colors } = useTheme();
  const { mode, start, end } = draft;
  const pick = (day: string) => onChange(pickDay(draft, day));
  return mode === 'one' ? (
    <DayField value={start} surface={colors.sheet} onChange={pick} />
  ) : (
    <MonthPicker start={start} end={end} onPick={pick} hint={hintFor(draft)} />
  );
}

function hintFor({ start, end, showOnToday, liveActivity, remind }: PageDateDraft): string {
  if (!start) return 'Pick the days';
  if (!end) return 'Now pick the last day.';
  return formatPageDate({ start, end, showOnToday, liveActivity, remind });
}
