import { strToU8, type Zippable, zipSync } from 'fflate';
import { describe, expect, it, test } from 'vitest';
import { nothingLeft } from './importSummary';
import { parseKeepNote, parseKeepZip } from './keep';
import { noteFromText } from './noteFromText';
import { parseNotionZip } from './notion';
import { parseDocxZip } from './word';

const MILLIS = 1_700_000_000_000;

const keepNote = (fields: object) =>
  JSON.stringify({
    color: 'DEFAULT',
    isTrashed: false,
    isPinned: false,
    isArchived: false,
    textContent: '',
    title: '',
    userEditedTimestampUsec: (MILLIS + 5) * 1000 + 999,
    createdTimestampUsec: MILLIS * 1000,
    ...fields,
  });

describe('a note of Google Keep', () => {
  it('has its text, its list and its times', () => {
    const json = keepNote({
      title: ' Groceries ',
      textContent: 'For the\r\nweekend\n',
      listContent: [{ text: 'Milk ', isChecked: true }, { text: ' ' }, { text: 'Eggs' }, null],
    });
    expect(parseKeepNote(json, 'Groceries.json')).toEqual({
      key: `keep:${MILLIS}:Groceries`,
      source: 'keep',
      title: 'Groceries',
      text: 'For the\nweekend',
      items: [
        { text: 'Milk', done: true },
        { text: 'Eggs', done: false },
      ],
      createdAt: MILLIS,
      editedAt: MILLIS + 5,
    });
  });

  it.each([
    ['no JSON', '{"title":'],
    ['no note', '["x"]'],
    ['in the bin', keepNote({ title: 'x', isTrashed: true })],
    ['empty', keepNote({ textContent: '\n' })],
    [
      'without a time',
      keepNote({ title: 'x', createdTimestampUsec: 0, userEditedTimestampUsec: -1 }),
    ],
  ])('is left out when it is %s', (_, json) => {
    expect(parseKeepNote(json, 'x.json')).toBeNull();
  });

  it('says that its pictures stay behind, even if it has nothing else', () => {
    const left = nothingLeft();
    const attachments = [{ filePath: 'a.jpg', mimetype: 'image/jpeg' }];
    parseKeepNote(keepNote({ attachments, isTrashed: true }), 'x.json', left);
    expect(left.hasMedia).toBe(false);
    expect(parseKeepNote(keepNote({ attachments }), 'x.json', left)).toBeNull();
    expect(left.hasMedia).toBe(true);
  });

  it('uses its other time if one is missing or invalid', () => {
    const json = keepNote({ title: 'x', createdTimestampUsec: 1e20 });
    expect(parseKeepNote(json, 'x.json')).toMatchObject({ createdAt: MILLIS + 5 });
  });
});

describe('an export of Google Keep', () => {
  const export_ = (folder: string): Zippable => ({
    'Takeout/archive_browser.html': strToU8('<html>'),
    [`Takeout/${folder}/Second.json`]: strToU8(keepNote({ title: 'Second' })),
    [`Takeout/${folder}/Second.html`]: strToU8('<html>'),
    [`Takeout/${folder}/First.json`]: strToU8(
      keepNote({ title: 'First', createdTimestampUsec: 5e6 }),
    ),
    [`Takeout/${folder}/First.html`]: strToU8('<html>'),
    [`Takeout/${folder}/photo.jpg`]: new Uint8Array(500),
    'Takeout/Photos/photo.jpg.json': strToU8(keepNote({ title: 'A photo' })),
  });

  it.each(['Keep', 'Google Notizen', 'Нотатки'])(
    'is found in "%s", oldest first',
    async (folder) => {
      const notes = await parseKeepZip(zipSync(export_(folder)));
      expect(notes.map(({ title }) => title)).toEqual(['First', 'Second']);
    },
  );
});

test.each([
  ['x.md', '# Groceries\n\n- [ ] milk\n- [x] eggs', 'Groceries', '', ['milk', 'eggs']],
  ['errands.TXT', 'Call Ada', 'errands', 'Call Ada', undefined],
  ['a.txt', '\uFEFFTitle\r\n\r\nOne\rTwo\n', 'Title', 'One\nTwo', undefined],
  ['a.txt', `${'x'.repeat(61)}\nmore`, 'a', `${'x'.repeat(61)}\nmore`, undefined],
  ['List.md', '- [ ] milk\n* [X] eggs', 'List', '', ['milk', 'eggs']],
  ['a.md', 'Plan\n- [ ] milk\nand more', 'Plan', '- [ ] milk\nand more', undefined],
  ['a.md', '---\r\ntags: [lake]\r\n---\r\n# Plan\r\n- [ ] milk', 'Plan', 'tags: lake', ['milk']],
  [
    'a.md',
    '---\ntitle: Plan\nid: x\n---\n\nGo by train',
    'Plan',
    'id: x\n\nGo by train',
    undefined,
  ],
  [
    'Plan.md',
    '---\ntags: lake\n---\n\nGo by train',
    'Plan',
    'tags: lake\n\nGo by train',
    undefined,
  ],
])('the text file %s %j becomes a note', (name, written, title, text, items) => {
  const note = noteFromText(name, written, 5, 'apple');
  expect(note).toMatchObject({ key: `apple:${name}:5`, title, text, createdAt: 5, editedAt: 5 });
  expect(note?.items?.map((item) => item.text)).toEqual(items);
  expect(noteFromText(name, ' \n', 5, 'apple')).toBeNull();
});

describe('an export of Notion', () => {
  const ID = '0123456789abcdef0123456789abcdef';
  const read = (files: Zippable) => parseNotionZip(zipSync(files), MILLIS);

  it('contains its pages by title, also from archives within it', async () => {
    const part = zipSync({
      [`Home/Trip Plan ${ID}.md`]: strToU8('# Trip Plan\n\nDay one\n\n## Day two\n'),
      'Home/deeper.zip': zipSync({
        [`Áno ${ID}.md`]: strToU8('# Áno\n'),
        'deepest.zip': zipSync({ 'ignored.md': strToU8('x') }),
      }),
    });
    const notes = await read({
      'Part-1.zip': [part, { level: 0 }],
      'index.html': strToU8('x'),
      '__MACOSX/._x.md': strToU8('x'),
      [`Zoo ${ID}.md`]: strToU8('## Animals\nAll'),
    });
    expect(notes.map(({ key, title, text }) => [key, title, text])).toEqual([
      [`notion:Áno ${ID}.md`, 'Áno', 'Áno'],
      [`notion:Home/Trip Plan ${ID}.md`, 'Trip Plan', 'Day one\n\n## Day two'],
      [`notion:Zoo ${ID}.md`, 'Zoo', '## Animals\nAll'],
    ]);
  });

  it('has the whole title of a page whose file name has only its beginning', async () => {
    const [note] = await read({ [`What we ${ID}.md`]: strToU8('# What: we do next?\nRest') });
    expect(note).toMatchObject({ title: 'What: we do next?', text: 'Rest' });
  });

  it('may contain an archive that is larger than any page', async () => {
    const picture = new Uint8Array(31 << 20);
    const part = zipSync({ 'a.md': strToU8('a'), 'a.png': [picture, { level: 0 }] });
    expect(await read({ 'Part-1.zip': [part, { level: 0 }] })).toHaveLength(1);
  });
});

it('reads the Word documents in an export of Google Docs', async () => {
  const word = (...paragraphs: string[]) =>
    zipSync({
      'word/document.xml': strToU8(
        `<w:document><w:body>${paragraphs.join('')}</w:body></w:document>`,
      ),
    });
  const para = (text: string, style = '') =>
    `<w:p><w:pPr><w:pStyle w:val="${style}"/></w:pPr><w:r><w:t>${text}</w:t></w:r></w:p>`;
  const archive = zipSync({
    'Takeout/Drive/Trip.docx': word(para('#1 Trip', 'Title'), para('Pack'), para('Leave')),
    'Takeout/Drive/Plain.DOCX': word(para('One'), para('Two')),
    'Takeout/Drive/Empty.docx': word(),
    'Takeout/Drive/photo.jpg': strToU8('x'),
    'Takeout/Drive/Has a password.docx': strToU8('x'),
    'Takeout/Drive/~$Trip.docx': strToU8('x'),
  });
  const left = nothingLeft();
  const notes = await parseDocxZip(archive, MILLIS, left);
  expect(left).toEqual({ unread: ['Has a password.docx'], hasMedia: false });
  expect(notes.map(({ key, title, text }) => [key, title, text])).toEqual([
    ['gdocs:Trip.docx', '#1 Trip', 'Pack\nLeave'],
    ['gdocs:Plain.DOCX', 'Plain', 'One\nTwo'],
  ]);
});
