import type { Page } from '@/model/records';

/** What each part of the sheet is given. */
export type PageOptionsProps = {
  page: Page;
  /**
   * The user may change the page's content. On a page that is shared to read, they can still set
   * its colour, folders and lock.
   */
  canChange: boolean;
};
