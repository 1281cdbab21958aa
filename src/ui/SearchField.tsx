import { memo, startTransition, useState } from 'react';
import { TextInput, useWindowDimensions, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from './Icon';

type SearchFieldProps = {
  /** What is searched: "Search pages". */
  label: string;
  onSearch: (text: string) => void;
};

/** The letters are there at once; what is found follows as soon as it can. */
export const SearchField = memo(function SearchField({ label, onSearch }: SearchFieldProps) {
  const [typed, setTyped] = useState('');
  const theme = useTheme();
  const styles = themed(theme);
  const { fontScale } = useWindowDimensions();
  const { secondary } = theme.colors;
  return (
    <View style={styles.box}>
      <Icon fallback="search" size={Math.round(16 * Math.min(fontScale, 2.4))} color={secondary} />
      <TextInput
        aria-label={label}
        inputMode="search"
        returnKeyType="search"
        autoCorrect={false}
        value={typed}
        onChangeText={(text) => {
          setTyped(text);
          startTransition(() => onSearch(text));
        }}
        placeholder={label}
        placeholderTextColor={secondary}
        style={styles.input}
      />
    </View>
  );
});

const themed = makeStyles(({ brand, colors }) => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: colors.subtle,
  },
  input: { ...brand.searchInput, flex: 1, minHeight: 46, paddingVertical: 8, color: colors.text },
}));
