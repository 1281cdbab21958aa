import type { PullableProps } from './pullableProps';

/** The browser tells of touches on every list at once: see `followPulls`. */
export const Pullable = ({ children }: PullableProps) => children;
