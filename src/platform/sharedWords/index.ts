import { ShareIntentModule } from 'expo-share-intent';
import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import type { OnSharedWords } from './types';

export const onSharedWords: OnSharedWords = (listener) => {
  const intake = ShareIntentModule;
  if (!intake) return () => {};
  const subscription = intake.addListener('onChange', ({ value }: { value: unknown }) => {
    if (!isPlainRecord(value) || !isText(value.text)) return;
    const title = isPlainRecord(value.meta) ? value.meta.title : undefined;
    listener({ text: value.text, ...(isText(title) && { title }) });
  });
  // What started the application waits to be asked for. What comes later is told by itself.
  Promise.resolve(intake.getShareIntent('')).catch(() => {});
  return () => subscription.remove();
};
