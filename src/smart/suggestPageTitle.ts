import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { pageBlocks } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData, Page, TextSegment } from '@/model/records';
import { capitalise } from '@/model/text/capitalise';
import { visibleText } from '@/model/text/inlineMarks';
import { MAX_TITLE_WORDS, smartTitle } from './smartTitles';

const MAX_LENGTH = 40;

/**
 * Suggests a title for a page without one: the first title or heading on it that is short enough, or else the topic
 * of its first texts.
 */
export function suggestPageTitle(data: NoteData, page: Page): string | null {
  if (page.title.trim()) return null;
  const notes = pageBlocks(data, page.id);
  for (const name of notes.flatMap(namesIn)) {
    if (fits(name)) return capitalise(name);
  }
  for (const { segments } of notes) {
    for (const segment of segments) {
      const topic = segment.type === 'text' ? topicOf(segment) : '';
      if (fits(topic)) return topic;
    }
  }
  return null;
}

/** Cached by text, since it is called with each typed character. */
const topicOf = perRecord(({ text }: TextSegment) => smartTitle(text, { page: true })?.title ?? '');

function namesIn({ title, segments }: Block): string[] {
  const headings = segments.flatMap((segment) =>
    segment.type === 'heading' ? inTitleForm(segment.text) : [],
  );
  const name = inTitleForm(title);
  return name === DEFAULT_TEXT_TITLE ? headings : [name, ...headings];
}

/** inTitleForm('**Packing** list: ') // 'Packing list' */
const inTitleForm = (text: string) =>
  visibleText(text)
    .replace(/[:：]\s*$/, '')
    .replace(/\s+/g, ' ')
    .trim();

const fits = (title: string) =>
  title !== '' && title.length <= MAX_LENGTH && title.split(' ').length <= MAX_TITLE_WORDS;
