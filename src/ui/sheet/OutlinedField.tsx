import { Text, type TextInputProps, useWindowDimensions, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Touchable } from '../Touchable';
import { TextField } from '../text/TextField';

type Typing = Pick<
  TextInputProps,
  'autoFocus' | 'keyboardType' | 'onBlur' | 'onSubmitEditing' | 'selectTextOnFocus'
>;

type OutlinedFieldProps = Typing & {
  label: string;
  value: string;
  placeholder?: string;
  /** For a field that is a button. Without it the button is disabled. */
  onPress?: () => void;
  /** Makes it a text field. Without it, it is a button that shows its value. */
  onChangeText?: (text: string) => void;
  /** Takes the free width of its row. */
  flex?: boolean;
  /** The colour behind the field, where its label interrupts the border. */
  surface?: string;
};

export function OutlinedField({ flex, surface, ...field }: OutlinedFieldProps) {
  const theme = useTheme();
  const styles = themed(theme);
  // The label grows with the text, so the border gives it more room.
  const { fontScale } = useWindowDimensions();
  return (
    <View style={[styles.around, flex && styles.flex, { marginTop: 8 * fontScale }]}>
      {field.onChangeText ? <TypedValue {...field} /> : <ShownValue {...field} />}
      <Text
        aria-hidden
        numberOfLines={1}
        style={[
          styles.label,
          { top: -8 * fontScale, backgroundColor: surface ?? theme.colors.groupedBackground },
        ]}
      >
        {field.label}
      </Text>
    </View>
  );
}

function TypedValue({ label, ...field }: OutlinedFieldProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <TextField
      {...field}
      aria-label={label}
      placeholderTextColor={theme.colors.secondary}
      selectionColor={theme.colors.selection}
      selectionHandleColor={theme.colors.accent}
      cursorColor={theme.colors.accent}
      disableFullscreenUI
      style={[styles.box, styles.value]}
    />
  );
}

function ShownValue({ label, value, placeholder, onPress }: OutlinedFieldProps) {
  const styles = themed(useTheme());
  // Large type may need a second line, as a truncated value would be useless.
  const { fontScale } = useWindowDimensions();
  return (
    <Touchable
      role="button"
      aria-label={`${label}, ${value || placeholder || 'not set'}`}
      onPress={onPress}
      disabled={!onPress}
      style={styles.box}
    >
      <Text
        numberOfLines={fontScale < 1.5 ? 1 : undefined}
        style={[styles.value, !value && styles.placeholder]}
      >
        {value || placeholder}
      </Text>
    </Touchable>
  );
}

const themed = makeStyles(({ colors }) => ({
  around: { minHeight: 56 },
  flex: { flex: 1 },
  box: {
    flexGrow: 1,
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.secondary,
  },
  value: { fontSize: 16, color: colors.text },
  placeholder: { color: colors.secondary },
  label: {
    position: 'absolute',
    left: 12,
    paddingHorizontal: 4,
    fontSize: 12,
    lineHeight: 16,
    color: colors.secondary,
    pointerEvents: 'none',
  },
}));
