import type { Millis } from '@/model/records';

/** A group of notifications, whose sound and look the user can change in the phone's settings. */
export type Channel = {
  readonly id: string;
  readonly name: string;
  readonly description: string;
  /** "loud" ones pop up on screen. "quiet" ones neither sound nor vibrate. */
  readonly manner: 'loud' | 'normal' | 'quiet';
  /** The id of a channel of earlier versions, which is deleted. */
  readonly replaces?: string;
};

/** The buttons under a notification. They work without opening the application. */
export type Buttons = {
  readonly id: string;
  readonly buttons: readonly { readonly id: string; readonly title: string }[];
};

/** Returned with the user's answer. */
type NoticeData = Readonly<Record<string, string | number>>;

export type Notice = {
  /** A new notice replaces an earlier one with the same id. */
  readonly id: string;
  readonly title: string;
  readonly body: string;
  readonly data: NoticeData;
  readonly channel: Channel;
  readonly buttons?: Buttons;
  /** The time from which it is out of date. A phone removes it then, and never shows it later than that. */
  readonly lapses?: Millis;
};

/** A notice as the phone returns it. Another version of the application may have made it. */
export type KnownNotice = {
  readonly id: string;
  readonly title: string;
  readonly body: string;
  readonly data: Readonly<Record<string, unknown>>;
};

export type NoticeAnswer = KnownNotice & {
  /** The id of the pressed button, or null if the user tapped the notice itself. */
  readonly button: string | null;
  /** When the notice was delivered. */
  readonly postedAt: Millis;
  /** Whether this answer started the application. */
  readonly atStart: boolean;
};

/** Must resolve only when the answer has taken effect. */
export type OnNoticeAnswer = (answer: NoticeAnswer) => Promise<void>;

/** "askable": the user hasn't decided, or can be asked again. */
export type NoticePermission = 'granted' | 'askable' | 'refused';

/** The phone's notifications. All are local, none comes from a server. */
export type Notifications = {
  permission(): Promise<NoticePermission>;
  /** Asks the user, and resolves to whether notifications are allowed. */
  askPermission(): Promise<boolean>;

  /** The notices that are still to be delivered. */
  scheduled(): Promise<readonly KnownNotice[]>;
  schedule(notice: Notice, at: Millis): Promise<void>;
  cancel(id: string): Promise<void>;

  /** The notices on the screen or in the phone's list. */
  shown(): Promise<readonly KnownNotice[]>;
  /**
   * Shows a notice at once, which stays until the application removes it. With `until`, the phone removes it
   * at that time, and until then shows it on the lock screen. The browser shows no buttons: there, closing
   * the notice counts as pressing its first one.
   */
  keepShown(notice: Notice, until?: Millis): Promise<void>;
  dismiss(id: string): Promise<void>;
  dismissAll(): Promise<void>;

  /**
   * Calls `onAnswer` for every answer, including one that started the application. The same answer may come
   * again. `isLoud` decides which notices pop up and sound while the application is open. Returns what stops
   * it.
   */
  listen(onAnswer: OnNoticeAnswer, isLoud: (id: string) => boolean): () => void;

  /** Whether a tap on a notice opened the application. False again after `onAnswer` has handled it. */
  openedFromNotice(): boolean;

  /** Whether notices only appear while the application is open. */
  readonly onlyWhileOpen: boolean;
};

/**
 * Sets what happens while the application is closed. `onAnswer` runs when the user presses a button of a notice.
 * `onDue` must schedule the notices again: it runs after each of them, as more may be to come than were scheduled, and
 * when the clock or the time zone has changed. The phone then runs the application without a screen. Call this while the
 * first file loads, as the phone waits for nothing else.
 */
export type WorkWhileClosed = (work: {
  readonly onAnswer: OnNoticeAnswer;
  readonly onDue: () => Promise<void>;
}) => void;
