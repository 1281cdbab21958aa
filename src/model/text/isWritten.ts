/** Whether there is more in a text than blanks. */
export const isWritten = (text: string): boolean => text.trim() !== '';
