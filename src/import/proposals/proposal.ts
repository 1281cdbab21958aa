// The page that an import proposes. The user can change it before it is created.

import type { ImportSource } from '@/import/importDoc';
import { asOneLine } from '@/import/text/asOneLine';
import { newId } from '@/model/newId';
import type { Segment, SegmentKind } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { cutText } from '@/model/text/wholeCharacters';

export type ImportKind = 'recipe' | 'run-sheet' | 'schedule' | 'meeting' | 'trip' | 'blank';

/** In the order in which they are offered. */
export const KIND_NAMES: Readonly<Record<ImportKind, string>> = {
  recipe: 'Recipe',
  'run-sheet': 'Run sheet',
  schedule: 'Production schedule',
  meeting: 'Meeting',
  trip: 'Trip',
  blank: 'Blank page',
};

/** A note of the page to be. */
export type ProposalSection = {
  readonly id: string;
  readonly title: string;
  readonly segments: readonly Segment[];
  /** Whether the user wants this note. */
  readonly include: boolean;
  /** The kind of the note, such as "Checklist". */
  readonly label: string;
  readonly preview: string;
  /** The number of its items. */
  readonly count?: number;
};

export type ImportProposal = {
  readonly kind: ImportKind;
  readonly title: string;
  readonly subtitle: string;
  readonly source: ImportSource;
  readonly sections: readonly ProposalSection[];
  /** The lines that are in no section. */
  readonly leftover: readonly string[];
};

export const SEGMENT_LABELS: Readonly<Record<SegmentKind, string>> = {
  checklist: 'Checklist',
  bullets: 'List',
  numbered: 'Numbered',
  timeline: 'Timeline',
  sum: 'Sum',
  text: 'Text',
  columns: 'Two columns',
  quote: 'Quote',
  callout: 'Callout',
  link: 'Link',
  table: 'Table',
  location: 'Location',
  heading: 'Heading',
  log: 'Text',
  tally: 'Text',
  toggle: 'Text',
  photo: 'Text',
  divider: 'Text',
  sketch: 'Text',
};

type SectionSpec = Pick<ProposalSection, 'title' | 'segments' | 'label' | 'count'> & {
  /** The lines it was made from. */
  readonly lines: readonly string[];
  readonly include?: boolean;
};

export const makeSection = ({
  lines,
  include = true,
  ...section
}: SectionSpec): ProposalSection => ({
  id: newId(),
  ...section,
  include,
  preview: previewOf(lines),
});

const LONGEST_PREVIEW = 90;

export function previewOf(lines: readonly string[]): string {
  const seen = lines.slice(0, 4).map((line) => visibleText(line));
  const text = asOneLine(seen.join(' · '));
  return text.length > LONGEST_PREVIEW ? `${cutText(text, LONGEST_PREVIEW - 2)}…` : text;
}
