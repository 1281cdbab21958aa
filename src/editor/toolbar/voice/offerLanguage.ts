import { speech } from '@/platform/speech';
import { useUI } from '@/state/useUI';
import { ask, tell } from '@/ui/dialog/dialog';

/** Offers to download speech recognition for a language that the phone supports but lacks. */
export async function offerLanguage(language: string): Promise<void> {
  const answer = await ask(
    'Get speech for your language?',
    'This phone hasn’t got it yet. Once it’s here, what you say is understood on the phone itself and goes nowhere else.',
    [{ label: 'Not Now', kind: 'cancel' }, { label: 'Download' }],
  );
  if (answer !== 'Download') return;
  try {
    const isHere = await speech.getLanguage(language);
    const message = isHere ? 'Ready. Tap to speak.' : 'It’s on its way. Try again in a while.';
    useUI.getState().showToast({ kind: 'info', message, durationMs: 4000 });
  } catch {
    await tell(
      'Couldn’t get it from here',
      'Look for speech recognition in your phone’s Settings, and add your language there.',
    );
  }
}
