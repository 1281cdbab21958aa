// Removes everything the user wrote from crash reports. Only what is known to be harmless is sent.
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

/** A quotation mark. An apostrophe inside a word isn't one. */
const MARK = `["“”„«»\`‘]|(?<!\\p{L})['’]|['’](?!\\p{L})`;
/**
 * An error message may quote a note, which may contain quotation marks itself. So this matches from the first mark
 * to the last, or to the end if there is only one, as in a message that was cut off.
 */
const QUOTED_RE = new RegExp(`(${MARK})(?:[^]*(${MARK})|[^]*)`, 'u');
/** 'https://example.com/a', 'www.example.com' and 'example.com:443/a'. */
const LINK_RE = /(?<![\w+.-])(?:[a-z][\w+.-]*:\/\/|www\.|[\w-]+(?:\.[\w-]+)+(?::\d+)?\/)\S*/gi;
// The lookbehind lets a match begin only at the start of a word. Without it, a long word would take seconds.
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
    ...without(report, FREE_TEXT_FIELDS),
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

/** Fields of a report that may contain any text. */
const FREE_TEXT_FIELDS = new Set([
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
  // The device's name often contains its owner's.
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
