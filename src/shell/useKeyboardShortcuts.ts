import { router, usePathname } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { doneEditing, startBlockOnToday } from '@/editor/edits/editSession';
import { focusKeys } from '@/model/notes/focusKeys';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { keys } from '@/platform/keys';
import type { Shortcut } from '@/platform/keys/types';
import { newPage } from '@/screens/pages/newPage';
import { useUI } from '@/state/useUI';

/** Today is in front by then. */
const TODAY_SHOWS_MS: Millis = 250;

type Command = Shortcut & { run(path: string): void };

const SHORTCUTS: readonly Command[] = [
  { id: 'new-note', title: 'New Note', input: 'n', modifiers: ['cmd'], run: newNote },
  { id: 'new-page', title: 'New Page', input: 'n', modifiers: ['cmd', 'shift'], run: writePage },
  open('search', 'Search', 'f', '/search'),
  open('settings', 'Settings', ',', '/settings'),
  goTo('go-today', 'Today', '1', '/'),
  goTo('go-pages', 'Pages', '2', '/pages'),
  goTo('go-calendar', 'Calendar', '3', '/calendar'),
  goTo('go-saved', 'Saved', '4', '/saved'),
];

/** Lets a keyboard reach the places of the application, and begin something new from anywhere. */
export function useKeyboardShortcuts(): void {
  const path = usePathname();
  const pressed = useEffectEvent((id: string) => {
    const command = SHORTCUTS.find((shortcut) => shortcut.id === id);
    if (!command || useUI.getState().appLocked) return;
    if (useUI.getState().editing) doneEditing();
    command.run(path);
  });

  useEffect(() => {
    if (!keys.available) return;
    keys.register(SHORTCUTS);
    const subscription = keys.onKey(pressed);
    return () => subscription.remove();
  }, []);
}

function goTo(id: string, title: string, input: string, path: Place): Command {
  return { id, title, input, modifiers: ['cmd'], run: () => router.navigate(path) };
}

function open(id: string, title: string, input: string, screen: '/search' | '/settings'): Command {
  const run = (path: string) => path !== screen && router.push(screen);
  return { id, title, input, modifiers: ['cmd'], run };
}

type Place = '/' | '/pages' | '/calendar' | '/saved';

/** The hands are on the keyboard already, so it goes to the title. */
function writePage(): void {
  const id = newPage();
  useUI.getState().requestFocus(focusKeys.pageTitle(id));
}

function newNote(path: string): void {
  const start = () => startBlockOnToday('text');
  router.navigate('/');
  // Whoever is there already types on at once: the next letter would come before any timer.
  if (path === '/') start();
  else after(TODAY_SHOWS_MS, start);
}
