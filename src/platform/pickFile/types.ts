import type { ReadText } from '@/platform/files/types';

/** Lets the user pick a text file, however large; null when nothing was picked. */
export type PickTextFile = () => Promise<ReadText | null>;
