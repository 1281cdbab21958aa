import { isPlainRecord } from '@/model/exchange/checkValues';
import type { FolderLook } from '@/model/records';
import { checked, choice, flag, mapOf, text, texts } from './fields';
import { deviceOnly, preference } from './setting';

export const pageSettings = {
  /** Null: by date while a page has one, else by the last edit. */
  pagesSort: preference(choice(null, 'date', 'edited', 'az')),
  pagesShowFiled: preference(flag(false)),
  folderLooks: preference(mapOf(checked<FolderLook>(isPlainRecord))),
  recentSearches: preference(texts()),
  printFooter: preference(flag(true)),
  /** Widget id to the page it shows. */
  pageWidgets: deviceOnly(mapOf(text())),
};
