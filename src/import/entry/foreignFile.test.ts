import { expect, it } from 'vitest';
import { isForeign, nameIn } from './foreignFile';

it.each([
  ['content://com.android.providers.downloads.documents/document/12', true],
  ['CONTENT://com.example.files/plan.pdf', true],
  ['file:///storage/emulated/0/Download/plan.pdf', true],
  ['content://com.vellumary.app.FileSystemFileProvider/files/SQLite/notes.db', false],
  ['content://0@com.vellumary.app.SharingFileProvider/x', false],
  ['content://COM.vellumary.app.FileSystemFileProvider/x', false],
  ['content://com.vellumary%2eapp.SharingFileProvider/x', false],
  ['content://x\\com.vellumary.app/x', false],
  ['file:///data/user/0/com.vellumary.app/files/SQLite/notes.db', false],
  ['file:///data/data/com.vellumary.app/databases/RKStorage', false],
  ['file:///storage/../data/data/com.vellumary.app/x', false],
  ['file:///storage/%2e%2e/data/x', false],
  ['file:///storage/emulated/0/Android/data/com.vellumary.app/x', false],
  ['file:///proc/self/cwd/x', false],
  ['https://example.com/plan.pdf', false],
  ['/storage/plan.pdf', false],
])('tells whether %s belongs to another application: %s', (address, foreign) => {
  expect(isForeign(address)).toBe(foreign);
});

it('finds the name of a file in its address', () => {
  expect(nameIn('content://docs/document/primary%3ADownload%2Fmy%20budget.csv')).toBe(
    'my budget.csv',
  );
  expect(nameIn('file:///storage/plan.pdf?x=/y#z')).toBe('plan.pdf');
  expect(nameIn('content://docs/100%')).toBe('100%');
});
