import {
  getAppIconName,
  setAlternateAppIcon,
  supportsAlternateIcons,
} from 'expo-alternate-app-icons';
import type { AppIconChoice } from './types';

export const appIcon: AppIconChoice = {
  supported: supportsAlternateIcons,
  current: getAppIconName,
  choose: async (name) => {
    await setAlternateAppIcon(name);
  },
};
