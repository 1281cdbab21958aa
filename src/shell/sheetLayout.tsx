import type { SheetLayout } from './sheetLayoutProps';

/** Phones and tablets dress their sheets themselves. */
export const useDesk = (): boolean => false;

export const sheetLayout: SheetLayout = ({ children }) => children;
