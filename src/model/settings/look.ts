import { choice, flag, maybe, text, texts, time } from './fields';
import { deviceOnly, preference, synced, unite } from './setting';

export const lookSettings = {
  appearance: preference(choice('system', 'light', 'dark')),
  theme: preference(text('ruvo')),
  font: preference(text('geistMono')),
  randomTheme: preference(text('off')),
  themeMix: preference(texts()),
  /** The gem themes that the user has won. One that isn't won can't be worn. */
  gemsWon: synced(texts(), unite),
  themeBeforeSeasonal: preference(maybe(text())),
  holidaysIntroduced: synced(texts(), unite),

  lowSensory: preference(flag(false)),
  reduceMotion: preference(flag(false)),
  haptics: preference(flag(true)),
  /** The playful layer. Everything else stays calm without it. */
  crazyStyle: preference(flag(false)),
  /** The settings that were changed for Crazy Style, to be given back after it. */
  changedByCrazy: preference(texts()),
  /** Voices of themes, and small surprises. */
  funExtras: preference(flag(true)),
  funSeen: synced(texts(), unite),
  funLastAt: deviceOnly(maybe(time())),
};
