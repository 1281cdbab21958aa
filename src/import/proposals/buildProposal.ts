import type { ImportDoc } from '@/import/importDoc';
import { DATE_LINE_RE } from '@/import/text/dateLine';
import { detectKind } from './detectKind';
import { genericSections, wordsAsSegments } from './genericSections';
import type { KindBuilder } from './kinds/kindBuilder';
import { meeting } from './kinds/meeting';
import { recipeSections, textRecipe } from './kinds/recipe';
import { runSheet } from './kinds/runSheet';
import { schedule } from './kinds/schedule';
import { trip } from './kinds/trip';
import { takeFurniture } from './pageFurniture';
import { type PartLine, type ProposalPart, partsOf } from './parts';
import type { ImportKind, ImportProposal, ProposalSection } from './proposal';

const BUILDERS: Readonly<Record<ImportKind, KindBuilder>> = {
  recipe: textRecipe,
  'run-sheet': runSheet,
  schedule,
  meeting,
  trip,
  blank: { needsHeading: () => false, build: (parts) => ({ sections: [], rest: parts }) },
};

/** What a document would become as a page of the kind, or of the kind it seems to be. */
export function buildProposal(doc: ImportDoc, kind = detectKind(doc)): ImportProposal {
  const { source, recipe } = doc;
  const { parts, footer } = takeFurniture(partsOf(doc), doc.margins);
  const titled = takeTitle(doc.title?.trim() ?? '', parts, BUILDERS[kind]);
  const dated = takeDate(titled.parts);
  const remark = partsOf({ source, nodes: [{ type: 'para', text: doc.remark ?? '' }] });
  const first = remark.flatMap(genericSections);
  if (kind === 'recipe' && recipe) {
    const by = recipe.author && `By ${recipe.author}`;
    const from = recipe.site && `From ${recipe.site}`;
    return {
      kind,
      title: doc.title?.trim() || recipe.name,
      subtitle: [by, from].filter(Boolean).join(' · ') || dated.date,
      source,
      sections: [...first, ...recipeSections(recipe, source.url), ...footer],
      leftover: [],
    };
  }
  const { sections, rest } = BUILDERS[kind].build(dated.parts);
  const others = placeRest(rest, kind === 'blank');
  return {
    kind,
    title: titled.title || source.name,
    subtitle: dated.date,
    source,
    sections: [...first, ...sections, ...others.sections, ...footer],
    leftover: others.leftover,
  };
}

type Titled = { readonly title: string; readonly parts: readonly ProposalPart[] };

/** The title, and the parts without it: nothing is to be read twice. */
function takeTitle(declared: string, parts: readonly ProposalPart[], kind: KindBuilder): Titled {
  const [first, ...others] = parts;
  if (declared || !first) return { title: declared, parts };
  const { heading, lines, tables } = first;
  if (heading !== undefined) {
    // "Ingredients" is no title: without that heading, the lines below couldn't be told to be ingredients.
    if (kind.needsHeading(first) || isOneOfSeveral(parts, kind)) return { title: '', parts };
    return { title: heading, parts: [{ title: heading, lines, tables }, ...others] };
  }
  const [line, ...below] = lines;
  if (!line || isContent(lines, kind)) return { title: '', parts };
  return { title: line.text, parts: [{ title: line.text, lines: below, tables }, ...others] };
}

/** Whether a list or a table stands under the first heading, and others of its rank follow: "Saturday", "Sunday". */
function isOneOfSeveral([first, ...others]: readonly ProposalPart[], kind: KindBuilder): boolean {
  if (!first || !others.some(({ level = 4 }) => level <= (first.level ?? 1))) return false;
  const [section] = [...kind.build([first]).sections, ...genericSections(first)];
  return section !== undefined && section.segments[0]?.type !== 'text';
}

/** A longer line is a paragraph, which would be missing below. */
const LONGEST_TITLE = 120;

/** Whether the first line belongs to a list, to a text or to what the kind of page is known for. */
function isContent(lines: readonly PartLine[], kind: KindBuilder): boolean {
  const [first, next] = lines;
  if (first?.kind !== 'para' || first.text.length > LONGEST_TITLE) return true;
  const end = lines.findIndex((line) => line.kind !== 'para');
  const [segment] = wordsAsSegments(end === -1 ? lines : lines.slice(0, end));
  if (segment?.type !== 'text') return true;
  const goesOn = next?.kind === 'para' && !next.begins;
  return goesOn && kind.build([{ lines: [first], tables: [] }]).rest.length === 0;
}

/** A date near the top says when it all is. */
function takeDate(parts: readonly ProposalPart[]) {
  for (const part of parts.slice(0, 2)) {
    const line = part.lines
      .slice(0, 3)
      .find(({ kind, text }) => kind === 'para' && DATE_LINE_RE.test(text));
    if (!line) continue;
    const without = { ...part, lines: part.lines.filter((other) => other !== line) };
    return { date: line.text, parts: parts.map((other) => (other === part ? without : other)) };
  }
  return { date: '', parts };
}

/** What the kind has no place for: notes of their own where there is a heading, else loose lines. */
function placeRest(rest: readonly ProposalPart[], isBlank: boolean) {
  const sections: ProposalSection[] = [];
  const leftover: string[] = [];
  for (const part of rest) {
    const { heading, lines, tables } = part;
    if (heading !== undefined && lines.length === 0 && tables.length === 0) leftover.push(heading);
    else if (isBlank || heading !== undefined || tables.length > 0) {
      sections.push(...genericSections(part));
    } else for (const { text } of lines) leftover.push(text);
  }
  return { sections, leftover };
}
