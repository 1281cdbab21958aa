import { useLocalSearchParams, useNavigation } from 'expo-router';
import { useEffect } from 'react';
import { beginEdit } from '@/editor/edits/editSession';
import { firstContentKey } from '@/model/notes/focusKeys';
import type { Millis } from '@/model/records';
import { openAmongPages } from '@/ui/openAmongPages';
import { putNoteOnPage } from './addNoteOnPage';

/** By then the page has moved into its place, and the keyboard doesn't come up beside it. */
const ARRIVED_MS: Millis = 400;

/** Opens a page to write a new note at its end. On a locked page that waits until it is unlocked. */
export const startSectionOnPage = (pageId: string) => openAmongPages(pageId, { write: 'new' });

/** The other half, for the view that shows the notes of an open page. */
export function useStartedSection(pageId: string): void {
  const { write } = useLocalSearchParams<{ write?: string }>();
  const navigation = useNavigation();

  useEffect(() => {
    if (write !== 'new') return;
    const timer = setTimeout(() => {
      // Once is enough: the page may be locked and opened again, or loaded anew.
      navigation.setParams({ write: undefined } as never);
      const note = putNoteOnPage(pageId);
      if (note) beginEdit(note.id, note.dayKey, firstContentKey(note.segments) ?? undefined);
    }, ARRIVED_MS);
    return () => clearTimeout(timer);
  }, [write, pageId, navigation]);
}
