// Which half of the day an hour without am or pm belongs to, by what happens then.

const EARLY_RE = /\b(?:morning|alarm|wake|get up|up at|up$|early (?:shift|start)|sunrise|dawn)\b/i;
const TRAVEL_RE = /\b(?:airport|bus|coach|ferry|flight|fly|plane|taxi|train|feed|bottle)\b/i;
/** What also begins at six in the morning. */
const DAYBREAK_RE = /\b(?:breakfast|gym|jog|leave|opens?|run|school|set off|shift|site|walk)\b/i;

/** Whether it happens early in the morning: 'Alarm 5:30' */
export const isEarly = (text: string): boolean => EARLY_RE.test(text);

const mayBeOfNight = (text: string) => isEarly(text) || TRAVEL_RE.test(text);

/**
 * Whether 2:30 means 14:30. Few plans are for the night, also on phones with the 24-hour clock: 'Coffee with Ana 2:30',
 * 'Dentist 5:15'. But flights, alarms and '02:30' are.
 */
export const isOfAfternoon = (time: string, text: string): boolean =>
  /^[1-5]\D/.test(time) && !mayBeOfNight(text);

/** Whether 6.30 means 18:30: 'Training Thurs 6.30', 'pick up Tom at 6', but not 'leave at 6' */
export const isOfEvening = (time: string, text: string): boolean =>
  /^6\D/.test(time) && !mayBeOfNight(text) && !DAYBREAK_RE.test(text);
