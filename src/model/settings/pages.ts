import { isPlainRecord } from '@/model/exchange/checkValues';
import type { FolderLook } from '@/model/records';
import { choice, flag, mapOf, sound, text, texts } from './fields';
import { deviceOnly, preference } from './setting';

export const pageSettings = {
  /** Null leaves it to the pages. */
  pagesSort: preference(choice(null, 'date', 'edited', 'az')),
  pagesShowFiled: preference(flag(false)),
  folderLooks: preference(mapOf(sound<FolderLook>(isPlainRecord))),
  recentSearches: preference(texts()),
  printFooter: preference(flag(true)),
  /** Widget id to the page it shows. */
  pageWidgets: deviceOnly(mapOf(text())),
};
