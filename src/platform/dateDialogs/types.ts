import type { DayKey } from '@/model/records';

type Ask<Value> = {
  /** What the dialog opens on. */
  readonly value: Value;
  /** The colour of its buttons. */
  readonly accent: string;
  readonly onChange: (value: Value) => void;
};

/** Opens the phone's own calendar. Whoever leaves it has changed nothing. */
export type AskForDay = (ask: Ask<DayKey>) => void;

/** Opens the phone's own clock, for a neutral time such as "19:00". */
export type AskForTime = (ask: Ask<string>) => void;

/** Takes them from the screen, where they lie above everything that the application draws. */
export type CloseDateDialogs = () => void;
