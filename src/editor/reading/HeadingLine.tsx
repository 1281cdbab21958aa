import type { StyleProp, TextStyle } from 'react-native';
import { useTapOffset } from '../field/useTapOffset';
import { SoughtText } from './Sought';
import type { CardAccess, StartEdit } from './segmentViewProps';
import { TapToWrite } from './TapToWrite';

type HeadingLineProps = {
  text: string;
  /** The field in which it is written. */
  focusKey: string;
  level: 3 | 4;
  style: StyleProp<TextStyle>;
  startEdit: StartEdit;
  a11y?: CardAccess;
};

/**
 * A heading within a note, without inline styles. A tap opens its field, with the caret where the
 * tap fell.
 */
export function HeadingLine({ text, focusKey, level, style, ...tapped }: HeadingLineProps) {
  const { startEdit, a11y } = tapped;
  const { onTextLayout, offsetOf } = useTapOffset();
  return (
    <TapToWrite
      a11y={a11y}
      role="heading"
      level={level}
      onTap={(tap) => startEdit(focusKey, offsetOf(tap))}
    >
      <SoughtText text={text} style={style} onTextLayout={onTextLayout} />
    </TapToWrite>
  );
}
