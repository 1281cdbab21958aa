import type { TextStyle } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { SoughtText } from './Sought';
import type { StartEdit } from './segmentViewProps';
import { TapToWrite } from './TapToWrite';

type WritablePartProps = {
  text: string;
  /** The field in which it is written. */
  focusKey: string;
  /** The layout beside the words, and the text's alignment. */
  place?: TextStyle;
  style?: TextStyle;
  startEdit: StartEdit;
};

/**
 * What stands beside the words of something that is read, such as a time or an amount. A tap opens
 * its own field: on a price, it is meant to change the price.
 */
export function WritablePart({ text, focusKey, place, style, startEdit }: WritablePartProps) {
  const { textAlign, ...box } = place ?? {};
  return (
    <TapToWrite style={box} onTap={() => startEdit(focusKey)}>
      <SoughtText text={text} style={[useTheme().content.body, { textAlign }, style]} />
    </TapToWrite>
  );
}
