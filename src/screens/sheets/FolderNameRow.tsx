import { StyleSheet, type TextInputProps, View } from 'react-native';
import { FOLDER_NAME_MAX } from '@/model/pages/folders';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon } from '@/ui/Icon';
import { TextField } from '@/ui/text/TextField';

/** The field for a new folder's name. */
export function FolderNameRow(field: TextInputProps) {
  const { colors } = useTheme();
  const font = useUIFont();
  return (
    <View style={styles.row}>
      <Icon fallback="folder" size={20} color={colors.accentText} />
      <TextField
        maxLength={FOLDER_NAME_MAX}
        returnKeyType="done"
        placeholderTextColor={colors.secondary}
        style={[font('400', 17), styles.field, { color: colors.text }]}
        {...field}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 20 },
  // Without this, a browser never makes a field narrower than its default width.
  field: { flex: 1, minWidth: 0, minHeight: 52 },
});
