import {
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  selectionAsync,
} from 'expo-haptics';
import type { Haptics, Impact, Notice } from './types';

const STYLES: Record<Impact, ImpactFeedbackStyle> = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
  rigid: ImpactFeedbackStyle.Rigid,
  soft: ImpactFeedbackStyle.Soft,
};
const NOTICES: Record<Notice, NotificationFeedbackType> = {
  success: NotificationFeedbackType.Success,
  warning: NotificationFeedbackType.Warning,
  error: NotificationFeedbackType.Error,
};
const ignore = () => {};

export const impact: Haptics['impact'] = (style) => {
  impactAsync(STYLES[style]).catch(ignore);
};
export const notify: Haptics['notify'] = (notice) => {
  notificationAsync(NOTICES[notice]).catch(ignore);
};
export const selection: Haptics['selection'] = () => {
  selectionAsync().catch(ignore);
};
