/** The key in `looseEndsHandled` of an item that was carried to another day or let go. */
export const looseEndKey = (blockId: string, itemId: string): string => `${blockId}:${itemId}`;
