import { useRouter } from 'expo-router';
import { tickedCount } from '@/model/pages/pages';
import { howMany } from '@/model/text/howMany';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { selectionAsync } from '@/ui/haptics';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useShowCopy } from '../useShowCopy';
import { OptionIcon } from './OptionIcon';
import type { PageOptionsProps } from './pageOptionsProps';

/** The ways to use a page again: as a copy, as a template, or with its checklists reset. */
export function ReusePage({ page: { id }, canChange }: PageOptionsProps) {
  const router = useRouter();
  const showCopy = useShowCopy(id);
  const ticked = useNotes(({ data }) => tickedCount(data, id));
  const canReset = canChange && ticked > 0;

  return (
    <Section title="Reuse it">
      <Row
        label="Duplicate"
        detail="Checklists come back unticked"
        leading={<OptionIcon icon="duplicate" />}
        onPress={() => showCopy(() => useNotes.getState().duplicatePage(id))}
      />
      <Row
        label="Reset checklists"
        detail={ticked > 0 ? `Untick all ${howMany(ticked, 'item')}` : 'Nothing is ticked'}
        leading={<OptionIcon icon="repeat" dimmed={!canReset} />}
        onPress={canReset ? () => resetChecklists(id) : undefined}
      />
      <Row
        label="Save as Template"
        detail="Keep the words, or just the layout"
        leading={<OptionIcon icon="star-outline" />}
        onPress={() => router.push({ pathname: '/save-template', params: { id } })}
      />
      {canChange && (
        <Row
          label="Use a Template"
          detail="Adds one of yours to the end of this page"
          leading={<OptionIcon icon="star" />}
          onPress={() => router.push({ pathname: '/templates', params: { id } })}
        />
      )}
    </Section>
  );
}

function resetChecklists(pageId: string): void {
  const { resetChecklists: untick, retick } = useNotes.getState();
  const unticked = untick(pageId);
  void selectionAsync();
  offerUndo(`Unticked ${howMany(unticked.length, 'item')}`, () => retick(unticked), {
    kind: 'delete',
  });
}
