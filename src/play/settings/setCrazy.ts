import { withCrazyStyle, withoutCrazyStyle } from '@/model/settings/crazyStyle';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { ask } from '@/ui/dialog/dialog';
import { setOff } from '../effects/effects';

/** Turns Crazy Style on, with the settings it needs, or off. Turning it off ends the streak, so that asks first. */
export async function setCrazy(on: boolean): Promise<void> {
  const { settings, updateSettings } = useNotes.getState();
  const { crazyStreak } = settings;
  if (on) {
    updateSettings(withCrazyStyle(settings));
    setOff('fireworks');
  } else {
    if (crazyStreak.count > 1 && !(await mayEnd(crazyStreak.count))) return;
    updateSettings({
      ...withoutCrazyStyle(settings),
      crazyStreak: { ...crazyStreak, last: null, count: 0, earlier: null },
    });
  }
  const message = on ? 'CRAZY STYLE: ON 🎆🔥🎉' : 'Back to normal. Phew.';
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2200 });
}

async function mayEnd(days: number): Promise<boolean> {
  const answer = await ask(
    `Your ${days}-day streak will be lost 😢`,
    'Crazy Style’s streak starts again from zero if you turn it off.',
    [
      { label: 'Keep the Chaos', kind: 'cancel' },
      { label: 'Turn Off', kind: 'destructive' },
    ],
  );
  return answer === 'Turn Off';
}
