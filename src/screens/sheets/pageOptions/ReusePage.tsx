import { tickedCount } from '@/model/pages/pages';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { canReadPageNow, carryUnlock } from '@/surfaces/pageLock/usePageUnlocks';
import { notificationAsync, selectionAsync } from '@/ui/haptics';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { openAmongPages } from '../../pages/openAmongPages';
import { OptionIcon } from './OptionIcon';
import type { PageOptionsProps } from './pageOptionsProps';

/** Uses what stands on the page once more. */
export function ReusePage({ page: { id }, canChange }: PageOptionsProps) {
  const closeSheets = useCloseSheets();
  const ticked = useNotes(({ data }) => tickedCount(data, id));
  const canReset = canChange && ticked > 0;

  const duplicate = () => {
    const copy = duplicatePage(id);
    if (copy === null) return;
    void notificationAsync('success');
    closeSheets(() => openAmongPages(copy));
  };

  return (
    <Section title="Reuse it">
      <Row
        label="Duplicate"
        detail="Checklists come back unticked"
        leading={<OptionIcon icon="duplicate" />}
        onPress={duplicate}
      />
      <Row
        label="Reset checklists"
        detail={ticked > 0 ? `Untick all ${countItems(ticked)}` : 'Nothing is ticked'}
        leading={<OptionIcon icon="repeat" dimmed={!canReset} />}
        onPress={canReset ? () => resetChecklists(id) : undefined}
      />
    </Section>
  );
}

const countItems = (count: number) => (count === 1 ? '1 item' : `${count} items`);

/** The copy of a page that is open stays open to its user. */
function duplicatePage(pageId: string): string | null {
  if (!canReadPageNow({ pageId })) return null;
  const copy = useNotes.getState().duplicatePage(pageId);
  if (copy !== null) carryUnlock(pageId, copy);
  return copy;
}

function resetChecklists(pageId: string): void {
  const { resetChecklists: untick, retick } = useNotes.getState();
  const unticked = untick(pageId);
  void selectionAsync();
  offerUndo(`Unticked ${countItems(unticked.length)}`, () => retick(unticked), { kind: 'delete' });
}
