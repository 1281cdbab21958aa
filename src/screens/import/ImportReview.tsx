import { router, useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { propose } from '@/import/entry/review';
import { type ImportUnderReview, NOTHING_UNDER_REVIEW, useImport } from '@/import/entry/useImport';
import { markShareHandled } from '@/surfaces/arrivals/toToday';
import { useOfferAgain } from '@/surfaces/arrivals/useOfferAgain';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { KindLine } from './KindLine';
import { NoteRows } from './NoteRows';
import { SourceCard } from './SourceCard';
import { TitleCard } from './TitleCard';
import { useCreatePage } from './useCreatePage';

/** Shows what was read, to check and correct it before the page is created. */
export function ImportReview() {
  const review = useOwnReview();
  const { doc, proposal } = review;
  useOfferAgain(() => {
    useImport.setState(review);
    router.push('/import-review');
  });
  const { isCreating, create } = useCreatePage(review);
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
      <NoteRows proposal={proposal} hasPictures={doc.hasPictures === true} />
    </CancelSheet>
  );
}

/** A file that arrives meanwhile has its review above this one, which then goes on where the user left it. */
function useOwnReview(): ImportUnderReview {
  const inFront = useImport();
  const [covered, setCovered] = useState<ImportUnderReview | null>(null);
  const goOn = useEffectEvent(() => {
    if (covered) useImport.setState(covered);
    setCovered(null);
  });
  const isInFront = useIsFocused();
  useEffect(() => {
    if (!isInFront) return;
    goOn();
    return () => setCovered(useImport.getState());
  }, [isInFront]);
  return covered ?? inFront;
}

/** So that the shared file isn't offered again. */
function markSharedHandled(): void {
  const { shareId } = useImport.getState();
  if (shareId) markShareHandled(shareId);
  useImport.setState({ shareId: NOTHING_UNDER_REVIEW.shareId });
}
