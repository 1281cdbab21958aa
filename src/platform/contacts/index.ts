import { requireOptionalNativeModule } from 'expo';
import type { PhonePicker } from './types';

type VellumarySystem = Pick<PhonePicker, 'pickPhone'>;

/** Null in builds without this native module. */
const system = requireOptionalNativeModule<VellumarySystem>('VellumarySystem');

export const phonePicker: PhonePicker = {
  available: system !== null,
  pickPhone: async () => (await system?.pickPhone()) ?? null,
};
