/** On a phone the block picker stays open, as the keyboard does in whose place it is. */
export const onTapOutside = (_close: () => void) => () => {};
