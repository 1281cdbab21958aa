import { requireOptionalNativeModule } from 'expo';
import type { IncomingShare, OnShare } from './types';

type Arrivals = {
  /** Returns each text once, in the order they came. */
  takeTexts(): readonly IncomingShare[];
  addListener(event: 'textShared', listener: () => void): { remove(): void };
};

/** From `modules/arrivals`. */
const arrivals = requireOptionalNativeModule<Arrivals>('VellumaryArrivals');

export const onShare: OnShare = (listener) => {
  if (!arrivals) return () => {};
  const take = () => arrivals.takeTexts().forEach(listener);
  const subscription = arrivals.addListener('textShared', take);
  // Take texts that were shared before JavaScript ran.
  take();
  return () => subscription.remove();
};
