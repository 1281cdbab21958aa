import { Text } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { selectionAsync } from './haptics';
import { RovingGroup } from './roving/RovingGroup';
import { Touchable } from './Touchable';

type SegmentedButtonsProps<Value extends string> = {
  label?: string;
  choices: readonly { readonly value: Value; readonly label: string }[];
  value: Value;
  onChange: (value: Value) => void;
};

/** Tabs for a few views, of which one is shown. */
export function SegmentedButtons<Value extends string>(props: SegmentedButtonsProps<Value>) {
  const { label, choices, value, onChange } = props;
  const styles = themed(useTheme());
  const font = useUIFont();
  const choose = (next: Value) => {
    if (next === value) return;
    void selectionAsync();
    onChange(next);
  };
  return (
    <RovingGroup role="tablist" aria-label={label} style={styles.row}>
      {choices.map((choice) => {
        const selected = choice.value === value;
        return (
          <Touchable
            key={choice.value}
            role="tab"
            aria-selected={selected}
            onPress={() => choose(choice.value)}
            style={[styles.button, selected && styles.selected]}
          >
            <Text
              style={[
                styles.text,
                font(selected ? '600' : '500', 14),
                selected && styles.selectedText,
              ]}
            >
              {choice.label}
            </Text>
          </Touchable>
        );
      })}
    </RovingGroup>
  );
}

const themed = makeStyles(({ colors }) => ({
  row: {
    flexDirection: 'row',
    gap: 2,
    padding: 3,
    borderWidth: 1,
    borderRadius: 25,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
  button: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 2,
    borderRadius: 22,
  },
  selected: { backgroundColor: colors.accentSoft },
  text: { textAlign: 'center', color: colors.text },
  selectedText: { color: colors.accentSoftText },
}));
