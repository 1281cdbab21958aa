import { newId } from '@/model/newId';
import { makeListSegment } from '@/model/notes/makeBlock';
import type { TimeLabelSplit } from '@/model/time/timeLabels';
import type { ProposalPart } from '../parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from '../proposal';
import { countTimes, type TimedLine, timelineSegment } from '../tables';

type Built = {
  readonly sections: readonly ProposalSection[];
  /** The parts, or remains of them, that this kind of page doesn't use. */
  readonly rest: readonly ProposalPart[];
};

/** Builds the typical notes for one kind of page. */
export type KindBuilder = {
  readonly build: (parts: readonly ProposalPart[]) => Built;
  /** Whether a part is recognised by its heading, so that the heading can't become the title of the page. */
  readonly needsHeading: (part: ProposalPart) => boolean;
};

export const timedLine = ({ label, text }: TimeLabelSplit, line: string): TimedLine => ({
  row: { id: newId(), label, text },
  line,
});

/** A note of one list. */
export const listSection = (
  title: string,
  kind: 'checklist' | 'numbered',
  texts: readonly string[],
  lines: readonly string[] = texts,
): ProposalSection =>
  makeSection({
    title,
    segments: [makeListSegment(kind, texts)],
    label: SEGMENT_LABELS[kind],
    count: texts.length,
    lines,
  });

export const timelineOf = (title: string, found: readonly TimedLine[]): ProposalSection =>
  makeSection({
    title,
    segments: [timelineSegment(found)],
    label: SEGMENT_LABELS.timeline,
    count: countTimes(found),
    lines: found.map(({ line }) => line),
  });

export const calloutSection = (title: string, lines: readonly string[]): ProposalSection =>
  makeSection({
    title,
    segments: [{ id: newId(), type: 'callout', text: lines.join('\n') }],
    label: SEGMENT_LABELS.callout,
    lines,
  });

/** A builder for documents whose headings tell what is below them. */
export const byHeadings = (
  sectionOf: (part: ProposalPart) => ProposalSection | undefined,
): KindBuilder => ({
  needsHeading: (part) => sectionOf(part) !== undefined,
  build: (parts) => ({
    sections: parts.flatMap((part) => sectionOf(part) ?? []),
    rest: parts.filter((part) => !sectionOf(part)),
  }),
});
