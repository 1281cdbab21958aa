import type { Permit } from '../permit';

/**
 * Shares a text with another application, which the user chooses. A browser without a share sheet downloads a
 * file.
 */
export type ShareText = (
  text: {
    readonly title: string;
    readonly text: string;
    readonly fileName: string;
    /**
     * The recipient's e-mail address: a browser without a share sheet opens an e-mail in place of the
     * download.
     */
    readonly to?: string;
  },
  permit: Permit,
) => Promise<void>;
