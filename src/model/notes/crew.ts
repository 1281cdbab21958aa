// A table can be a list of people to call: one column with their names, one with their numbers.

import { visibleText } from '@/model/text/inlineMarks';

const NAMES = ['name', 'names', 'who', 'person', 'people', 'crew', 'contact', 'talent'];
const PHONES = ['phone', 'phones', 'mobile', 'mob', 'cell', 'number', 'tel', 'ph'];

const shown = (cell: string) => visibleText(cell).trim();

/** The column with the phone numbers; null when the header doesn't name people and phones. */
export function phoneColumn(header: readonly string[]): number | null {
  const titles = header.map((cell) =>
    shown(cell)
      .replace(/[.:#]$/, '')
      .toLowerCase(),
  );
  const phone = titles.findIndex((title) => PHONES.includes(title));
  return phone >= 0 && titles.some((title) => NAMES.includes(title)) ? phone : null;
}

/** The phone number that a cell holds and nothing else; null for any other text. */
export function phoneOf(cell: string): string | null {
  const text = shown(cell);
  const isPhone = /^\+?[\d\s().-]+$/.test(text) && text.replace(/\D/g, '').length >= 6;
  return isPhone ? text : null;
}
