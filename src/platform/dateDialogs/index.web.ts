import type { AskForDay, AskForTime, CloseDateDialogs } from './types';

// A browser chooses days and times in a field, which lies behind whatever lies above the field.
export const askForDay: AskForDay = () => {};
export const askForTime: AskForTime = () => {};
export const closeDateDialogs: CloseDateDialogs = () => {};
