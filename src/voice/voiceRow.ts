import type { ThemeKind, ThemeOf } from '@/theme/catalogue/themeKinds';
import { DEFAULT_VOICE } from './defaultVoice';
import type { Endings, Voice, VoiceKey } from './voice';

type Always = 'pinned' | 'smartLead' | 'allDone' | 'emptyPages';
type Classic =
  Always | 'unpinned' | 'following' | 'unfollowed' | 'scheduled' | 'unscheduled' | 'emptySaved';
type Character = Exclude<VoiceKey, 'movedTomorrow'>;

/** The lines that every theme of a kind says in words of its own. */
type OwnLines = {
  readonly classic: Classic;
  readonly plus: Character;
  readonly seasonal: Always | 'checkIn';
  readonly gem: Always | 'checkIn' | 'deleted';
};

/** The themes that say less or more than their kind. */
type OtherLines = {
  readonly terminal: Exclude<Character, 'checkIn'>;
  readonly spooky: Character;
  readonly xmas: Character;
};

/** One voice as its author writes it. What it leaves out is said as in the default voice. */
type VoiceRow = Omit<Voice, 'lateFooter' | 'lines'> & {
  readonly lateFooter?: string;
  readonly lines: Readonly<Partial<Record<VoiceKey, string>>>;
};

/** The least that a theme has to say. */
type RowOf<Kind extends ThemeKind, Id> = VoiceRow & {
  readonly lines: Readonly<
    Record<Id extends keyof OtherLines ? OtherLines[Id] : OwnLines[Kind], string>
  >;
} & (Kind extends 'classic' ? unknown : { readonly lateFooter: string; readonly endings: Endings });

type VoiceRows<Kind extends ThemeKind> = {
  readonly [Id in Exclude<ThemeOf<Kind>, 'ruvo'>]: RowOf<Kind, Id>;
};

/** Theme id to voice. */
export type Voices = Readonly<Record<string, Voice>>;

/** The voices of all themes of a kind. */
export function defineVoices<Kind extends ThemeKind>(rows: VoiceRows<Kind>): Voices {
  const entries = Object.entries<VoiceRow>(rows);
  return Object.fromEntries(entries.map(([id, row]) => [id, withDefaults(row)]));
}

function withDefaults(row: VoiceRow): Voice {
  const { lateFooter, lines } = DEFAULT_VOICE;
  return { lateFooter, ...row, lines: { ...lines, ...row.lines } };
}
