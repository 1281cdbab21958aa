import type { ListKind } from '@/model/records';
import { capitalise } from '@/model/text/capitalise';

export type VoiceCommand =
  | {
      readonly kind: 'list';
      readonly listKind: ListKind;
      /** May be empty, as may the items, but not both. */
      readonly title: string;
      readonly items: readonly string[];
      readonly pinned: boolean;
    }
  | {
      readonly kind: 'note';
      /** May be empty, as may the text, but not both. */
      readonly title: string;
      readonly text: string;
      readonly pinned: boolean;
    }
  /** `to` is the name of a list, in lower case. */
  | { readonly kind: 'add'; readonly to: string; readonly items: readonly string[] };

const COURTESY_RE = /^(?:(?:please|hey|okay|ok|so) )*(?:(?:can|could|would) you )?(?:please )?/i;
const MAKE =
  '^(?:create|make|start|write|new|set up) (?:me )?(?:(?:an?|my) )?(?:new )?(pinned )?(?:new )?';
const COLON = '\\s*:\\s*';

const LIST_RE = new RegExp(
  `${MAKE}(?:(shopping|grocery|groceries|to[- ]?do|packing) )?` +
    '(numbered list|bullet(?:ed)? list|check ?list|list)' +
    '(?:,? (?:called|named|titled|for) (.+?))?' +
    `(?:(?:,? (?:with|of|containing|including) |${COLON})(.+))?$`,
  'i',
);
const NOTE_RE = new RegExp(
  `${MAKE}note(?:,? (?:called|named|titled) (.+?))?` +
    `(?:(?:,? (?:that says|which says|saying|that reads|reading|with) |${COLON})(.+))?$`,
  'i',
);
const ADD_RE = /^(?:add|put) (.+?) (?:to|on|onto) (?:(?:my|the) )?(.+?)(?: list)?$/i;

const SEPARATOR_RE = /\s*[,;]\s*(?:(?:and|then)\s+)?|\s+(?:and|then)\s+/i;

const tidy = (text = '') => text.trim().replace(/[.!?,;:\s]+$/, '');

/** spokenItems('milk, eggs and bread') // ['milk', 'eggs', 'bread'] */
const spokenItems = (text: string): readonly string[] =>
  text.split(SEPARATOR_RE).map(tidy).filter(Boolean);

/**
 * What a spoken sentence asks for, null when it is just words for a note.
 *
 *     parseVoiceCommand('Add salt and sugar to my baking list') // adds two items to 'baking'
 */
export function parseVoiceCommand(text: string): VoiceCommand | null {
  const said = tidy(text.replace(/\s+/g, ' ')).replace(COURTESY_RE, '');
  const list = LIST_RE.exec(said);
  return list ? listCommand(list) : (noteCommand(said) ?? addCommand(said));
}

function listCommand([, pinned, about, list = '', name, things = '']: RegExpExecArray) {
  const title = name ? capitalise(tidy(name)) : titleFor(about?.toLowerCase());
  const items = spokenItems(things);
  if (!title && items.length === 0) return null;
  return { kind: 'list', listKind: readListKind(list), title, items, pinned: !!pinned } as const;
}

function readListKind(list: string): ListKind {
  if (/^numbered/i.test(list)) return 'numbered';
  return /^bullet/i.test(list) ? 'bullets' : 'checklist';
}

function titleFor(about: string | undefined): string {
  if (!about) return '';
  if (about === 'packing') return 'Packing';
  return about.startsWith('to') ? 'To do' : 'Shopping';
}

function noteCommand(said: string): VoiceCommand | null {
  const [found, pinned, name, words] = NOTE_RE.exec(said) ?? [];
  const title = capitalise(tidy(name));
  const text = tidy(words);
  return found && (title || text) ? { kind: 'note', title, text, pinned: !!pinned } : null;
}

function addCommand(said: string): VoiceCommand | null {
  const [, things = '', name] = ADD_RE.exec(said) ?? [];
  const items = spokenItems(things);
  const to = tidy(name).toLowerCase();
  return to && items.length > 0 ? { kind: 'add', to, items } : null;
}
