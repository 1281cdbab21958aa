import type { Permit } from '../permit';

/** An event for the phone's calendar. */
export type NewEvent = {
  /** The same for an event that is offered again, so that a calendar can tell. */
  readonly id: string;
  readonly title: string;
  readonly start: Date;
  readonly end: Date;
  /** It takes whole days, from one midnight to another. */
  readonly allDay?: boolean;
  readonly notes?: string;
  readonly url?: string;
};

export type PhoneCalendar = {
  /** A browser opens no calendar. It gives a file, with any number of events, which one opens. */
  readonly givesFile: boolean;
  /**
   * Shows a new event in the phone's calendar, filled in, where the user saves it or doesn't: nobody
   * tells which. Returns with the user, and fails when there is no calendar to open.
   */
  offer(events: readonly [NewEvent, ...NewEvent[]], permit: Permit): Promise<void>;
};
