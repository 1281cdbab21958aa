import { expect, it } from 'vitest';
import { defaultShareChoice } from './defaultShareChoice';

it.each([
  ['page', 'https://docs.google.com/x'],
  ['page', 'https://ACME.sharepoint.com/x'],
  ['today', 'https://notsharepoint.com/x'],
  ['page', 'https://www.smittenkitchen.com/'],
  ['page', 'https://example.com/Recipes/plum-pie'],
  ['today', 'https://example.com/recipes'],
  ['page', 'https://example.com/call-sheet.PDF?version=2'],
  ['today', 'https://example.com/call-sheet.pdf.html'],
  ['page', 'https://office.example.com/document/d/12/edit'],
  ['today', 'https://example.com/news/today'],
  ['today', 'no link'],
  ['today', ''],
])('offers %s for %j', (choice, url) => expect(defaultShareChoice({ url })).toBe(choice));

it('makes a page of a file', () => expect(defaultShareChoice({ file: 'a.txt' })).toBe('page'));
