import { useEffect, useRef } from 'react';
import {
  ActivityIndicator,
  type TextInputInstance,
  type TextInputProps,
  useWindowDimensions,
  View,
} from 'react-native';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { circle } from '../circle';
import { Icon } from '../Icon';
import { IconButton } from '../IconButton';
import { TextField } from './TextField';

type SearchFieldProps = Pick<TextInputProps, 'autoFocus' | 'onKeyPress' | 'onSubmitEditing'> & {
  /** Such as "Search pages". */
  label: string;
  text: string;
  /** Shows that a search is running. */
  busy?: boolean;
  onChangeText: (text: string) => void;
};

/** Sets `focusedKey`, so that whatever waits for the user to stop writing also waits for a search. */
const FOCUS_KEY = 'search';
const follow = {
  onFocus: () => useUI.getState().setFocused(FOCUS_KEY),
  onBlur: () => {
    const { focusedKey, setFocused } = useUI.getState();
    if (focusedKey === FOCUS_KEY) setFocused(null);
  },
};

export function SearchField({ label, text, busy, onChangeText, ...rest }: SearchFieldProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const { fontScale } = useWindowDimensions();
  const { secondary } = theme.colors;
  const size = Math.round(16 * Math.min(fontScale, 2.4));
  const field = useRef<TextInputInstance>(null);
  // A field that unmounts with its screen gets no blur event.
  useEffect(() => follow.onBlur, []);
  return (
    <View style={styles.box}>
      <Icon fallback="search" size={size} color={secondary} />
      <TextField
        {...rest}
        {...follow}
        ref={field}
        aria-label={label}
        inputMode="search"
        returnKeyType="search"
        autoCorrect={false}
        value={text}
        onChangeText={onChangeText}
        placeholder={label}
        placeholderTextColor={secondary}
        style={styles.input}
      />
      {busy && <ActivityIndicator aria-label="Searching" size="small" color={secondary} />}
      {text !== '' && (
        <IconButton
          label="Clear"
          icon="close-circle"
          size={size + 2}
          color={secondary}
          reach={8}
          radius={18}
          style={styles.clear}
          onPress={() => {
            onChangeText('');
            field.current?.focus();
          }}
        />
      )}
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: colors.subtle,
  },
  input: {
    ...brand.searchInput,
    flex: 1,
    // Without it a browser's text fields are at least twenty characters wide.
    minWidth: 0,
    minHeight: 46,
    paddingVertical: 8,
    color: colors.text,
  },
  clear: { ...circle(32), marginRight: -6 },
}));
