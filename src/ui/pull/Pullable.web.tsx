import type { PullableProps } from './pullableProps';

/** Does nothing in the browser, where `followPulls` observes all lists. */
export const Pullable = ({ children }: PullableProps) => children;
