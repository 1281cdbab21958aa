import { isFurniture } from '@/import/text/furniture';
import { makeTextSegment } from '@/model/notes/makeBlock';
import { isEmptyPart, type ProposalPart } from './parts';
import { makeSection, type ProposalSection } from './proposal';

type Cleared = {
  readonly parts: readonly ProposalPart[];
  /** The removed lines, as a section that is switched off. */
  readonly footer: readonly ProposalSection[];
};

export function takeFurniture(
  parts: readonly ProposalPart[],
  margins: readonly string[] = [],
): Cleared {
  const taken = [...margins];
  const take = (text: string) => {
    const isTaken = isFurniture(text);
    if (isTaken) taken.push(text);
    return isTaken;
  };
  const cleared = parts.map(({ heading, level, lines, tables }) => ({
    ...(heading && !take(heading) && { heading, level }),
    lines: lines.filter(({ text, kind }) => kind !== 'para' || !take(text)),
    tables,
  }));
  if (taken.length === 0) return { parts, footer: [] };
  const footer = makeSection({
    title: 'Page footer text',
    segments: [makeTextSegment(taken.join('\n'))],
    label: 'Text',
    lines: taken,
    include: false,
  });
  // Otherwise a page number above the title would count as the first part.
  return { parts: cleared.filter((part) => !isEmptyPart(part)), footer: [footer] };
}
