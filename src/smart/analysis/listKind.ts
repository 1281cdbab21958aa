import type { ListKind } from '@/model/records';
import { anywhere, atStart } from '@/model/text/wordPattern';
import { SHORT_DAY } from '@/model/time/timeLabels';
import { BULLET_LABELS, CHECKLIST_LABELS, NUMBERED_LABELS } from '@/smart/vocabulary/listLabels';
import { TASK_VERBS } from '@/smart/vocabulary/tasks';
import { END_PUNCT_RE, SENTENCE_WORD_RE, words } from './textShape';

/** An item that is something to do: 'call the vet'. */
export const IMPERATIVE_RE = atStart(TASK_VERBS);

const NUMBERED_LABEL_RE = anywhere(NUMBERED_LABELS);
const BULLETS_LABEL_RE = anywhere(BULLET_LABELS);
const CHECKLIST_LABEL_RE = anywhere(CHECKLIST_LABELS);
/** 'For the party', 'Before we go', 'Sat', 'Day 2'; but 'Sat nav' is a thing. */
const OCCASION_LABEL_RE = new RegExp(`^(?:(?:for|before)\\b|(?:${SHORT_DAY}|day \\d+)$)`, 'i');

/** Labels of the two sides of a comparison. */
export const PROS_CONS_LABEL_RE = /^(?:pros?|cons?|for|against|[+−-])$/i;

/** kindForLabel('Top 5 gift ideas') // 'numbered' */
export function kindForLabel(label: string): ListKind | null {
  if (NUMBERED_LABEL_RE.test(label)) return 'numbered';
  if (BULLETS_LABEL_RE.test(label)) return 'bullets';
  return CHECKLIST_LABEL_RE.test(label) || OCCASION_LABEL_RE.test(label.trim())
    ? 'checklist'
    : null;
}

/** The kind that the label names. Otherwise a checklist if the label or most items are tasks: 'Clean: oven, fridge'. */
export function kindFor(label: string, items: readonly string[]): ListKind {
  const named = kindForLabel(label);
  if (named) return named;
  return IMPERATIVE_RE.test(label) || mostAreTasks(items) ? 'checklist' : 'bullets';
}

/** Whether at least two items, and more than half of them, are tasks. */
export function mostAreTasks(items: readonly string[]): boolean {
  const tasks = items.filter((item) => IMPERATIVE_RE.test(item.trim())).length;
  return tasks >= 2 && tasks * 2 > items.length;
}

/** An item that reads like a sentence rather than a thing or a task. */
export const isSentence = (item: string) =>
  SENTENCE_WORD_RE.test(item) && !IMPERATIVE_RE.test(item);

const OWNER_RE = /^(?:my|our)\s/i;

/** A short line that can be the heading of rows: 'Our trip budget', 'Saturday:'. */
export function introLine(line: string): boolean {
  const title = line.replace(/:$/, '').replace(OWNER_RE, '');
  return words(line) <= 6 && !END_PUNCT_RE.test(line) && !SENTENCE_WORD_RE.test(title);
}
