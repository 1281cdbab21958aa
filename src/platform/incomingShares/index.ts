import { arrivals } from '../arrivals';
import type { OnShare } from './types';

export const onShare: OnShare = (listener) => {
  if (!arrivals) return () => {};
  const take = () => arrivals?.takeAll().forEach(listener);
  const subscription = arrivals.addListener('arrived', take);
  // Take what was sent before JavaScript ran.
  take();
  return () => subscription.remove();
};
