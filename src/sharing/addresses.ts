/** Whether a text looks like a mail address. Its last part has at least two letters. */
export const validEmail = (text: string): boolean =>
  /^[^\s@]+@[^\s@]+\.[^\s@.]{2,}$/.test(text.trim());

/** Whether an address belongs to the account with which a store reviews the application. */
export const isReviewEmail = (address: string, reviewAddress: string | null): boolean =>
  Boolean(reviewAddress?.trim()) && plainAddress(address) === plainAddress(reviewAddress ?? '');

/** Whether this is one of Apple's relay addresses, which hide the user's real one. */
export const hiddenAppleEmail = (address: string | undefined): boolean =>
  plainAddress(address ?? '').endsWith('@privaterelay.appleid.com');

/** An address in the form that the server stores. */
export const plainAddress = (address: string): string => address.trim().toLowerCase();
