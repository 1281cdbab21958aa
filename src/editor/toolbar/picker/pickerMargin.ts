/** How far everything in the picker stands from its sides. */
export const PICKER_MARGIN = 16;
