import { requireOptionalNativeModule } from 'expo';
import type { IncomingShare } from './incomingShares/types';

type Arrivals = {
  /** Returns each text and file once, in the order they came. */
  takeAll(): readonly IncomingShare[];
  /** After this, `getInitialURL` no longer returns the link that opened the application. */
  forgetLink(): void;
  addListener(event: 'arrived', listener: () => void): { remove(): void };
};

/** From `modules/arrivals`. */
export const arrivals = requireOptionalNativeModule<Arrivals>('VellumaryArrivals');
