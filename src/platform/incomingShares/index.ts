import { ShareIntentModule } from 'expo-share-intent';
import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import type { IncomingShare, OnShare } from './types';

export const onShare: OnShare = (listener) => {
  const intake = ShareIntentModule;
  if (!intake) return () => {};
  const subscription = intake.addListener('onChange', ({ value }: { value: unknown }) => {
    const shared = readShare(value);
    if (shared) listener(shared);
  });
  // What started the application waits to be asked for. What comes later is told by itself.
  Promise.resolve(intake.getShareIntent('')).catch(() => {});
  return () => subscription.remove();
};

function readShare(value: unknown): IncomingShare | undefined {
  if (!isPlainRecord(value)) return undefined;
  if (Array.isArray(value.files)) return readFile(value.files[0]);
  // A text file that is opened, and not shared, is told here too: its address, without anything about it.
  if (!isText(value.text) || !isPlainRecord(value.meta)) return undefined;
  const { title } = value.meta;
  return { text: value.text, ...(isText(title) && { title }) };
}

function readFile(value: unknown): IncomingShare | undefined {
  if (!isPlainRecord(value)) return undefined;
  const { contentUri, filePath, fileName, mimeType, fileSize } = value;
  const address = isText(contentUri) ? contentUri : isText(filePath) ? addressOf(filePath) : '';
  const bytes = Number(fileSize);
  const file = {
    address,
    ...(isText(fileName) && { name: fileName }),
    ...(isText(mimeType) && { type: mimeType }),
    ...(bytes > 0 && { bytes }),
  };
  return address ? { file } : undefined;
}

const addressOf = (path: string) => (/^(?:file|content):\/\//.test(path) ? path : `file://${path}`);
