import { requireOptionalNativeModule } from 'expo';
import { beforeEach, expect, test, vi } from 'vitest';

vi.mock('expo', () => ({ requireOptionalNativeModule: vi.fn() }));
vi.mock('expo-file-system', () => ({}));
vi.mock('./readInPage', () => ({}));
vi.mock('../photos', () => ({}));
vi.mock('../photos/scalePicture', () => ({}));
vi.mock('../photos/takePicture', () => ({}));

/** The reader on a phone with this language model, or without one. */
async function on(model: object | null) {
  vi.mocked(requireOptionalNativeModule).mockReturnValue(model);
  return import('./index');
}

beforeEach(() => {
  vi.resetModules();
});

const groups = [{ title: 'Food', lines: [0] }];
const groupLines = async () => groups;

test.each([
  ['with one', { modelAvailable: async () => true, groupLines }, groups],
  ['without one', null, null],
  ['when it isn’t ready', { modelAvailable: () => false, groupLines }, null],
  ['when it fails', { modelAvailable: () => Promise.reject(new Error('broken')) }, null],
])('groups lines by a language model %s', async (_, model, answer) => {
  const { groupLinesOnDevice } = await on(model);
  expect(await groupLinesOnDevice(['a'])).toEqual(answer);
});
