// If the phone has a language model, it can group the lines that are in no section. Its result is only used if it
// contains each line exactly once.

import type { LineGroup } from '@/platform/reader/types';
import { formatAsSegments } from '@/smart/proposalSegments';
import { type ImportProposal, makeSection } from './proposal';

/** Fewer lines are not worth asking for. */
export const MODEL_MIN_LINES = 4;

const LONGEST_TITLE = 40;
const MOST_WORDS = 5;

function cleanTitle(answered: string): string | null {
  if (/[\r\n]/.test(answered)) return null;
  const title = answered.replace(/\s+/g, ' ').trim().replace(/[.:]$/, '').trimEnd();
  const [first = ''] = title;
  const isUsable =
    title !== '' && title.length <= LONGEST_TITLE && title.split(' ').length <= MOST_WORDS;
  return isUsable ? first.toUpperCase() + title.slice(first.length) : null;
}

/** The groups in the order of their lines, or null when they don't hold each line once. */
export function validGroups(
  groups: readonly LineGroup[],
  lineCount: number,
): readonly LineGroup[] | null {
  if (groups.length < 2 || groups.length > lineCount) return null;
  const seen = new Set<number>();
  const valid: LineGroup[] = [];
  for (const group of groups) {
    const title = cleanTitle(group.title);
    if (title === null || group.lines.length === 0) return null;
    for (const line of group.lines) {
      const isNew = Number.isInteger(line) && line >= 0 && line < lineCount && !seen.has(line);
      if (!isNew) return null;
      seen.add(line);
    }
    valid.push({ title, lines: group.lines.toSorted((a, b) => a - b) });
  }
  if (seen.size !== lineCount) return null;
  return valid.sort((a, b) => (a.lines[0] ?? 0) - (b.lines[0] ?? 0));
}

/** Moves the loose lines into notes. Returns the same proposal if the groups can't be used. */
export function applyModelGroups(
  proposal: ImportProposal,
  groups: readonly LineGroup[],
): ImportProposal {
  const { leftover, sections } = proposal;
  const valid = validGroups(groups, leftover.length);
  if (!valid) return proposal;
  const sorted = valid.map(({ title, lines: places }) => {
    const lines = places.map((place) => leftover[place] ?? '');
    const segments = formatAsSegments(lines.join('\n'), { page: true });
    return makeSection({ title, segments, label: 'Sorted on this device', lines });
  });
  return { ...proposal, sections: [...sections, ...sorted], leftover: [] };
}
