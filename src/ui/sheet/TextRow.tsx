import type { TextInputProps } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { TextField } from '../text/TextField';

/** A text field as a line of a `Section`. */
export function TextRow({ style, ...field }: TextInputProps) {
  const { colors } = useTheme();
  const font = useUIFont();
  return (
    <TextField
      returnKeyType="done"
      placeholderTextColor={colors.secondary}
      selectionColor={colors.selection}
      selectionHandleColor={colors.accent}
      cursorColor={colors.accent}
      style={[font('400', 17), { minHeight: 52, paddingHorizontal: 20, color: colors.text }, style]}
      {...field}
    />
  );
}
