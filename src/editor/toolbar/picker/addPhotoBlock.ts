import { caretPlace, insertInPlace } from '@/editor/edits/insertInPlace';
import { rememberNote } from '@/editor/edits/lostPhoto';
import { newId } from '@/model/newId';
import { hasCamera } from '@/platform/photos';
import { ask } from '@/ui/dialog/dialog';
import { impactAsync } from '@/ui/haptics';
import { pickPhoto } from '@/ui/photo/pickPhoto';

/** Lets the user choose or take a photo, and puts it where the caret is now. */
export async function addPhotoBlock(): Promise<void> {
  const place = caretPlace();
  if (!place) return;
  const source = hasCamera ? await askForSource() : 'Choose Photo';
  if (source === 'Cancel') return;
  const photo = await rememberNote(place.block.id, pickPhoto(source === 'Take Photo'));
  if (!photo) return;
  void impactAsync('light');
  insertInPlace(place, { id: newId(), type: 'photo', ...photo });
}

const askForSource = () =>
  ask('Add a photo', '', [
    { label: 'Choose Photo' },
    { label: 'Take Photo' },
    { label: 'Cancel', kind: 'cancel' },
  ]);
