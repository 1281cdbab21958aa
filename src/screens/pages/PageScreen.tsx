import { Redirect, Stack, useFocusEffect, useLocalSearchParams, useNavigation } from 'expo-router';
import { useCallback } from 'react';
import { finishEdit } from '@/editor/edits/editSession';
import { own } from '@/model/own';
import { pageIsEmpty } from '@/model/pages/pageIsEmpty';
import { useNotes } from '@/state/useNotes';
import { useAutoUnlock } from '@/surfaces/pageLock/useAutoUnlock';
import { usePageOpen } from '@/surfaces/pageLock/usePageUnlocks';
import { useOnUnmountOrClose } from '@/ui/timing/useOnUnmountOrClose';
import { LockedPage } from './LockedPage';
import { PageButtons } from './PageButtons';
import { PageView } from './PageView';

/** A page by its address, behind its lock if it has one. */
export function PageScreen() {
  const { id = '', block } = useLocalSearchParams<{ id: string; block?: string }>();
  const exists = useNotes(({ data }) => own(data.pages, id) !== undefined);
  if (!exists) return <GonePage />;
  // With its key, going on to another page from here unmounts this one.
  return <OnePage key={id} id={id} focusBlockId={block || undefined} />;
}

/**
 * Shown when the page was deleted. Several tabs may have had it open, and each goes back to its
 * screen before it.
 */
function GonePage() {
  const navigation = useNavigation();
  const isFirst = navigation.getState()?.index === 0;
  useFocusEffect(
    useCallback(() => {
      if (!isFirst) navigation.goBack();
    }, [isFirst, navigation]),
  );
  return isFirst && <Redirect href="/pages" />;
}

/** No title in the header: the page shows its own. */
const NO_TITLE = () => null;

function OnePage({ id, focusBlockId }: { id: string; focusBlockId?: string }) {
  const isOpen = usePageOpen(id);
  useAutoUnlock(id, isOpen);
  useOnUnmountOrClose(() => removeIfEmpty(id));
  return (
    <>
      <Stack.Screen
        options={{
          title: '',
          headerTitle: NO_TITLE,
          headerRight: isOpen ? () => <PageButtons pageId={id} /> : undefined,
        }}
      />
      {isOpen ? <PageView pageId={id} focusBlockId={focusBlockId} /> : <LockedPage pageId={id} />}
    </>
  );
}

/** Deletes a page that was opened and never used. */
function removeIfEmpty(pageId: string): void {
  const { data, deletePage } = useNotes.getState();
  const page = own(data.pages, pageId);
  if (!page || !pageIsEmpty(data, page)) return;
  // If its last note was emptied just now, this offers to bring it back.
  finishEdit();
  deletePage(pageId);
}
