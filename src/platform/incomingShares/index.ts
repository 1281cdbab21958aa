import { ShareIntentModule } from 'expo-share-intent';
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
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

/** Files don't come this way: whoever sends one opens it with the application. */
function readShare(value: unknown): IncomingShare | undefined {
  if (!isPlainRecord(value) || !isText(value.text) || !isPlainRecord(value.meta)) return undefined;
  const { title } = value.meta;
  return { text: value.text, ...(isText(title) && { title }) };
}
