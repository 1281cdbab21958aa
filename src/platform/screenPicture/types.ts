/**
 * Keeps the screen out of every picture, such as the one in the list of recent applications. Each
 * caller has a key of its own, and pictures are allowed again once nobody forbids them.
 */
export type ForbidPictures = (key: string, forbidden: boolean) => void;
