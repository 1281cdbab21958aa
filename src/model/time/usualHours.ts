// Which half of the day an hour without am or pm belongs to, by what happens then.

const LATE_RE = /\b(?:afternoon|evening|tonight|night)\b/i;
/** After noon at any hour from 1 to 9. An invitation says '7 for 7:30'. */
const DINNER_RE =
  /\b(?:\d for \d|dinner|supper|drinks|pub|film|movie|cinema|concert|gig|theatre|parents['’]? eve)\b/i;
/** After noon only from 1 to 8: at 9, they may be in the morning. */
const CLUB_RE =
  /\b(?:choir|quiz|bingo|book club|rehearsal|scouts|cubs|brownies|carols|fireworks|bedtime|book(?:ed)? (?:a |the )?table|table (?:for|at|\d\d?[:.]\d)|takeaway|pta|governors|committee|open mic|karaoke)\b/i;
/** 'Up at 5:30' and '5:30 up', but neither 'Pick up at 3:15' nor 'Call Jo 3:30 to catch up' */
const EARLY_RE =
  /\b(?:morning|breakfast|alarm|wake|get up|early (?:shift|start)|sunrise|dawn)\b|^(?:(?:\d\S*|[a-z]+day|tomorrow) )?up(?= at\b| \d|$)/i;
const TRAVEL_RE = /\b(?:airport|bus|coach|ferry|flight|fly|plane|taxi|train|feed|bottle)\b/i;
/** Things that may begin at six in the morning. */
const DAYBREAK_RE = /\b(?:opens?|school|site|walk)\b/i;
/** Things that may begin at five in the morning. */
const BEFORE_DAWN_RE = /\b(?:gym|jog|leave(?! work)|run|set off|shift)\b/i;

/** Whether it happens early in the morning: 'Alarm 5:30' */
export const isEarly = (text: string): boolean => EARLY_RE.test(text);

const BEFORE_SLEEP_RE =
  /\b(?:antibiotics?|bed|bottle|drops|feed|insulin|lock|meds|medication|medicine|off|out|pills?|remind|sleep|tablets?)\b/i;

/** Whether it may be the last thing of a day: 'Pill at 11', 'Turn off the heating at 11' */
export const isBeforeSleep = (text: string): boolean => BEFORE_SLEEP_RE.test(text);

const mayBeOfNight = (text: string) => isEarly(text) || TRAVEL_RE.test(text);

/** 'Taxi tonight 1:30' */
export const isAfterMidnight = (time: string, text: string): boolean =>
  /^[1-3]\D/.test(time) && /\btonight\b/i.test(text) && TRAVEL_RE.test(text);

/**
 * Whether 2:30 means 14:30. Few plans are for the night, also on phones with the 24-hour clock: 'Coffee with Ana 2:30',
 * 'Dentist 5:15'. But flights, alarms and '02:30' are.
 */
export const isOfAfternoon = (time: string, text: string): boolean =>
  /^[1-5]\D/.test(time) &&
  !mayBeOfNight(text) &&
  !(time.startsWith('5') && BEFORE_DAWN_RE.test(text));

/**
 * Whether an hour is after noon: 'Film 9:30', 'Choir 7.30', 'pick up Tom at 6'. `isExact` means that the time is
 * written as on the 24-hour clock, where 6:30 is in the morning.
 */
export function isAfterNoon(time: string, text: string, isExact: boolean): boolean {
  // 'Set the alarm tonight 6:30'
  if (LATE_RE.test(text)) return !isEarly(text) && !isAfterMidnight(time, text);
  const hour = Number(/^[1-9](?!\d)/.exec(time)?.[0] ?? 0);
  return (
    (hour > 0 && DINNER_RE.test(text)) ||
    (hour > 0 && hour < 9 && CLUB_RE.test(text)) ||
    (hour === 6 &&
      !isExact &&
      !mayBeOfNight(text) &&
      !DAYBREAK_RE.test(text) &&
      !BEFORE_DAWN_RE.test(text)) ||
    isOfAfternoon(time, text)
  );
}
