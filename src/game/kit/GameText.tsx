import type { TextProps } from 'react-native';
import { CappedText } from '@/ui/text/CappedText';
import { ui } from './skin';

/** The text component for the whole game, also for its emoji. */
export const GameText = ({ style, ...text }: TextProps) => (
  <CappedText {...text} maxScale={1.35} style={[ui.text, style]} />
);
