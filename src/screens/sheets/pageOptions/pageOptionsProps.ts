import type { Page } from '@/model/records';

/** What each part of the sheet is given. */
export type PageOptionsProps = {
  page: Page;
  /** Its words and its notes may be changed, and not only where and how it is kept. */
  canChange: boolean;
};
