import { StyleSheet, View } from 'react-native';
import { PAGE_COLOR_CHOICES, pageColorChoice } from '@/model/pages/pageColors';
import type { FolderLook } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '../Icon';
import { PAINTED } from '../systemColours';
import { ChoiceGrid } from './ChoiceGrid';

type ColorGridProps = {
  /** Names the group. */
  label: string;
  /** The page or the look that has the colour. */
  of: Pick<FolderLook, 'color' | 'shade'> | undefined;
  /** The choice of no colour: its label, and the colour in which it is shown, if any. */
  none: { readonly label: string; readonly hex?: string };
  /** Gets the id of a `PAGE_COLOR_CHOICES`, for `pageColorFields`. */
  onChange: (id: string | undefined) => void;
};

/** Chooses the colour of a page or folder, or none. */
export function ColorGrid({ label, of, none, onChange }: ColorGridProps) {
  const { colors } = useTheme();
  const withoutColor = none.hex ? (
    <Swatch hex={none.hex} />
  ) : (
    <Icon fallback="ban-outline" size={30} color={colors.secondary} />
  );
  const swatches = PAGE_COLOR_CHOICES.map(({ id, name, hex }) => ({
    value: id,
    label: name,
    face: <Swatch hex={hex} />,
  }));
  return (
    <ChoiceGrid
      radius={22}
      label={label}
      choices={[{ value: undefined, label: none.label, face: withoutColor }, ...swatches]}
      value={pageColorChoice(of)?.id}
      onChange={onChange}
    />
  );
}

const Swatch = ({ hex }: { hex: string }) => (
  <View {...PAINTED} style={[styles.swatch, { backgroundColor: hex }]} />
);

const styles = StyleSheet.create({ swatch: { width: 32, height: 32, borderRadius: 16 } });
