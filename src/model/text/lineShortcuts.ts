import type { ListKind } from '@/model/records';

const SHORTCUTS: readonly (readonly [RegExp, ListKind])[] = [
  [/^\[[\sxX]?\]\s$/, 'checklist'],
  [/^[-*•]\s$/, 'bullets'],
  [/^1[.)]\s$/, 'numbered'],
];

/**
 * The list that a line's first characters ask for. Nothing may follow them, so that only typing
 * makes a list, never a text that is there already.
 *
 *     lineShortcut('1. ') // 'numbered'
 */
export function lineShortcut(line: string): ListKind | null {
  return SHORTCUTS.find(([pattern]) => pattern.test(line))?.[1] ?? null;
}
