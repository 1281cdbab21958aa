import { showTimelineLabels } from '@/model/plans/timelineMinutes';
import type {
  ColumnSide,
  ColumnsSegment,
  LinkSegment,
  ListSegment,
  LocationSegment,
  PhotoSegment,
  Segment,
  SumSegment,
} from '@/model/records';
import { writtenRows } from '@/model/rows/segmentRows';
import { aboutTotal } from '@/model/text/aboutTotal';
import { isWritten } from '@/model/text/isWritten';
import { normalizeUrl } from '@/model/text/linkAddress';
import { formatTotal, sumAmounts } from '@/model/text/money';
import { showLabel } from '@/model/time/showLabel';
import { gridTable } from './gridTable';
import { dirFor, escapeHtml, inlineHtml, linkHtml, paragraphs } from './html';
import { isLong, isPanorama, isShortList } from './room';
import { sketchSvg } from './sketchSvg';

/** What a segment looks like on paper. The classes are those of `CSS`. */
export function segmentHtml(segment: Segment): string {
  switch (segment.type) {
    case 'text':
      return paragraphs(segment.text);
    case 'checklist':
      return list(
        `ul class="${['check', ...columnClasses(segment)].join(' ')}"`,
        segment.items,
        ({ text, done }) => {
          const box = `<span class="box">${done ? '✓' : ''}</span>`;
          return `<li class="${done ? 'done' : ''}">${box}<span>${inlineHtml(text)}</span></li>`;
        },
      );
    case 'bullets':
      return list(
        isShortList(segment.items) ? `ul class="${columnClasses(segment).join(' ')}"` : 'ul',
        segment.items,
      );
    case 'numbered':
      return list(numberedElement(segment), segment.items);
    case 'timeline': {
      const labels = showTimelineLabels(segment.items.map(({ label }) => label));
      const rows = segment.items.map(({ text }, index) => [labels[index] ?? '', text] as const);
      return timeTable(rows.filter(([label, text]) => isWritten(label + text)));
    }
    case 'log':
      return timeTable(writtenRows(segment.items).map(({ time, text }) => [showLabel(time), text]));
    case 'tally':
      return amounts(
        segment.items
          .filter(({ text, count }) => isWritten(text) || count !== 0)
          .map(({ text, count }) => [text, String(count)]),
      );
    case 'sum':
      return sumTable(segment);
    case 'location':
      return placeHtml(segment);
    case 'link':
      return webLink(segment);
    case 'photo':
      return photoHtml(segment);
    case 'heading': {
      const level = segment.level === 1 ? 'h2' : 'h3';
      return `<${level}${dirFor([segment.text])}>${escapeHtml(segment.text)}</${level}>`;
    }
    case 'divider':
      return '<hr>';
    case 'table':
      return gridTable(segment.items);
    case 'callout':
      return isWritten(segment.text)
        ? `<div class="callout"${dirFor([segment.text])}><span class="bang">!</span><div>${paragraphs(segment.text)}</div></div>`
        : '';
    case 'toggle':
      return `<h3${dirFor([segment.title])}>${inlineHtml(segment.title)}</h3>${paragraphs(segment.text)}`;
    case 'columns':
      return `<div class="columns"${dirFor(columnTexts(segment))}>${side(segment.left)}${side(segment.right)}</div>`;
    case 'quote': {
      const who = isWritten(segment.who) ? `<cite>— ${escapeHtml(segment.who)}</cite>` : '';
      return isWritten(segment.text)
        ? `<blockquote${dirFor([segment.text])}>${paragraphs(segment.text)}${who}</blockquote>`
        : '';
    }
    case 'sketch':
      return sketchSvg(segment);
  }
}

/** The classes of a list: two columns for many short items, and whether it may go on on the next sheet. */
const columnClasses = (segment: ListSegment): readonly string[] =>
  isShortList(segment.items) ? ['two', ...(isLong([segment]) ? ['long'] : [])] : [];

/** Few steps are read downwards. Many short ones would leave half of each sheet empty. */
function numberedElement(segment: ListSegment): string {
  const names = [
    ...(segment.items.length > 99 ? ['hundreds'] : []),
    ...(isLong([segment]) ? columnClasses(segment) : []),
  ];
  return names.length > 0 ? `ol class="${names.join(' ')}"` : 'ol';
}

const plainItem = ({ text }: { readonly text: string }) => `<li>${inlineHtml(text)}</li>`;

function list<T extends { readonly text: string }>(
  element: string,
  items: readonly T[],
  itemHtml: (item: T) => string = plainItem,
): string {
  const [name] = element.split(' ');
  const side = dirFor(items.map(({ text }) => text));
  return `<${element}${side}>${writtenRows(items).map(itemHtml).join('')}</${name}>`;
}

/** A time stays on one line. A longer label is words, and gets a column to stand in. */
const LONGEST_TIME = 19;

/** The cell of a time, or of whatever else stands there. */
export function timeCell(label: string): string {
  const name = label.length > LONGEST_TIME ? 'k words' : 'k';
  return `<td class="${name}">${escapeHtml(label)}</td>`;
}

const timeTable = (rows: readonly (readonly [label: string, text: string])[]): string =>
  table(
    'timeline',
    rows.map(([, text]) => text),
    rows.map(([label, text]) => `<tr>${timeCell(label)}<td>${inlineHtml(text)}</td></tr>`),
  );

const amountRow = ([text, amount]: readonly [text: string, amount: string]): string =>
  `<tr><td>${inlineHtml(text)}</td><td class="n">${escapeHtml(amount)}</td></tr>`;

const amounts = (rows: readonly (readonly [text: string, amount: string])[], total = ''): string =>
  table(
    'amounts',
    rows.map(([text]) => text),
    [...rows.map(amountRow), total],
  );

const table = (name: string, words: readonly string[], rows: readonly string[]) =>
  `<table class="${name}"${dirFor(words)}>${rows.join('')}</table>`;

function sumTable({ items }: SumSegment): string {
  const rows = items.filter(({ text, amount }) => isWritten(text + amount));
  const total = formatTotal(sumAmounts(rows.map(({ amount }) => amount)));
  const missing = aboutTotal(rows);
  const table = amounts(
    rows.map(({ text, amount }) => [text, amount]),
    `<tr class="total"><td>Total</td><td class="n">${escapeHtml(total)}</td></tr>`,
  );
  return missing ? `${table}<p class="muted">${escapeHtml(missing)}</p>` : table;
}

function placeHtml({ name, address }: LocationSegment): string {
  const street = address && `<br><span class="muted">${escapeHtml(address)}</span>`;
  return `<p class="place"${dirFor([name, address])}>📍 <strong>${escapeHtml(name)}</strong>${street}</p>`;
}

function webLink({ url, title }: LinkSegment): string {
  const link = linkHtml(normalizeUrl(url), escapeHtml(title || url));
  return `<p class="link"${dirFor([title ?? ''])}>${link}${title ? `<br><span class="muted">${escapeHtml(url)}</span>` : ''}</p>`;
}

/** The placeholder for a photo's address. Users can't write it: quotation marks in their texts are escaped. */
export const PHOTO_RE = /src="photo:([\w-]+\.jpg)"/g;

function photoHtml(segment: PhotoSegment): string {
  const { file, caption } = segment;
  const name = isPanorama(segment) ? 'photo wide' : 'photo';
  const text = caption && `<figcaption>${escapeHtml(caption)}</figcaption>`;
  const alt = escapeHtml(caption ?? 'Photo');
  return `<figure class="${name}"><img src="photo:${file}" alt="${alt}">${text ?? ''}</figure>`;
}

/** The items decide on which side columns begin, since new columns have English titles. */
const columnTexts = ({ left, right }: ColumnsSegment) => [
  ...[...left.items, ...right.items].map(({ text }) => text),
  left.title,
  right.title,
];

const side = ({ title, items }: ColumnSide): string =>
  `<div><h4>${escapeHtml(title)}</h4>${list('ul', items)}</div>`;
