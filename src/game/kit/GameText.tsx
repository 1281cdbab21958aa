import type { TextProps } from 'react-native';
import { CappedText } from '@/ui/text/CappedText';
import { ui } from './skin';

/** All words of the game, and the emoji that stand for things. */
export const GameText = ({ style, ...text }: TextProps) => (
  <CappedText {...text} maxScale={1.35} style={[ui.text, style]} />
);
