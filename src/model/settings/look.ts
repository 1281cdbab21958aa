import { choice, flag, maybe, text, texts, time } from './fields';
import { deviceOnly, kept, preference, unite } from './setting';

export const lookSettings = {
  appearance: preference(choice('system', 'light', 'dark')),
  theme: preference(text('ruvo')),
  font: preference(text('geistMono')),
  randomTheme: preference(text('off')),
  themeMix: preference(texts()),
  /** The themes that can only be worn by who has won them. */
  gemsWon: kept(texts(), unite),
  themeBeforeSeasonal: preference(maybe(text())),
  holidaysIntroduced: kept(texts(), unite),

  lowSensory: preference(flag(false)),
  reduceMotion: preference(flag(false)),
  haptics: preference(flag(true)),
  /** The playful layer. Everything else stays calm without it. */
  crazyStyle: preference(flag(false)),
  /** Voices of themes, and small surprises. */
  funExtras: preference(flag(true)),
  funSeen: kept(texts(), unite),
  funLastAt: deviceOnly(maybe(time())),
};
