// Which half of the day an hour without am or pm belongs to, by what happens then.

const EARLY_RE = /\b(?:morning|alarm|wake|get up|up at|early (?:shift|start)|sunrise|dawn)\b/i;
const TRAVEL_RE = /\b(?:airport|bus|coach|ferry|flight|fly|plane|taxi|train|feed|bottle)\b/i;
/** '2:30' and '6.30', but neither '02:30' nor '6:30', which are as the 24-hour clock writes them. */
const SMALL_HOURS_RE = /^(?:[1-5]\D|6\.)/;

/** Whether it happens early in the morning: 'Alarm 5:30' */
export const isEarly = (text: string): boolean => EARLY_RE.test(text);

/**
 * Whether 2:30 means 14:30. Few plans are for the night, also on phones with the 24-hour clock: 'Coffee with Ana 2:30',
 * 'Dentist 5:15'. But flights and alarms are.
 */
export const isOfAfternoon = (time: string, text: string): boolean =>
  SMALL_HOURS_RE.test(time) && !isEarly(text) && !TRAVEL_RE.test(text);
