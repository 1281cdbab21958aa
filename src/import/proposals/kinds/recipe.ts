import type { ImportRecipe } from '@/import/importDoc';
import { newId } from '@/model/newId';
import { makeLinkSegment } from '@/model/notes/makeBlock';
import type { ColumnSide } from '@/model/records';
import { type PartLine, type ProposalPart, textsOf } from '../parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from '../proposal';
import { byHeadings, calloutSection, listSection } from './kindBuilder';

/** The notes of a recipe that a web page declares as one. */
export function recipeSections(recipe: ImportRecipe, url?: string): readonly ProposalSection[] {
  const { ingredients, steps } = recipe;
  return [
    ...atAGlance(recipe),
    ...(ingredients.length > 0 ? [listSection('Ingredients', 'checklist', ingredients)] : []),
    ...(steps.length > 0 ? [listSection('Method', 'numbered', steps)] : []),
    ...(url ? [linkSection('From', url)] : []),
  ];
}

const linkSection = (title: string, url: string): ProposalSection =>
  makeSection({
    title,
    segments: [makeLinkSegment(url)],
    label: SEGMENT_LABELS.link,
    lines: [url],
  });

function atAGlance({ yield: serves = '', totalTime = '' }: ImportRecipe): ProposalSection[] {
  if (!serves && !totalTime) return [];
  const side = (title: string, text: string): ColumnSide => ({
    title,
    items: [{ id: newId(), text }],
  });
  const columns = { left: side('Serves', serves), right: side('Time', totalTime) };
  return [
    makeSection({
      title: 'At a glance',
      segments: [{ id: newId(), type: 'columns', ...columns }],
      label: SEGMENT_LABELS.columns,
      lines: [serves && `Serves ${serves}`, totalTime].filter(Boolean),
    }),
  ];
}

const INGREDIENTS_RE = /^ingredients?\b/i;
export const METHOD_RE = /^(?:method|directions|instructions|steps|preparation)\b/i;
const NOTES_RE = /^(?:notes?|tips?)\b/i;

export const isIngredients = (heading: string) => INGREDIENTS_RE.test(heading);

/** "Step 2: ", "2. " */
const STEP_RE = /^\s*(?:step\s*\d{1,2}[.):]?|\d{1,2}[.):])\s+/i;

/** The steps without their numbers. "1 Mix" has one only if the steps count from 1, so that "2 eggs" stays. */
function stepsIn(lines: readonly PartLine[]): readonly string[] {
  const isCounted = lines[0]?.text.startsWith('1 ');
  return lines.map(({ text, kind }, index) => {
    const number = `${index + 1} `;
    return isCounted && kind === 'para' && text.startsWith(number)
      ? text.slice(number.length).trimStart()
      : text.replace(STEP_RE, '');
  });
}

function sectionOf({ heading = '', lines, tables }: ProposalPart): ProposalSection | undefined {
  if (lines.length === 0 || tables.length > 0) return undefined;
  const texts = textsOf(lines);
  if (isIngredients(heading)) return listSection(heading, 'checklist', texts);
  if (METHOD_RE.test(heading)) {
    return listSection(heading, 'numbered', stepsIn(lines), texts);
  }
  return NOTES_RE.test(heading) ? calloutSection(heading, texts) : undefined;
}

/** A recipe written as text, known by its headings. */
export const textRecipe = byHeadings(sectionOf);
