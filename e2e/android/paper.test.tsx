import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { act, fireEvent, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import type { ReaderPageProps } from '@/platform/reader/ReaderPage';
import { PHONE_FOLDER } from './folder';

const CACHE = join(PHONE_FOLDER, 'cache');

/** The props of the hidden page that reads files, while it is open. Browser tests check how it reads them. */
const mockOpen: { page: ReaderPageProps | null } = { page: null };
jest.mock('@/platform/reader/ReaderPage', () => {
  const { useEffect } = require('react');
  return {
    __esModule: true,
    default: (props: ReaderPageProps) => {
      useEffect(() => {
        mockOpen.page = props;
        return () => {
          mockOpen.page = null;
        };
      }, []);
      return null;
    },
  };
});

const picked = join(CACHE, 'call sheet.pdf');
const addressOf = (path: string) => pathToFileURL(path).href;

/** The phone's camera, what scales its pictures, and its files. */
const mockPhone = {
  photographed: 0,
  takePicture: async () => {
    mockPhone.photographed += 1;
    const file = join(CACHE, `page${mockPhone.photographed}.jpg`);
    writeFileSync(file, 'JPEG');
    return { assets: [{ uri: addressOf(file) }] };
  },
  scale: async (uri: string) => {
    const small = uri.replace('.jpg', '.small.jpg');
    writeFileSync(new URL(small), 'small');
    return { saveAsync: async () => ({ uri: small }), release: () => {} };
  },
  pickFile: async () => ({ assets: [{ uri: addressOf(picked), name: 'call sheet.pdf' }] }),
};
jest.mock('expo-image-picker', () => ({
  requestCameraPermissionsAsync: async () => ({ granted: true }),
  launchCameraAsync: () => mockPhone.takePicture(),
}));
jest.mock('expo-image-manipulator', () => ({
  ImageManipulator: {
    manipulate: (uri: string) => ({ renderAsync: () => mockPhone.scale(uri), release: () => {} }),
  },
  SaveFormat: { JPEG: 'jpeg' },
}));
jest.mock('expo-document-picker', () => ({ getDocumentAsync: () => mockPhone.pickFile() }));

const press = async (name: string) =>
  fireEvent.press(await screen.findByRole('button', { name: new RegExp(`^${name}`) }));
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

async function pageInUse(): Promise<ReaderPageProps> {
  await waitFor(() => expect(mockOpen.page).not.toBeNull());
  return mockOpen.page as ReaderPageProps;
}

/** All of a file, as the page gets it. */
async function contentOf({ pieceOf }: ReaderPageProps, file: number): Promise<Buffer> {
  const pieces: Buffer[] = [];
  let from = 0;
  for (let piece = await pieceOf(file, from); piece; piece = await pieceOf(file, from)) {
    from += piece.length;
    pieces.push(Buffer.from(piece, 'base64'));
  }
  expect(pieces.length).toBeGreaterThan(0);
  return Buffer.concat(pieces);
}

const fragment = (text: string, page = 1) => ({ text, x: 0.1, y: 0.1, w: 0.3, h: 0.02, page });

const content = Buffer.alloc(1_000_001, 'PDF, ');
beforeAll(() => {
  mkdirSync(CACHE, { recursive: true });
  writeFileSync(picked, content);
});

it('stops reading a PDF when the user cancels', async () => {
  await renderRouter('./src/app', { initialUrl: '/import' });
  await press('A file');
  const left = await pageInUse();
  expect(left).toMatchObject({ kind: 'pdf', files: 1 });
  await press('Cancel');
  await waitFor(() => expect(mockOpen.page).toBeNull());
  await act(() => left.onRead({ fragments: [fragment('Too late')], pages: 1 }));
  expect(screen.queryByText('Check the page')).toBeNull();
});

it('creates a page from a PDF, which is read in pieces', async () => {
  await renderRouter('./src/app', { initialUrl: '/import' });
  await press('A file');
  const page = await pageInUse();
  expect((await contentOf(page, 0)).equals(content)).toBe(true);
  await act(() => page.onRead({ fragments: [fragment('Crew call 07:00')], pages: 1 }));
  await screen.findByText('Check the page');
  expect(mockOpen.page).toBeNull();
});

it('reads paper that the user photographs page by page, and deletes the photographs', async () => {
  await renderRouter('./src/app', { initialUrl: '/import' });
  await press('Scan paper');
  await press('Next Page');
  await screen.findByText('2 pages are ready');
  await press('Read Now');
  const page = await pageInUse();
  expect(page).toMatchObject({ kind: 'pictures', files: 2 });
  expect(String(await contentOf(page, 1))).toMatch(/^small/);
  await act(() => page.onPage(2, 2));
  await pass(500);
  await screen.findByText('Page 2 of 2');
  await act(() => page.onRead({ fragments: [fragment('Milk'), fragment('Bread', 2)], pages: 2 }));
  await screen.findByText('Check the page');
  expect(readdirSync(CACHE).filter((name) => name.endsWith('.jpg'))).toEqual([]);
});
