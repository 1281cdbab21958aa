// Call sheets list people in columns of every order. One table holds them all, so that each name and
// number stands under its own heading.

import { type PartTable, rowText } from '../parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from '../proposal';
import { tableSegment } from '../tables';

const HEADER_RE = /\b(?:role|name|phone|mobile|position)\b/i;
const PHONE_RE = /\d[\d ()-]{5,}/;

/** Whether a row names the columns of a list of people. */
export const isCrewHeader = (cells: readonly string[]) =>
  cells.some((cell) => HEADER_RE.test(cell)) && !cells.some((cell) => PHONE_RE.test(cell));

const COLUMNS = [
  { title: 'Role', known: /\b(?:role|position)\b/i },
  { title: 'Name', known: /\bname\b/i },
  { title: 'Phone', known: /\b(?:phone|mobile)\b/i },
] as const;

type People = {
  /** Role, name and phone, and then whatever else is told of them. */
  readonly rows: readonly (readonly string[])[];
  /** What their further columns are called. */
  readonly more: readonly string[];
};

function peopleIn(table: PartTable): People {
  const [header = [], ...body] = table;
  if (!isCrewHeader(header)) return { rows: table, more: [] };
  const places = COLUMNS.map(({ known }) => header.findIndex((cell) => known.test(cell)));
  const isOther = (_: string, index: number) => !places.includes(index);
  return {
    rows: body.map((row) => [...places.map((place) => row[place] ?? ''), ...row.filter(isOther)]),
    more: header.filter(isOther),
  };
}

export function crewSection(tables: readonly PartTable[]): readonly ProposalSection[] {
  const lists = tables.map(peopleIn);
  const rows = lists.flatMap((list) => list.rows).filter((row) => rowText(row) !== '');
  if (rows.length === 0) return [];
  const more = lists.find((list) => list.more.length > 0)?.more ?? [];
  const header = [...COLUMNS.map(({ title }) => title), ...more];
  const width = rows.reduce((most, row) => Math.max(most, row.findLastIndex(isFilled) + 1), 2);
  const hasRoles = rows.some(([role = '']) => isFilled(role));
  const columns = [header, ...rows].map((row) => row.slice(hasRoles ? 0 : 1, width));
  return [
    makeSection({
      title: 'Crew',
      segments: [tableSegment(columns)],
      label: SEGMENT_LABELS.table,
      count: rows.length,
      lines: tables.flatMap((table) => table.map(rowText)),
    }),
  ];
}

const isFilled = (cell: string) => cell.trim() !== '';
