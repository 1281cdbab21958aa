import type { DayKey, FolderLook, Millis, Preset, Schedule, Starter } from './records';

type Appearance = 'system' | 'light' | 'dark';
export type PagesSort = 'date' | 'edited' | 'az';

/** The day streak of Crazy Style. */
export type CrazyStreak = {
  readonly last: DayKey | null;
  readonly count: number;
  readonly best: number;
};

/** Experience, counts and achievements of Crazy Style. */
export type CrazyProgress = {
  readonly xp: number;
  readonly ticks: number;
  readonly lists: number;
  readonly shiny: number;
  readonly crits: number;
  readonly combo: number;
  /** Achievement id to the time it was earned. */
  readonly earned: Readonly<Record<string, Millis>>;
  readonly today: { readonly day: string; readonly lists: number; readonly beforeNoon: number };
  readonly lastListAt: Millis | null;
};

/** Today's coins. */
type CrazyJar = { readonly day: string; readonly n: number };

/** How many geodes were opened, and what was found in them. */
export type GeodeLog = {
  readonly cracked: number;
  readonly shelf: Readonly<Record<string, number>>;
};

/** Memory of the games and cards on Today. */
type CrazyWidgets = {
  readonly pair: unknown;
  readonly geodesDay: DayKey | null;
  readonly petSeen: unknown;
  readonly fortuneDay: DayKey | null;
  readonly peelDay: DayKey | null;
  readonly bests: Readonly<Record<string, number>>;
};

export type GameSkill =
  'woodcutting' | 'fishing' | 'mining' | 'cooking' | 'crafting' | 'farming' | 'combat';

/** The whole save of the role-playing game. It travels as one value. */
export type GameSave = {
  readonly xp: Readonly<Record<GameSkill, number>>;
  readonly bank: Readonly<Record<string, number>>;
  readonly owned: readonly string[];
  readonly worn: Readonly<Record<string, string>>;
  readonly actions: number;
  readonly nextEventAt: number;
  readonly target: Readonly<Record<string, string>>;
  readonly last: string;
  readonly coins: number;
  readonly found: readonly string[];
  readonly pets: readonly string[];
  readonly pet: string | null;
  readonly plots: readonly { readonly seed: string | null; readonly at: number }[];
  readonly quests: {
    readonly day: string;
    readonly list: readonly unknown[];
    readonly bonus: boolean;
  };
  readonly merchant: unknown;
  readonly playMs: Millis;
};

/** Id to deletion time of everything that was deleted, so that nothing brings it back. */
export type Tombstones = Readonly<Record<string, Millis>>;

/** Every choice of the user and everything a feature must remember over a restart. */
export type Settings = {
  readonly showTimestamps: boolean;
  readonly smartFormat: boolean;
  readonly smartBold: boolean;
  readonly smartTitles: boolean;
  /** How many Smart Format toasts with changed content were shown. */
  readonly typedCardCount: number;
  readonly typedCardKinds: readonly string[];
  readonly typedCardAlways: boolean;
  readonly appearance: Appearance;
  readonly theme: string;
  readonly font: string;
  readonly lockRuvo: boolean;
  readonly lockHideOutside: boolean;
  readonly openToTyping: boolean;
  readonly leftAt: Millis | null;
  readonly recentSearches: readonly string[];
  readonly looseEndsHandled: readonly string[];
  readonly secretNudged: readonly string[];
  readonly lockSuggestDismissed: readonly string[];
  readonly aisleDismissed: readonly string[];
  readonly calendarDismissed: readonly string[];
  readonly lockSuggestOff: boolean;
  readonly shareExplained: boolean;
  readonly shareName: string;
  readonly topOfMind: boolean;
  readonly topOfMindPosted: DayKey | null;
  readonly topOfMindPostedSummary: string | null;
  readonly topOfMindDoneFor: DayKey | null;
  readonly reminderSnoozes: Readonly<Record<string, unknown>>;
  readonly syncProvider: string | null;
  readonly syncTombstones: Tombstones;
  readonly shareBases: Readonly<Record<string, unknown>>;
  readonly syncLastAt: Millis | null;
  /** When notes from elsewhere, the cloud or a backup, were last merged into these. */
  readonly syncMergedAt: Millis | null;
  readonly syncAccount: string | null;
  readonly syncICloudId: string | null;
  readonly syncDevice: string;
  readonly sharesImported: readonly string[];
  readonly linkPreviews: boolean;
  readonly printFooter: boolean;
  readonly pageWidgets: Readonly<Record<string, string>>;
  readonly pagesSort: PagesSort | null;
  readonly onboarded: boolean;
  readonly tipsSeen: readonly string[];
  readonly smartUsed: boolean;
  readonly backupAuto: boolean;
  readonly lastBackupAt: Millis | null;
  readonly userPresets: readonly Preset[];
  readonly userStarters: readonly Starter[];
  readonly schedules: readonly Schedule[];
  readonly scheduleNotices: boolean;
  readonly checkIn: boolean;
  readonly windDown: boolean;
  readonly windDownTime: string;
  readonly windDownDismissed: DayKey | null;
  readonly checkInTime: string;
  readonly smartOff: readonly string[];
  readonly itemReminders: boolean;
  readonly funExtras: boolean;
  readonly pagesShowFiled: boolean;
  readonly randomTheme: string;
  readonly themeMix: readonly string[];
  readonly gemsWon: readonly string[];
  readonly geodes: GeodeLog;
  readonly crazyWidgets: CrazyWidgets;
  readonly themeBeforeSeasonal: string | null;
  readonly holidaysIntroduced: readonly string[];
  readonly lowSensory: boolean;
  readonly focusMode: boolean;
  readonly weeklyRecap: boolean;
  readonly recapClosed: string | null;
  readonly reduceMotion: boolean;
  readonly haptics: boolean;
  readonly crazyStyle: boolean;
  readonly crazyStreak: CrazyStreak;
  readonly crazyProgress: CrazyProgress;
  readonly crazyJar: CrazyJar;
  readonly wiggleton: GameSave;
  readonly squigOutside: boolean;
  readonly crashReports: boolean;
  readonly crashAsked: boolean;
  /** Inbox name to the keys already applied. */
  readonly inboxApplied: Readonly<Record<string, readonly string[]>>;
  readonly folderLooks: Readonly<Record<string, FolderLook>>;
  readonly funSeen: readonly string[];
  readonly funLastAt: Millis | null;
  readonly installedAt: Millis | null;
};

export const DEFAULT_SETTINGS: Settings = {
  showTimestamps: true,
  smartFormat: true,
  smartBold: true,
  smartTitles: true,
  typedCardCount: 0,
  typedCardKinds: [],
  typedCardAlways: false,
  appearance: 'system',
  theme: 'ruvo',
  font: 'geistMono',
  lockRuvo: false,
  lockHideOutside: true,
  openToTyping: true,
  leftAt: null,
  recentSearches: [],
  looseEndsHandled: [],
  secretNudged: [],
  lockSuggestDismissed: [],
  aisleDismissed: [],
  calendarDismissed: [],
  lockSuggestOff: false,
  shareExplained: false,
  shareName: '',
  topOfMind: false,
  topOfMindPosted: null,
  topOfMindPostedSummary: null,
  topOfMindDoneFor: null,
  reminderSnoozes: {},
  syncProvider: null,
  syncTombstones: {},
  shareBases: {},
  syncLastAt: null,
  syncMergedAt: null,
  syncAccount: null,
  syncICloudId: null,
  syncDevice: '',
  sharesImported: [],
  linkPreviews: false,
  printFooter: true,
  pageWidgets: {},
  pagesSort: null,
  onboarded: false,
  tipsSeen: [],
  smartUsed: false,
  backupAuto: false,
  lastBackupAt: null,
  userPresets: [],
  userStarters: [],
  schedules: [],
  scheduleNotices: true,
  checkIn: false,
  windDown: false,
  windDownTime: '21:00',
  windDownDismissed: null,
  checkInTime: '18:00',
  smartOff: [],
  itemReminders: true,
  funExtras: true,
  pagesShowFiled: false,
  randomTheme: 'off',
  themeMix: [],
  gemsWon: [],
  geodes: { cracked: 0, shelf: {} },
  crazyWidgets: {
    pair: null,
    geodesDay: null,
    petSeen: null,
    fortuneDay: null,
    peelDay: null,
    bests: {},
  },
  themeBeforeSeasonal: null,
  holidaysIntroduced: [],
  lowSensory: false,
  focusMode: false,
  weeklyRecap: true,
  recapClosed: null,
  reduceMotion: false,
  haptics: true,
  crazyStyle: false,
  crazyStreak: { last: null, count: 0, best: 0 },
  crazyProgress: {
    xp: 0,
    ticks: 0,
    lists: 0,
    shiny: 0,
    crits: 0,
    combo: 0,
    earned: {},
    today: { day: '', lists: 0, beforeNoon: 0 },
    lastListAt: null,
  },
  crazyJar: { day: '', n: 0 },
  wiggleton: {
    xp: { woodcutting: 0, fishing: 0, mining: 0, cooking: 0, crafting: 0, farming: 0, combat: 0 },
    bank: {},
    owned: [],
    worn: {},
    actions: 0,
    nextEventAt: 15,
    target: {},
    last: 'woodcutting',
    coins: 0,
    found: [],
    pets: [],
    pet: null,
    plots: [
      { seed: null, at: 0 },
      { seed: null, at: 0 },
      { seed: null, at: 0 },
    ],
    quests: { day: '', list: [], bonus: false },
    merchant: null,
    playMs: 0,
  },
  squigOutside: false,
  crashReports: false,
  crashAsked: false,
  inboxApplied: {},
  folderLooks: {},
  funSeen: [],
  funLastAt: null,
  installedAt: null,
};
