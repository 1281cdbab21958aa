import { requireOptionalNativeModule } from 'expo';
import type { PhonePicker } from './types';

type VellumarySystem = Pick<PhonePicker, 'pickPhone'>;

/** Part of the application only where it was built in. */
const system = requireOptionalNativeModule<VellumarySystem>('VellumarySystem');

export const phonePicker: PhonePicker = {
  available: system !== null,
  pickPhone: async () => (await system?.pickPhone()) ?? null,
};
