import type { Page } from '@/model/records';
import { loosePages } from './folders';
import { pagesTagged } from './tags';

export type PagesChoice = {
  readonly tag: string | undefined;
  /** Something is typed in the search field. */
  readonly searching: boolean;
  /** Pages in folders stand among the others too. */
  readonly showFiled: boolean;
  /** The only pages to show, unless it is empty. */
  readonly focusPages: readonly string[];
};

export type ListedPages = {
  readonly pages: readonly Page[];
  /** How many are left out because they are in folders. */
  readonly filed: number;
};

/** The pages to list, in the order given. A search or a tag also finds pages in folders. */
export function listedPages(
  all: readonly Page[],
  { tag, searching, showFiled, focusPages }: PagesChoice,
): ListedPages {
  const inSight = searching || tag || showFiled ? all : loosePages(all);
  const focused =
    focusPages.length > 0 ? inSight.filter(({ id }) => focusPages.includes(id)) : inSight;
  return { pages: pagesTagged(focused, tag), filed: all.length - inSight.length };
}
