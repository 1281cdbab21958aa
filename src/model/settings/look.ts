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
  /** Names of the settings that turning Crazy Style on has changed. Turning it off restores them. */
  changedByCrazy: preference(texts()),
  /** Voices of themes, and small surprises. */
  funExtras: preference(flag(true)),
  funSeen: synced(texts(), unite),
  funLastAt: deviceOnly(maybe(time())),
};
