import type { CleanSettings } from '@/model/exchange/settingsKinds';
import { applicablePreferences } from '@/model/exchange/settingsMerge';
import { findOwnerProof } from '@/platform/authentication';
import { useNotes } from '@/state/useNotes';
import { ask, tell } from '@/ui/dialog/dialog';

/** Asks whether to restore the backup's preferences too, if any differ from those in use. */
export async function offerPreferences(offered: CleanSettings): Promise<void> {
  if (Object.keys(offered).length === 0) return;
  const answer = await ask(
    'Bring back your settings too?',
    'Your theme, fonts, Crazy Style and other choices from the backup. Your notes aren’t affected either way.',
    [{ label: 'Keep Mine', kind: 'cancel' }, { label: 'Bring Back' }],
  );
  if (answer !== 'Bring Back') return;
  const { settings, updateSettings } = useNotes.getState();
  const { preferences, turnOnLock } = applicablePreferences(settings, offered);
  updateSettings(preferences);
  if (turnOnLock) {
    const proof = await findOwnerProof();
    const asks = proof
      ? `: it asks for your ${proof === 'face' ? 'face unlock' : proof} first`
      : '';
    await tell(
      'Lock Vellumary was on in the backup',
      `Turn it on in Settings if you want it${asks}.`,
    );
  }
}
