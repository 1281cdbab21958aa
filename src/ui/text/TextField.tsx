import { TextInput } from 'react-native';

/** React Native's text input. The browser's version fixes the order of letters typed right after the focus. */
export const TextField = TextInput;
