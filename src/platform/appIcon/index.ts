import { requireOptionalNativeModule } from 'expo';
import type { AppIconChoice } from './types';

type Icons = {
  current(): string | null;
  choose(name: string): Promise<void>;
};

/** From `modules/app-icon`. */
const icons = requireOptionalNativeModule<Icons>('VellumaryAppIcon');

/** The module's name for the default icon. */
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
