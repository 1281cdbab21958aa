import { Text as PlainText, type TextProps } from 'react-native';

/** The writing in a picture belongs to its drawing, and doesn't grow with the phone's text size. */
export const Text = (props: TextProps) => <PlainText {...props} allowFontScaling={false} />;
