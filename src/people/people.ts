// The one place that joins sharing with the device it runs on.
import { onAppState } from '@/platform/appState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { createPeople } from './createPeople';
import { connection } from './shareClient';
import { useShare } from './useShare';

const people = createPeople({
  notes: useNotes,
  share: useShare,
  ...connection,
  editing: () => useUI.getState().editing?.blockId ?? null,
  focusedKey: () => useUI.getState().focusedKey,
  onEditingEnd: (listener) =>
    useUI.subscribe((ui, before) => {
      if (before.editing && !ui.editing) listener();
    }),
  onAppState,
  showToast: (toast) => useUI.getState().showToast(toast),
});

export const {
  setShareName,
  signOut,
  loadInvites,
  declineInvite,
  listMembers,
  refreshMembers,
  setMemberRole,
  removeMember,
  refreshAll,
  pullAccepted,
  startShareSync,
} = people;
