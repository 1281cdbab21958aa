import type { Millis } from '@/model/records';

/** A group of notifications whose sound and look the phone's owner chooses in the phone's settings. */
export type Channel = {
  readonly id: string;
  readonly name: string;
  readonly description: string;
  /** "loud" ones pop up on screen, and "quiet" ones neither sound nor vibrate. */
  readonly manner: 'loud' | 'normal' | 'quiet';
  /** A channel of earlier versions whose place this one takes. */
  readonly replaces?: string;
};

/** The buttons under a notification. They work without opening the application. */
export type Buttons = {
  readonly id: string;
  readonly buttons: readonly { readonly id: string; readonly title: string }[];
};

/** What comes back with an answer. */
type NoticeData = Readonly<Record<string, string | number>>;

export type Notice = {
  /** A notice takes the place of an earlier one of its id. */
  readonly id: string;
  readonly title: string;
  readonly body: string;
  readonly data: NoticeData;
  readonly channel: Channel;
  readonly buttons?: Buttons;
  /** From then on it is no longer true: a phone takes it away, and what is late by so much never comes. */
  readonly lapses?: Millis;
};

/** A notice as the phone has it: other versions of the application may have made it. */
export type KnownNotice = {
  readonly id: string;
  readonly title: string;
  readonly body: string;
  readonly data: Readonly<Record<string, unknown>>;
};

export type NoticeAnswer = KnownNotice & {
  /** The button pressed, or null when the notice itself was tapped. */
  readonly button: string | null;
  /** When the notice was delivered. */
  readonly postedAt: Millis;
  /** The application was started by it. */
  readonly atStart: boolean;
};

/** Ends when the answer has taken effect. */
export type OnNoticeAnswer = (answer: NoticeAnswer) => Promise<void>;

/** "askable": the phone's owner hasn't decided, or can still be asked again. */
type NoticePermission = 'granted' | 'askable' | 'refused';

/** The phone's notifications. All of them are made here, and none comes from a server. */
export type Notifications = {
  permission(): Promise<NoticePermission>;
  /** Asks the phone's owner; true when notifications are allowed then. */
  askPermission(): Promise<boolean>;

  /** What waits to be delivered. A delivered notice isn't among them. */
  scheduled(): Promise<readonly KnownNotice[]>;
  schedule(notice: Notice, at: Millis): Promise<void>;
  cancel(id: string): Promise<void>;

  /** What is on screen, or in the phone's list. */
  shown(): Promise<readonly KnownNotice[]>;
  /**
   * Shows a notice at once, which stays until the application takes it away. With an end, that is done by
   * the phone itself, and until then it can be read while the phone is locked. Its data tells when: `until`.
   * A browser shows no buttons: there, to close the notice counts as pressing its first one.
   */
  keepShown(notice: Notice, until?: Millis): Promise<void>;
  dismiss(id: string): Promise<void>;
  dismissAll(): Promise<void>;

  /**
   * Tells every answer, from the one that started the application on. The same one can come again.
   * `isLoud` says which notices pop up and sound while the application is open. Returns what stops it.
   */
  listen(onAnswer: OnNoticeAnswer, isLoud: (id: string) => boolean): () => void;

  /** Whether the application was opened by a tap on a notice, until that is answered. */
  openedFromNotice(): boolean;

  /** Notices only come while the application is open. */
  readonly onlyWhileOpen: boolean;
};

/**
 * Takes what has to be done while the application is closed: a pressed button, and a new time zone in
 * which everything comes at another moment. Call it while the first file loads: the phone then starts the
 * application without a screen, and waits for nothing else.
 */
export type WorkWhileClosed = (work: {
  readonly onAnswer: OnNoticeAnswer;
  readonly onTimeZone: () => Promise<void>;
}) => void;
