import type { ImportDoc, ImportNode, ImportSource } from '@/import/importDoc';

export type ImportTable = {
  readonly rows: readonly (readonly string[])[];
  readonly name?: string;
};

/** A document of tables, without those that have no rows. */
export function tablesDoc(tables: readonly ImportTable[], source: ImportSource): ImportDoc {
  const filled = tables.filter(({ rows }) => rows.length > 0);
  return { source, nodes: filled.map((table): ImportNode => ({ type: 'table', ...table })) };
}
