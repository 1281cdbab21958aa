import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { DEFAULT_THEME } from './catalogue/defaultTheme';
import { seasonalPick } from './catalogue/seasonalWindows';
import { themeById } from './catalogue/themeById';
import { themeAvailable } from './catalogue/themeDays';
import { THEME_KINDS, type ThemeKind } from './catalogue/themeKinds';

type LaunchInput = {
  /** The worn theme. */
  readonly current: string;
  /** One of `THEME_MIXES`. */
  readonly mode: string;
  /** The user's own theme, while a seasonal one is worn. */
  readonly before: string | null;
  /** The holidays whose theme was already introduced to the user, such as "christmas:2026". */
  readonly introduced: readonly string[];
  readonly day: DayKey;
  readonly date: Date;
  readonly region: string | null;
  /** The themes of the user's own mix. */
  readonly mine: readonly string[];
  /** Like `Math.random`. */
  readonly rand: () => number;
};

export type LaunchChoice = {
  readonly theme: string;
  readonly before: string | null;
  /** A holiday to introduce to the user, as in `introduced`. */
  readonly introduce?: string;
};

/** Chooses the theme at a start of the application. */
export function launchTheme(input: LaunchInput): LaunchChoice {
  const { current, mode, before, day, region } = input;
  if (mode === 'seasonal') return seasonalChoice(input);

  const isSeasonal = own(THEME_KINDS, current) === 'seasonal';
  if (!isSeasonal || themeAvailable(themeById(current), day, region)) {
    return { theme: pickRandomTheme(mode, current, input.rand, input.mine) ?? current, before };
  }
  // The days of the worn theme are over.
  const next = isLasting(before) ? before : pickRandomTheme('plus', current, input.rand);
  return { theme: next ?? DEFAULT_THEME.id, before: null };
}

function seasonalChoice(input: LaunchInput): LaunchChoice {
  const { current, day } = input;
  const theme = seasonalPick(day, input.date, input.region);
  const before = isLasting(current) ? current : input.before;
  const key = `${theme}:${day.slice(0, 4)}`;
  const isNews =
    theme !== current &&
    themeById(theme).seasonal?.kind === 'holiday' &&
    !input.introduced.includes(key);
  return isNews ? { theme, before, introduce: key } : { theme, before };
}

/** Whether a theme can be worn on every day. */
function isLasting(id: string | null): id is string {
  const kind = id === null ? undefined : own(THEME_KINDS, id);
  return kind !== undefined && kind !== 'seasonal';
}

const KINDS_OF: Readonly<Record<string, readonly ThemeKind[]>> = {
  off: [],
  seasonal: [],
  plus: ['plus'],
  free: ['classic'],
  mine: ['classic', 'plus', 'gem'],
};

/** The themes from which a mix chooses. */
export function randomPool(mode: string, mine: readonly string[] = []): string[] {
  const kinds = own(KINDS_OF, mode) ?? ['classic', 'plus']; // For a mix that is no longer offered.
  return Object.entries(THEME_KINDS)
    .filter(([id, kind]) => kinds.includes(kind) && (mode !== 'mine' || mine.includes(id)))
    .map(([id]) => id);
}

/** One of a mix's themes other than the current one, if it has another. */
export function pickRandomTheme(
  mode: string,
  current: string,
  rand: () => number,
  mine?: readonly string[],
): string | undefined {
  const others = randomPool(mode, mine).filter((id) => id !== current);
  return others[Math.floor(rand() * others.length) % others.length];
}
