import type { AskForDay, AskForTime, CloseDateDialogs } from './types';

// The browser has no such dialogs: there days and times are chosen in fields (`DayField`, `TimeField`).
export const askForDay: AskForDay = () => {};
export const askForTime: AskForTime = () => {};
export const closeDateDialogs: CloseDateDialogs = () => {};
