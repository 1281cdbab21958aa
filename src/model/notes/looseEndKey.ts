/** By this key an item is remembered that was carried to another day, or let go. */
export const looseEndKey = (blockId: string, itemId: string): string => `${blockId}:${itemId}`;
