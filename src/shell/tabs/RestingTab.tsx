import type { RestingTabProps } from './restingTabProps';

/** Phones detach the tabs behind the one in front by themselves. */
export const RestingTab = ({ children }: RestingTabProps) => children;
