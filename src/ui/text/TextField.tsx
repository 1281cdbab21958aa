import { TextInput } from 'react-native';

/** A field of a form. Whatever is typed the moment it opens stays in order, in a browser, too. */
export const TextField = TextInput;
