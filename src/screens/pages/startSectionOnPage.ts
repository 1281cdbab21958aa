import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect } from 'react';
import { beginEdit } from '@/editor/edits/editSession';
import { firstContentKey } from '@/model/notes/focusKeys';
import type { Millis } from '@/model/records';
import { openAmongPages } from '@/ui/openAmongPages';
import { putNoteOnPage } from './addNoteOnPage';

/** How long the page takes to slide in. An earlier keyboard would come up beside it. */
const ARRIVED_MS: Millis = 400;

/** Opens a page to write a new note at its end. On a locked page that waits until it is unlocked. */
export const startSectionOnPage = (pageId: string) => openAmongPages(pageId, { write: 'new' });

/**
 * Does that in the view of an open page: starts the new note that `startSectionOnPage` asked for.
 */
export function useStartedSection(pageId: string): void {
  const { write } = useLocalSearchParams<{ write?: string }>();
  const navigation = useNavigation();

  useEffect(() => {
    if (write !== 'new') return;
    const timer = setTimeout(() => {
      // Only once: the page may be locked and opened again, or reloaded.
      navigation.setParams({ write: undefined } as never);
      const note = putNoteOnPage(pageId);
      if (note) beginEdit(note.id, note.dayKey, firstContentKey(note.segments) ?? undefined);
    }, ARRIVED_MS);
    return () => clearTimeout(timer);
  }, [write, pageId, navigation]);
}
