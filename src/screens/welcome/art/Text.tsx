import { Text as PlainText, type TextProps } from 'react-native';

/** Text in a picture belongs to the drawing, and doesn't grow with the phone's text size. */
export const Text = (props: TextProps) => <PlainText {...props} allowFontScaling={false} />;
