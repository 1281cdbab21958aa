import type { ThemeKind, ThemeOf } from '@/theme/catalogue/themeKinds';
import { DEFAULT_VOICE } from './defaultVoice';
import type { Endings, Voice, VoiceKey } from './voice';

type Always = 'pinned' | 'smartLead' | 'allDone' | 'emptyPages';
type Classic =
  Always | 'unpinned' | 'following' | 'unfollowed' | 'scheduled' | 'unscheduled' | 'emptySaved';

/** The lines that every theme of a kind says in words of its own. */
type OwnLines = {
  readonly classic: Classic;
  readonly plus: Classic | 'deleted' | 'folderRemoved';
  readonly seasonal: Always | 'checkIn';
  readonly gem: Always | 'checkIn' | 'deleted';
};

/** One voice as its author writes it. What it leaves out is said as in the default voice. */
type VoiceRow = Omit<Voice, 'lateFooter' | 'lines'> & {
  readonly lateFooter?: string;
  readonly lines: Readonly<Partial<Record<VoiceKey, string>>>;
};

/** The least that a theme of a kind has to say. */
type RowOf<Kind extends ThemeKind> = VoiceRow & {
  readonly lines: Readonly<Record<OwnLines[Kind], string>>;
} & (Kind extends 'classic' ? unknown : { readonly lateFooter: string; readonly endings: Endings });

const { endings: _, ...words } = DEFAULT_VOICE;
/** Stands in for the words that a theme still lacks. Take it away, and the type-check asks for each. */
export const UNWRITTEN = words;

type VoiceRows<Kind extends ThemeKind> = {
  readonly [Id in Exclude<ThemeOf<Kind>, 'ruvo'>]: RowOf<Kind>;
};

/** The voices of all themes of a kind. */
export function defineVoices<Kind extends ThemeKind>(
  rows: VoiceRows<Kind>,
): Readonly<Record<string, Voice>> {
  const entries = Object.entries<VoiceRow>(rows);
  return Object.fromEntries(entries.map(([id, row]) => [id, withDefaults(row)]));
}

function withDefaults(row: VoiceRow): Voice {
  const { lateFooter, lines } = DEFAULT_VOICE;
  return { lateFooter, ...row, lines: { ...lines, ...row.lines } };
}
