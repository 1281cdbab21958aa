import { router, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { doneEditing, startBlockOnToday } from '@/editor/edits/editSession';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { keys } from '@/platform/keys';
import { newPage } from '@/screens/pages/newPage';
import { SHORTCUTS, type ShortcutId } from '@/screens/settings/help/shortcuts';
import { useUI } from '@/state/useUI';
import { pullByKey } from '@/ui/pull/pullByKey';
import { showTab } from '@/ui/showTab';
import { isIntroducing } from '../isIntroducing';

/** How long to wait until Today is in front. */
const TODAY_SHOWS_MS: Millis = 250;

const COMMANDS: Readonly<Record<ShortcutId, (path: string) => void>> = {
  'new-note': (path) => onToday(path, () => startBlockOnToday('text')),
  'new-page': writePage,
  search: open('/search'),
  settings: open('/settings'),
  'go-today': () => showTab('/'),
  'pull-today': (path) => onToday(path, pullByKey),
  'go-pages': () => showTab('/pages'),
  'go-calendar': () => showTab('/calendar'),
  'go-saved': () => showTab('/saved'),
};

/** Registers the application's keyboard shortcuts, and runs their commands. */
export function useKeyboardShortcuts(): void {
  const path = usePathname();
  const pressed = useEffectEvent((id: string) => {
    const shortcut = SHORTCUTS.find((each) => each.id === id);
    if (!shortcut || isIntroducing()) return;
    if (useUI.getState().editing) doneEditing();
    COMMANDS[shortcut.id](path);
  });

  useEffect(() => {
    if (!keys.available) return;
    keys.register(SHORTCUTS);
    const subscription = keys.onKey(pressed);
    return () => subscription.remove();
  }, []);
}

function open(screen: '/search' | '/settings') {
  return (path: string) => path !== screen && router.push(screen);
}

/** Creates a page and focuses its title, because the user's hands are on the keyboard. */
function writePage(): void {
  const id = newPage();
  useUI.getState().requestFocus(focusKeys.pageTitle(id));
}

function onToday(path: string, act: () => void): void {
  showTab('/');
  // If Today is already in front, act at once: the next letter would come before any timer.
  if (path === '/') act();
  else after(TODAY_SHOWS_MS, act);
}
