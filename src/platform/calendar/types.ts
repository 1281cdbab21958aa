import type { Permit } from '../permit';

/** An event for the phone's calendar. */
export type NewEvent = {
  /** Must stay the same when an event is offered again, so that a calendar can recognise it. */
  readonly id: string;
  readonly title: string;
  readonly start: Date;
  readonly end: Date;
  /** Whether it lasts whole days, from midnight to midnight. */
  readonly allDay?: boolean;
  readonly notes?: string;
  readonly url?: string;
};

export type PhoneCalendar = {
  /** True in the browser: `offer` gives the user an iCalendar file, which can have several events. */
  readonly givesFile: boolean;
  /**
   * Opens the phone's calendar with a new event, which the user can save. Resolves when they return, and doesn't
   * tell whether they saved it. Fails if there is no calendar.
   */
  offer(events: readonly [NewEvent, ...NewEvent[]], permit: Permit): Promise<void>;
};
