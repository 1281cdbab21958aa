/**
 * Prevents screenshots, including the picture in the list of recent applications. Each caller uses a key of
 * its own. Screenshots are allowed again when no key forbids them.
 */
export type ForbidPictures = (key: string, forbidden: boolean) => void;
