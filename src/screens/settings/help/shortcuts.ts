import type { Shortcut } from '@/platform/keys/types';

/** Keyboard shortcuts that work on every screen. */
export const SHORTCUTS = [
  { id: 'new-note', title: 'New Note', input: 'n', modifiers: ['cmd'] },
  { id: 'new-page', title: 'New Page', input: 'n', modifiers: ['cmd', 'shift'] },
  { id: 'search', title: 'Search', input: 'f', modifiers: ['cmd'] },
  { id: 'settings', title: 'Settings', input: ',', modifiers: ['cmd'] },
  { id: 'go-today', title: 'Today', input: '1', modifiers: ['cmd'] },
  { id: 'pull-today', title: 'Pull Today Down', input: '1', modifiers: ['cmd', 'shift'] },
  { id: 'go-pages', title: 'Pages', input: '2', modifiers: ['cmd'] },
  { id: 'go-calendar', title: 'Calendar', input: '3', modifiers: ['cmd'] },
  { id: 'go-saved', title: 'Saved', input: '4', modifiers: ['cmd'] },
] as const satisfies readonly Shortcut[];

export type ShortcutId = (typeof SHORTCUTS)[number]['id'];
