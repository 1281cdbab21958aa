import { expect, it } from 'vitest';
import { makeListSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { Segment } from '@/model/records';
import type { SmartFormatUndo } from './smartFormat';
import {
  changedContent,
  madeKinds,
  onlyBolded,
  smartFormatMessage,
  typedCard,
  typedText,
} from './smartFormatReport';

const original = makeTextSegment('Tea at **3pm**');
const record = (produced: readonly Segment[], more: Partial<SmartFormatUndo> = {}) => ({
  blockId: 'note',
  original,
  produced,
  bolded: [],
  ...more,
});
const title = { from: 'My Note', to: 'Tea' };
const list = makeListSegment('bullets');
const plan: Segment = { id: 'p', type: 'timeline', items: [] };

it.each<[string, SmartFormatUndo[]]>([
  ['Made it a list', [record([original, list])]],
  ['Made 2 lists · titled Tea', [record([list, makeListSegment('numbered')], { title })]],
  ['Made 2 sections', [record([list]), record([plan])]],
  ['Titled Tea', [record([original], { title })]],
  ['Bolded 3pm · titled Tea', [record([original], { bolded: ['3pm', '3pm'], title })]],
  ['Bolded 3pm, Anna and more', [record([original], { bolded: ['3pm', 'Anna', 'Bob'] })]],
  ['Smart Format applied', []],
])('says “%s”', (message, undo) => expect(smartFormatMessage(undo)).toBe(message));

it('distinguishes bold text from new segments', () => {
  const bolded = [record([makeTextSegment('Tea')], { bolded: ['3pm'] })];
  const made = [record([original, list], { bolded: ['3pm'] })];
  const titled = [record([original], { title })];
  expect([bolded, made, titled, []].map(onlyBolded)).toEqual([true, false, false, false]);
  expect([bolded, made, titled, []].map(changedContent)).toEqual([true, true, false, false]);
  expect(madeKinds([...made, ...made])).toEqual(['bullets']);
  expect(typedText([...made, ...titled])).toBe('Tea at 3pm\nTea at 3pm');
});

it('shows the typed text for the first ten changes, and for each new kind', () => {
  const seen = { kinds: ['bullets'], always: false };
  expect(typedCard({ ...seen, count: 9 }, ['bullets'])).toEqual({
    show: true,
    count: 10,
    kinds: ['bullets'],
  });
  expect(typedCard({ ...seen, count: 10 }, ['bullets']).show).toBe(false);
  expect(typedCard({ ...seen, count: 10 }, ['log'])).toEqual({
    show: true,
    count: 11,
    kinds: ['bullets', 'log'],
  });
  expect(typedCard({ ...seen, count: 10, always: true }, []).show).toBe(true);
});
