import type { DayKey } from '@/model/records';

type Ask<Value> = {
  /** The value that is selected at first. */
  readonly value: Value;
  /** The colour of its buttons. */
  readonly accent: string;
  readonly onChange: (value: Value) => void;
};

/** Opens the phone's date dialog. If the user cancels it, `onChange` isn't called. */
export type AskForDay = (ask: Ask<DayKey>) => void;

/** Opens the phone's time dialog, for a time such as "19:00". */
export type AskForTime = (ask: Ask<string>) => void;

/** Closes these dialogs, which lie above everything that the application draws, even its lock. */
export type CloseDateDialogs = () => void;
