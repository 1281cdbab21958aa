import { keepPhoto } from '@/platform/photos';
import type { BroughtPhoto, OnBroughtPhoto } from './types';

/** Checks the file name, too, as not every browser knows the type of phones' HEIC photos. */
const isPicture = ({ type, name }: File) => type.startsWith('image/') || /\.hei[cf]$/i.test(name);

const picturesIn = (data: DataTransfer | null) => [...(data?.files ?? [])].filter(isPicture);

const noteAt = ({ target }: Event) =>
  target instanceof Element ? target.closest<HTMLElement>('[data-note]')?.dataset.note : undefined;

function brought(picture: File, noteId?: string): BroughtPhoto {
  const keep = async () => {
    const uri = URL.createObjectURL(picture);
    try {
      return await keepPhoto(uri);
    } finally {
      URL.revokeObjectURL(uri);
    }
  };
  return { noteId, keep };
}

export const onBroughtPhoto: OnBroughtPhoto = (listener, onOtherFiles) => {
  const pasted = (event: ClipboardEvent) => {
    const pictures = picturesIn(event.clipboardData);
    // Copied text often comes with a picture of itself: paste the text.
    if (pictures.length === 0 || event.clipboardData?.getData('text/plain')) return;
    event.preventDefault();
    event.stopPropagation();
    for (const picture of pictures) listener(brought(picture));
  };
  // By default the browser would open the dropped file in place of the application.
  const dragged = (event: DragEvent) => {
    if (!event.dataTransfer?.types.includes('Files')) return;
    event.preventDefault();
    event.dataTransfer.dropEffect = noteAt(event) ? 'copy' : 'none';
  };
  const dropped = (event: DragEvent) => {
    if (!event.dataTransfer?.types.includes('Files')) return;
    event.preventDefault();
    const noteId = noteAt(event);
    if (!noteId) return;
    const pictures = picturesIn(event.dataTransfer);
    for (const picture of pictures) listener(brought(picture, noteId));
    if (pictures.length < event.dataTransfer.files.length) onOtherFiles();
  };
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  document.addEventListener('paste', pasted, options);
  document.addEventListener('dragover', dragged, options);
  document.addEventListener('drop', dropped, options);
  return () => listening.abort();
};
