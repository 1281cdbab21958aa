import { beginWithPicker } from '@/editor/column/beginWithPicker';
import { makeBlock, makeTextSegment } from '@/model/notes/makeBlock';
import type { Block } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';

/** Puts a new note at a place of the page, and asks what it shall hold. */
export function addNoteOnPage(pageId: string, place: number): void {
  const note = putNoteOnPage(pageId, place);
  if (note) beginWithPicker(note);
}

/** Puts a note on the page, at its end when no place is given; null on a page that is only to be read. */
export function putNoteOnPage(pageId: string, place?: number, text = ''): Block | null {
  const note = {
    ...makeBlock('text', todayKey()),
    title: '',
    titlePlaceholder: 'Heading',
    segments: [makeTextSegment(text)],
  };
  return useNotes.getState().addPageBlock(pageId, note, place) ? note : null;
}
