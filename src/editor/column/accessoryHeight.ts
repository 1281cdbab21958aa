/** The room that screens leave for the bar above the keyboard while a note is written. */
export const ACCESSORY_HEIGHT = 60;
