import type { TextStyle } from 'react-native';
import { readsFromRight } from '@/model/text/readsFromRight';

export const FROM_RIGHT: TextStyle = { textAlign: 'right' };

/** An invisible right-to-left mark. Put before "1.", it shows the dot to the left of the number. */
export const FROM_RIGHT_MARK = '\u200f';

/** Lets a text that is read from the right begin there. A phone does so only while it is typed. */
export const sideOf = (text: string) => readsFromRight(text) && FROM_RIGHT;
