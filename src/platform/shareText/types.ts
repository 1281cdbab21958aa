import type { Permit } from '../permit';

/**
 * Hands a text to another application, which the user chooses. A browser without that gives it as a
 * file of this name.
 */
export type ShareText = (
  text: {
    readonly title: string;
    readonly text: string;
    readonly fileName: string;
    /** Whom it is for: a browser without other applications begins an e-mail to them. */
    readonly to?: string;
  },
  permit: Permit,
) => Promise<void>;
