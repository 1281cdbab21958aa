import { count, flag, mapOf, maybe, texts, time } from './fields';
import { deviceOnly, preference } from './setting';

export const writingSettings = {
  showTimestamps: preference(flag(true)),
  openToTyping: preference(flag(true)),
  leftAt: deviceOnly(maybe(time())),
  /** The note that was open when the application was last put away, and then its edited segments. */
  leftOpen: deviceOnly(texts()),
  /** When rows of that note were written, by id, if they had been empty for long. */
  leftWrittenAt: deviceOnly(mapOf(time())),
  focusMode: preference(flag(false)),
  linkPreviews: preference(flag(false)),

  smartFormat: preference(flag(true)),
  smartBold: preference(flag(true)),
  smartTitles: preference(flag(true)),
  smartOff: preference(texts()),
  smartUsed: preference(flag(false)),
  /** How many Smart Format toasts with changed content were shown. */
  typedCardCount: preference(count()),
  typedCardKinds: preference(texts()),
  typedCardAlways: preference(flag(false)),

  /** Ids of notes and events whose offer the user has dismissed. */
  secretNudged: preference(texts()),
  aisleDismissed: preference(texts()),
  calendarDismissed: preference(texts()),
};
