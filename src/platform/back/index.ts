import { BackHandler } from 'react-native';
import type { LeaveApplication, OnBack } from './types';

export const onBack: OnBack = (close) => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
    close();
    return true;
  });
  return () => subscription.remove();
};

export const leaveApplication: LeaveApplication = () => BackHandler.exitApp();
