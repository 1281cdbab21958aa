import type { SheetLayout } from './sheetLayoutProps';

/** Phones and tablets have sheets of their own, so only browsers need dialogs. */
export const useDesk = (): boolean => false;

export const sheetLayout: SheetLayout = ({ children }) => children;
