import { requireOptionalNativeModule } from 'expo';
import { beforeEach, expect, test, vi } from 'vitest';

vi.mock('expo', () => ({ requireOptionalNativeModule: vi.fn() }));

/** The service on a phone whose build brings this module, or none. */
async function on(module: object | null) {
  vi.mocked(requireOptionalNativeModule).mockReturnValue(module);
  return import('./index');
}

const fail = async () => {
  throw new Error('broken');
};

beforeEach(() => {
  vi.resetModules();
});

test('says what is missing where the application was built without it', async () => {
  const { reader, groupLinesOnDevice } = await on(null);
  const missing = 'Reading files needs the latest version of Vellumary.';
  await expect(reader.pdfText('a')).rejects.toThrow(missing);
  await expect(reader.recognizeText('a')).rejects.toThrow(missing);
  await expect(reader.scanDocument()).rejects.toThrow(missing);
  expect(await reader.isScanAvailable()).toBe(false);
  expect(await groupLinesOnDevice(['a'])).toBeNull();
});

test('offers no scan and no groups when asking for them fails', async () => {
  const { reader, groupLinesOnDevice } = await on({ isScanAvailable: fail, modelAvailable: fail });
  expect(await reader.isScanAvailable()).toBe(false);
  expect(await groupLinesOnDevice(['a'])).toBeNull();
});

test('groups lines only with a model that is there', async () => {
  const groups = [{ title: 'Food', lines: [0] }];
  const groupLines = async () => groups;
  const without = await on({ modelAvailable: () => false, groupLines });
  expect(await without.groupLinesOnDevice(['a'])).toBeNull();
  vi.resetModules();
  const having = await on({ modelAvailable: async () => true, groupLines });
  expect(await having.groupLinesOnDevice(['a'])).toEqual(groups);
});
