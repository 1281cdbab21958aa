import type { DayKey } from '@/model/records';
import { themeAvailable } from '@/theme/catalogue/themeDays';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { THEMES } from '@/theme/catalogue/themes';

/**
 * The decorated themes that are available on a day: seasonal ones first, then the gems won, then
 * all others.
 */
export function offeredPlus(
  day: DayKey,
  region: string | null,
  gemsWon: readonly string[],
): ThemeDef[] {
  const plus = THEMES.filter((theme) => !theme.classic);
  return [
    ...plus.filter((theme) => theme.seasonal && themeAvailable(theme, day, region)),
    ...plus.filter((theme) => theme.gem && gemsWon.includes(theme.id)),
    ...plus.filter((theme) => !theme.seasonal && !theme.gem),
  ];
}

/** What can be in the user's own mix: every theme that can be worn all year round. */
export const mixable = (gemsWon: readonly string[]): ThemeDef[] =>
  THEMES.filter(({ id, seasonal, gem }) => !seasonal && (!gem || gemsWon.includes(id)));
