import { OFFICE_LIMITS } from '@/import/archive/limits';
import { safeUnzipText } from '@/import/archive/safeUnzip';
import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { tablesDoc } from '@/import/text/tablesDoc';
import { cellKinds } from './cellKinds';
import { sheetReader } from './readSheet';
import { attribute, readXml } from './readXml';
import { relations } from './relations';
import { sharedStrings } from './sharedStrings';

const sheetNameOf = attribute('name');
const relationOf = attribute('id');
const countsFrom1904 = attribute('date1904');

/** Reads an Excel workbook: a table for each sheet that says something. */
export function xlsxToDoc(bytes: Uint8Array, source: ImportSource): ImportDoc {
  const isPart = (name: string) => /^xl\/.*\.(?:xml|rels)$/i.test(name);
  const parts = safeUnzipText(bytes, isPart, OFFICE_LIMITS);
  const workbook = parts.get('xl/workbook.xml');
  if (workbook === undefined) throw new Error('This Excel file has no workbook in it.');

  const { sheets, from1904 } = readWorkbook(workbook);
  const targets = relations(parts.get('xl/_rels/workbook.xml.rels') ?? '');
  const readSheet = sheetReader({
    strings: sharedStrings(parts.get('xl/sharedStrings.xml') ?? ''),
    kinds: cellKinds(parts.get('xl/styles.xml') ?? ''),
    from1904,
  });
  const partOf = (id: string) => `xl/${targets.get(id)?.replace(/^\/?(?:xl\/)?/, '')}`;
  const tables = sheets
    .map(({ name, id }) => ({ name, rows: readSheet(parts.get(partOf(id)) ?? '') }))
    .filter(({ rows }) => rows.length > 0);
  const isAlone = tables.length === 1;
  return tablesDoc(isAlone ? tables.map(({ rows }) => ({ rows })) : tables, {
    ...source,
    pages: tables.length,
  });
}

type Sheet = { readonly name: string; readonly id: string };

function readWorkbook(xml: string): { sheets: Sheet[]; from1904: boolean } {
  const sheets: Sheet[] = [];
  let from1904 = false;
  readXml(xml, {
    open: (name, attributes) => {
      if (name === 'sheet') {
        sheets.push({ name: sheetNameOf(attributes) ?? 'Sheet', id: relationOf(attributes) ?? '' });
      } else if (name === 'workbookPr') {
        from1904 = /^(?:1|true)$/.test(countsFrom1904(attributes) ?? '');
      }
    },
  });
  return { sheets, from1904 };
}
