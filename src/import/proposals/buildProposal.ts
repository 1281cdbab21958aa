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

/** Proposes a page for a document, of the given kind or the detected one. */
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

/** Splits off the title, so that the page doesn't contain it twice. */
function takeTitle(declared: string, parts: readonly ProposalPart[], kind: KindBuilder): Titled {
  const [first, ...others] = parts;
  if (declared || !first) return { title: declared, parts };
  const { heading, lines, tables } = first;
  if (heading !== undefined) {
    // "Ingredients" isn't the title. Without it, the lines below wouldn't be recognised as ingredients.
    if (kind.needsHeading(first) || isOneOfSeveral(parts, kind)) return { title: '', parts };
    return { title: heading, parts: [{ title: heading, lines, tables }, ...others] };
  }
  const [line, ...below] = lines;
  if (!line || isContent(lines, kind)) return { title: '', parts };
  return { title: line.text, parts: [{ title: line.text, lines: below, tables }, ...others] };
}

/** Whether the first heading is one of several with a list or a table, such as "Saturday" and "Sunday". */
function isOneOfSeveral([first, ...others]: readonly ProposalPart[], kind: KindBuilder): boolean {
  if (!first || !others.some(({ level = 4 }) => level <= (first.level ?? 1))) return false;
  const [section] = [...kind.build([first]).sections, ...genericSections(first)];
  return section !== undefined && section.segments[0]?.type !== 'text';
}

/** A longer first line is a paragraph, and stays in the text. */
const LONGEST_TITLE = 120;

/** Whether the first line is part of a list or a text, or of something that this kind of page needs. */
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

/** Parts that this kind of page doesn't use. Those with a heading become notes, the others loose lines. */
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
