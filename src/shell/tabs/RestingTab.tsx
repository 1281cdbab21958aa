import type { RestingTabProps } from './restingTabProps';

/** A phone takes a tab that was left off its screen by itself. */
export const RestingTab = ({ children }: RestingTabProps) => children;
