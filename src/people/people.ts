// Connects sharing with the application's stores and platform services. The other files get them as a `ShareDevice`.
import { onAppState } from '@/platform/appState';
import { BUILD } from '@/platform/build';
import { askForIdentity } from '@/platform/googleAccount';
import { AUTH_REDIRECT } from '@/platform/links';
import type { Permit } from '@/platform/permit';
import { photoBase64, photoExists, writePhotoBase64 } from '@/platform/photos';
import { shareFile } from '@/platform/shareFile';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { syncNow } from '@/storage/cloudSync';
import { createSignIn } from './account/createSignIn';
import { createPeople } from './createPeople';
import { connection } from './server/shareClient';
import type { ShareDevice } from './shareDevice';
import { createPhotoRelay } from './sync/createPhotoRelay';
import { useShare } from './useShare';

const device: ShareDevice = {
  notes: useNotes,
  share: useShare,
  ...connection,
  editing: () => useUI.getState().editing?.blockId ?? null,
  focusedKey: () => useUI.getState().focusedKey,
  offersUndo: () => useUI.getState().toast?.kind === 'delete',
  onEditingEnd: (listener) =>
    useUI.subscribe((ui, before) => {
      // The title of a page has the focus without `editing`.
      const isLeft = before.focusedKey && !ui.focusedKey && !ui.editing;
      if (isLeft || (before.editing && !ui.editing)) listener();
    }),
  onAppState,
  syncDevices: () => void syncNow(),
  showToast: (toast) => useUI.getState().showToast(toast),
};

const people = createPeople(device);

const signIn = createSignIn(device, people, {
  redirect: AUTH_REDIRECT,
  askGoogle: async () =>
    BUILD.googleSignInId && askForIdentity ? askForIdentity(BUILD.googleSignInId) : null,
});

const photos = createPhotoRelay(device, {
  files: { photoExists, photoBase64, writePhotoBase64 },
  arrived: useUI.getState().tellOfPhotos,
  handOver: (name, content, title, permit) =>
    shareFile(
      { name, mimeType: 'image/jpeg', title, toSend: true },
      (write) => write(Uint8Array.from(atob(content), (character) => character.charCodeAt(0))),
      permit,
    ),
});

/** Needs a permit, because the first invite uploads the note or page. */
const shareWith: (
  ...invite: [...Parameters<typeof people.shareWith>, permit: Permit]
) => Promise<void> = people.shareWith;

export const onThisDevice = { ...people, ...signIn, ...photos, shareWith };
