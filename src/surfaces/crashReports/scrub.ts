// A report says what went wrong in the application, and nothing of what its user wrote. What isn't
// known to be harmless stays here.
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Breadcrumb, Report } from '@/platform/crashReporter/types';

const BREADCRUMBS = new Set([
  'navigation',
  'app.lifecycle',
  'device.event',
  'device.orientation',
  'touch',
]);
const CONTEXTS = new Set(['app', 'os', 'device', 'runtime', 'react_native_context']);
const TAGS = new Set([
  ...['environment', 'release', 'dist', 'os', 'os.name', 'device', 'device.family'],
  ...['event.origin', 'event.environment', 'level', 'handled', 'mechanism'],
]);
const LONGEST_TEXT = 300;

/** A mark that opens or closes a quotation: an apostrophe inside a word is none. */
const MARK = `["“”„«»\`‘]|(?<!\\p{L})['’]|['’](?!\\p{L})`;
/**
 * An error quotes the text it stumbled over, which may hold quotes of its own. So all of it goes, from
 * the first mark to the last, and to the end where only one is left of a text that was cut off.
 */
const QUOTED_RE = new RegExp(`(${MARK})(?:[^]*(${MARK})|[^]*)`, 'u');
/** 'https://example.com/a', 'www.example.com' and 'example.com:443/a': an address tells what somebody reads. */
const LINK_RE = /(?<![\w+.-])(?:[a-z][\w+.-]*:\/\/|www\.|[\w-]+(?:\.[\w-]+)+(?::\d+)?\/)\S*/gi;
// One begins where its letters do: tried from each of them, a long word would take seconds.
const EMAIL_RE = /(?<![\w.+-])[\w.+-]+@[\w-]+\.[\w.-]+/g;
const LONG_NUMBER_RE = /\+?\d[\d\s-]{6,}\d/g;

/**
 *     scrubText('No list "Gifts for Ann" on 2026-03-05') // 'No list "…" on <number>'
 */
export function scrubText(text: string): string {
  return text
    .replace(QUOTED_RE, (_, first: string, last = '') => `${first}…${last}`)
    .replace(LINK_RE, '<link>')
    .replace(EMAIL_RE, '<email>')
    .replace(LONG_NUMBER_RE, '<number>')
    .slice(0, LONGEST_TEXT);
}

export function scrubBreadcrumb({ category, type, level, timestamp }: Breadcrumb) {
  return BREADCRUMBS.has(category ?? '') ? { category, type, level, timestamp } : null;
}

export function scrubReport<T extends Report>(report: T): T {
  const { message, exception, breadcrumbs, contexts, tags } = report;
  return {
    ...without(report, WORDY),
    ...(message !== undefined && { message: scrubMessage(message) }),
    ...(exception && {
      exception: {
        ...exception,
        values: exception.values?.map((error) =>
          isText(error.value) ? { ...error, value: scrubText(error.value) } : error,
        ),
      },
    }),
    ...(breadcrumbs && {
      breadcrumbs: breadcrumbs.flatMap((crumb) => scrubBreadcrumb(crumb) ?? []),
    }),
    ...(contexts && { contexts: scrubContexts(contexts) }),
    ...(tags && { tags: only(tags, TAGS) }),
  } as T;
}

/** What may hold anything. */
const WORDY = new Set([
  'extra',
  'user',
  'request',
  'server_name',
  'logentry',
  'transaction',
  'spans',
]);

function scrubMessage(message: NonNullable<Report['message']>): Report['message'] {
  if (isText(message)) return scrubText(message);
  return { formatted: scrubText(message.formatted ?? message.message ?? '') };
}

function scrubContexts(contexts: Readonly<Record<string, unknown>>) {
  const kept = Object.entries(only(contexts, CONTEXTS)).filter(([, value]) => isPlainRecord(value));
  // Many call their phone by their own name.
  return Object.fromEntries(
    kept.map(([name, value]) => [
      name,
      name === 'device' ? without(value as object, new Set(['name'])) : value,
    ]),
  );
}

const only = (record: object, names: ReadonlySet<string>) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => names.has(name)));

const without = (record: object, names: ReadonlySet<string>) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !names.has(name)));
