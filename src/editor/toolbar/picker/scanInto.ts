import { caretPlace, insertInPlace } from '@/editor/edits/insertInPlace';
import { docLines } from '@/import/importDoc';
import { makeTextSegment } from '@/model/notes/makeBlock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { scanPaper } from '@/surfaces/arrivals/scanPaper';
import { tell } from '@/ui/dialog/dialog';
import { impactAsync } from '@/ui/haptics';

/** Lets the user photograph paper, and puts its words where the caret is now. */
export async function scanInto(): Promise<void> {
  const place = caretPlace();
  if (!place) return;
  const doc = await scanPaper().catch(() => null);
  if (!doc) return;
  const text = docLines(doc).join('\n');
  if (!text) return tell('Nothing to read', 'Try again with the page flat and well lit.');
  void impactAsync('light');
  const words = makeTextSegment(text);
  insertInPlace(place, words);
  // Smart Format reads the words when the note is left, which may have happened meanwhile.
  const { editing, markEdited } = useUI.getState();
  if (editing?.blockId === place.block.id) markEdited(words.id);
  else useNotes.getState().finishEditing(place.block.id, [words.id]);
}
