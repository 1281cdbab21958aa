import type { FolderLook, Page, PageColor } from '@/model/records';

export type PageColorChoice = {
  readonly id: string;
  readonly name: string;
  readonly hex: string;
  /** The plain colour that a record keeps in `color`, for older versions, which know only those. */
  readonly near: PageColor;
};

/** The colours of pages and folders. The first six are the plain ones. */
export const PAGE_COLOR_CHOICES: readonly PageColorChoice[] = [
  { id: 'blue', name: 'Blue', hex: '#2563EB', near: 'blue' },
  { id: 'red', name: 'Red', hex: '#DC2626', near: 'red' },
  { id: 'green', name: 'Green', hex: '#15803D', near: 'green' },
  { id: 'purple', name: 'Purple', hex: '#7C3AED', near: 'purple' },
  { id: 'orange', name: 'Orange', hex: '#EA580C', near: 'orange' },
  { id: 'teal', name: 'Teal', hex: '#0D9488', near: 'teal' },
  { id: 'yellow', name: 'Yellow', hex: '#EAB308', near: 'orange' },
  { id: 'magenta', name: 'Magenta', hex: '#DB2777', near: 'red' },
  { id: 'indigo', name: 'Indigo', hex: '#4338CA', near: 'purple' },
  { id: 'lime', name: 'Lime', hex: '#65A30D', near: 'green' },
  { id: 'cyan', name: 'Cyan', hex: '#0891B2', near: 'teal' },
  { id: 'rose', name: 'Rose', hex: '#F9A8B8', near: 'red' },
  { id: 'peach', name: 'Peach', hex: '#FDBA8C', near: 'orange' },
  { id: 'butter', name: 'Butter', hex: '#F5D76E', near: 'orange' },
  { id: 'mint', name: 'Mint', hex: '#86DDB0', near: 'green' },
  { id: 'sky', name: 'Sky', hex: '#8CC7F5', near: 'blue' },
  { id: 'lavender', name: 'Lavender', hex: '#BBA6F5', near: 'purple' },
  { id: 'coral', name: 'Coral', hex: '#F26B5B', near: 'red' },
  { id: 'plum', name: 'Plum', hex: '#86198F', near: 'purple' },
  { id: 'cocoa', name: 'Cocoa', hex: '#8B5E3C', near: 'orange' },
  { id: 'sand', name: 'Sand', hex: '#C2A878', near: 'orange' },
  { id: 'olive', name: 'Olive', hex: '#6B7A2A', near: 'green' },
  { id: 'slate', name: 'Slate', hex: '#64748B', near: 'blue' },
];

type ColorFields = Pick<Page & FolderLook, 'color' | 'shade'>;

const findChoice = (id: string | undefined) =>
  PAGE_COLOR_CHOICES.find((choice) => choice.id === id);

/** The colour of a page or folder. A shade that belongs to another plain colour is passed over. */
export function pageColorChoice(item: ColorFields | undefined): PageColorChoice | undefined {
  const shade = findChoice(item?.shade);
  return shade && shade.near === item?.color ? shade : findChoice(item?.color);
}

/**
 * The fields to write for a colour; without one they are cleared.
 *
 *     pageColorFields('lavender') // { color: 'purple', shade: 'lavender' }
 */
export function pageColorFields(id: string | undefined): ColorFields {
  const choice = findChoice(id);
  return { color: choice?.near, shade: choice?.id === choice?.near ? undefined : choice?.id };
}
