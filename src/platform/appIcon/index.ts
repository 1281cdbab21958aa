import { requireOptionalNativeModule } from 'expo';
import type { AppIconChoice } from './types';

type Icons = {
  current(): string | null;
  choose(name: string): Promise<void>;
};

/** Of `modules/app-icon`. */
const icons = requireOptionalNativeModule<Icons>('VellumaryAppIcon');

/** What the phone calls the default one. */
const DEFAULT = 'Original';

export const appIcon: AppIconChoice = {
  supported: icons !== null,
  current: () => {
    const name = icons?.current() ?? DEFAULT;
    return name === DEFAULT ? null : name;
  },
  choose: async (name) => {
    await icons?.choose(name ?? DEFAULT);
  },
};
