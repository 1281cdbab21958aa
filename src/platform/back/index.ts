import { BackHandler } from 'react-native';
import type { OnBack } from './types';

export const onBack: OnBack = (close) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    close();
    return true;
  });
  return () => subscription.remove();
};
