import { Alert } from 'react-native';
import type { ShowAlert } from './types';

export const showAlert: ShowAlert = (title, message, buttons = [{ label: 'OK' }]) => {
  const leave = buttons.find(({ kind }) => kind === 'cancel');
  Alert.alert(
    title,
    message,
    buttons.map(({ label, kind, onPress }) => ({ text: label, style: kind, onPress })),
    { cancelable: buttons.length === 1 || leave !== undefined, onDismiss: leave?.onPress },
  );
};
