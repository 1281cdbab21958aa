import { useEffect } from 'react';
import { propose } from '@/import/entry/review';
import { NOTHING_UNDER_REVIEW, useImport } from '@/import/entry/useImport';
import { markShareHandled } from '@/surfaces/arrivals/toToday';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { KindLine } from './KindLine';
import { NoteRows } from './NoteRows';
import { SourceCard } from './SourceCard';
import { TitleCard } from './TitleCard';
import { useCreatePage } from './useCreatePage';

/** Shows what was read, to check and correct it before the page is created. */
export function ImportReview() {
  const { doc, proposal } = useImport();
  const { isCreating, create } = useCreatePage();
  useEffect(() => {
    if (doc && !proposal) propose(doc);
  }, [doc, proposal]);
  if (!doc || !proposal) return <CancelSheet title="Check the page" />;
  return (
    <CancelSheet
      title="Check the page"
      action={{ label: 'Create', disabled: isCreating, onPress: create }}
      onCancel={markSharedHandled}
    >
      <SourceCard source={doc.source} />
      <KindLine doc={doc} proposal={proposal} />
      <TitleCard proposal={proposal} />
      <NoteRows proposal={proposal} />
    </CancelSheet>
  );
}

/** So that the shared file isn't offered again. */
function markSharedHandled(): void {
  const { shareId } = useImport.getState();
  if (shareId) markShareHandled(shareId);
  useImport.setState({ shareId: NOTHING_UNDER_REVIEW.shareId });
}
