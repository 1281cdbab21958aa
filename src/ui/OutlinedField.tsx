import { type KeyboardTypeOptions, Text, TextInput, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Touchable } from './Touchable';

type OutlinedFieldProps = {
  label: string;
  value: string;
  placeholder?: string;
  onPress?: () => void;
  /** Makes the field one to type in; without it, it is a button that shows its value. */
  onChangeText?: (text: string) => void;
  /** Takes the free width of its row. */
  flex?: boolean;
  keyboardType?: KeyboardTypeOptions;
  /** The colour behind the field, where its label interrupts the border. */
  surface?: string;
};

export function OutlinedField({ flex, surface, ...field }: OutlinedFieldProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View style={[styles.around, flex && styles.flex]}>
      {field.onChangeText ? <TypedValue {...field} /> : <ShownValue {...field} />}
      <Text
        aria-hidden
        numberOfLines={1}
        style={[styles.label, { backgroundColor: surface ?? theme.colors.groupedBackground }]}
      >
        {field.label}
      </Text>
    </View>
  );
}

function TypedValue(field: OutlinedFieldProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <TextInput
      aria-label={field.label}
      value={field.value}
      onChangeText={field.onChangeText}
      placeholder={field.placeholder}
      placeholderTextColor={theme.colors.endLine}
      keyboardType={field.keyboardType}
      style={[styles.box, styles.value]}
    />
  );
}

function ShownValue({ label, value, placeholder, onPress }: OutlinedFieldProps) {
  const styles = themed(useTheme());
  return (
    <Touchable
      role="button"
      aria-label={`${label}, ${value || placeholder || 'not set'}`}
      onPress={onPress}
      style={styles.box}
    >
      <Text numberOfLines={1} style={[styles.value, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
    </Touchable>
  );
}

const themed = makeStyles(({ colors }) => ({
  around: { marginTop: 8 },
  flex: { flex: 1 },
  box: {
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: colors.secondary,
  },
  value: { fontSize: 16, color: colors.text },
  placeholder: { color: colors.endLine },
  label: {
    position: 'absolute',
    top: -9,
    left: 12,
    paddingHorizontal: 4,
    fontSize: 12,
    color: colors.secondary,
    pointerEvents: 'none',
  },
}));
