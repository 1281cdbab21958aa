/** Whether a text is shaped like a mail address. No country has one letter. */
export const validEmail = (text: string): boolean =>
  /^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/.test(text.trim());

/** Whether somebody typed the address of the account that a store reviews the application with. */
export const isReviewEmail = (address: string, reviewAddress: string | null): boolean =>
  Boolean(reviewAddress?.trim()) && plainAddress(address) === plainAddress(reviewAddress ?? '');

/** Whether Apple made the address up, so that nobody gets to know the real one. */
export const hiddenAppleEmail = (address: string | undefined): boolean =>
  plainAddress(address ?? '').endsWith('@privaterelay.appleid.com');

/** An address as the server keeps it, however it was typed. */
export const plainAddress = (address: string): string => address.trim().toLowerCase();
