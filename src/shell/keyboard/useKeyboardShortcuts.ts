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

/** Today is in front by then. */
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

/** Lets a keyboard reach the places of the application, and begin something new from anywhere. */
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

/** The hands are on the keyboard already, so it goes to the title. */
function writePage(): void {
  const id = newPage();
  useUI.getState().requestFocus(focusKeys.pageTitle(id));
}

function onToday(path: string, act: () => void): void {
  showTab('/');
  // Whoever is there already types on at once: the next letter would come before any timer.
  if (path === '/') act();
  else after(TODAY_SHOWS_MS, act);
}
