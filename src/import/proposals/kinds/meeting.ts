import { makeTextSegment } from '@/model/notes/makeBlock';
import { type ProposalPart, textsOf } from '../parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from '../proposal';
import { byHeadings, calloutSection, listSection } from './kindBuilder';

const PEOPLE_RE = /\b(?:attendees|present|who)\b/i;
const AGENDA_RE = /\bagenda\b/i;
const ACTIONS_RE = /\b(?:actions?|action items|next steps|follow[- ]?ups?|to ?dos?)\b/i;
const DECISIONS_RE = /\bdecisions?\b/i;

const NUMBER_RE = /^\s*\d{1,2}[.)]\s+/;

function sectionOf({ heading = '', lines, tables }: ProposalPart): ProposalSection | undefined {
  if (lines.length === 0 || tables.length > 0) return undefined;
  const texts = textsOf(lines);
  if (PEOPLE_RE.test(heading)) {
    const segments = [makeTextSegment(texts.join('\n'))];
    return makeSection({ title: heading, segments, label: SEGMENT_LABELS.text, lines: texts });
  }
  if (AGENDA_RE.test(heading)) {
    const points = texts.map((text) => text.replace(NUMBER_RE, ''));
    return listSection(heading, 'numbered', points, texts);
  }
  if (ACTIONS_RE.test(heading)) return listSection(heading, 'checklist', texts);
  return DECISIONS_RE.test(heading) ? calloutSection(heading, texts) : undefined;
}

export const meeting = byHeadings(sectionOf);
