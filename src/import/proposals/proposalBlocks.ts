import { makeLinkSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { NoteTemplate } from '@/model/records';
import type { ImportProposal } from './proposal';

/** The notes of the page that a proposal stands for, the last telling where they come from. */
export function proposalBlocks(proposal: ImportProposal): readonly NoteTemplate[] {
  const { sections, leftover, source } = proposal;
  const notes: NoteTemplate[] = sections
    .filter(({ include }) => include)
    .map(({ title, segments }) => ({ title, segments }));
  if (leftover.length > 0) {
    notes.push({ title: 'From the file', segments: [makeTextSegment(leftover.join('\n'))] });
  }
  const { url, name } = source;
  if (!url) return [...notes, { title: '', segments: [makeTextSegment(`Imported from ${name}`)] }];
  const isLinked = notes.some(({ segments }) =>
    segments.some((segment) => segment.type === 'link' && segment.url === url),
  );
  return isLinked ? notes : [...notes, { title: 'Source', segments: [makeLinkSegment(url)] }];
}
