import { useEffect, useRef } from 'react';
import { TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';

/** A line of a `Section` to type in. */
export function TextRow({ style, autoFocus, ...field }: TextInputProps) {
  const input = useRef<TextInputInstance>(null);
  const { colors } = useTheme();
  const font = useUIFont();
  // Focused any earlier, a browser's field puts the caret back before what was typed at once.
  useEffect(() => {
    if (autoFocus) input.current?.focus();
  }, [autoFocus]);
  return (
    <TextInput
      ref={input}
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
