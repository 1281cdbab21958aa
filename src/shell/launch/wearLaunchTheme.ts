import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { readLocale } from '@/platform/locale';
import { useNotes } from '@/state/useNotes';
import { themeById } from '@/theme/catalogue/themeById';
import { holidayUntil } from '@/theme/catalogue/themeDays';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { launchTheme } from '@/theme/launchTheme';
import { tellAfterWriting } from '@/ui/dialog/afterWriting';

/** A holiday whose theme this start chose, until the user is told of it. */
let holiday: string | undefined;

/** Chooses the theme for this start as soon as the settings are loaded, before the first render. */
export function wearLaunchTheme(): void {
  const stop = useNotes.subscribe(wearOnce);
  wearOnce(useNotes.getState());

  function wearOnce({ hydrated }: { hydrated: boolean }): void {
    if (!hydrated) return;
    stop();
    wear();
  }
}

function wear(): void {
  const { settings, updateSettings } = useNotes.getState();
  const choice = launchTheme({
    current: settings.theme,
    mode: settings.randomTheme,
    before: settings.themeBeforeSeasonal,
    introduced: settings.holidaysIntroduced,
    day: todayKey(now()),
    date: new Date(now()),
    region: readLocale().region,
    mine: settings.themeMix,
    rand: Math.random,
  });
  holiday = choice.introduce;
  if (choice.theme !== settings.theme || choice.before !== settings.themeBeforeSeasonal) {
    updateSettings({ theme: choice.theme, themeBeforeSeasonal: choice.before });
  }
}

const KEPT = 40;

/** Tells the user once a year why the application has another theme on a holiday. */
export function introduceHoliday(): void {
  const key = holiday;
  holiday = undefined;
  if (!key) return;
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ holidaysIntroduced: [...settings.holidaysIntroduced, key].slice(-KEPT) });
  const [id = ''] = key.split(':');
  const theme = themeById(id);
  void tellAfterWriting(`${theme.name} is here`, holidayMessage(theme, todayKey(now())));
}

function holidayMessage(theme: ThemeDef, day: DayKey): string {
  const until = holidayUntil(theme, day)?.replace('Here ', '');
  const stay = until ? ` (${until})` : '';
  return `${theme.seasonal?.about ?? ''}\n\nVellumary is wearing the ${theme.name} theme${stay}. It goes back to the season’s theme after. Change it any time in Settings › Theme.`;
}
