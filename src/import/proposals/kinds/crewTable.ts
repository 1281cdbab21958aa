// Call sheets list people in several tables with different columns. This merges them into one table.

import { type PartTable, rowText } from '../parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from '../proposal';
import { tableSegment } from '../tables';

const COLUMNS = [
  { title: 'Role', known: /^(?:role|position)$/i },
  { title: 'Name', known: /^(?:full )?name$/i },
  { title: 'Phone', known: /^(?:phone|mobile)(?: number| no\.?)?$/i },
] as const;

const isFilled = (cell = '') => cell.trim() !== '';
const columnOf = (name: string) => COLUMNS.findIndex(({ known }) => known.test(name.trim()));

/** Whether the first row of a table has column names for people. */
export const isCrewTable = ([header = [], ...people]: PartTable) =>
  header.some((name) => columnOf(name) >= 0) &&
  !header.some((name) => /\d/.test(name)) &&
  people.some((row) => row.some(isFilled));

/** For each column of a table, its index in the merged table. New columns are added to `titles`. */
function placesIn(titles: string[], header: readonly string[]): readonly number[] {
  const places: number[] = [];
  for (const name of header) {
    const known = columnOf(name);
    const same = titles.findIndex((title, at) => title === name.trim() && !places.includes(at));
    if (known >= 0 && !places.includes(known)) places.push(known);
    else if (same >= 0) places.push(same);
    else places.push(titles.push(name.trim()) - 1);
  }
  return places;
}

export function crewSection(title: string, tables: readonly PartTable[]): ProposalSection {
  const titles: string[] = COLUMNS.map(({ title }) => title);
  const rows: string[][] = [];
  for (const table of tables) {
    const [header = [], ...people] = isCrewTable(table) ? table : [titles.slice(0, 3), ...table];
    const width = people.reduce((most, row) => Math.max(most, row.length), header.length);
    const names = Array.from({ length: width }, (_, column) => header[column] ?? '');
    const places = placesIn(titles, names);
    for (const row of people.filter((cells) => cells.some(isFilled))) {
      const cells: string[] = [];
      for (const [column, place] of places.entries()) cells[place] = row[column] ?? '';
      rows.push(cells);
    }
  }
  // Always adds a column for the name, those for role and phone if any are known, and all others with their titles.
  const isUsed = (column: number) =>
    column === 1 ||
    (column >= COLUMNS.length && isFilled(titles[column])) ||
    rows.some((row) => isFilled(row[column]));
  const columns = titles.map((_, column) => column).filter(isUsed);
  return makeSection({
    title,
    segments: [
      tableSegment([titles, ...rows].map((row) => columns.map((column) => row[column] ?? ''))),
    ],
    label: SEGMENT_LABELS.table,
    count: rows.length,
    lines: tables.flatMap((table) => table.map(rowText)),
  });
}
