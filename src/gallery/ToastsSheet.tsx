import { Text, View } from 'react-native';
import { own } from '@/model/own';
import { ToastPill } from '@/shell/toast/ToastPill';
import { THEMES } from '@/theme/catalogue/themes';
import { TOAST_SKINS, type ToastSkin } from '@/theme/catalogue/toastSkins';
import { makeStyles } from '@/theme/makeStyles';
import { ThemeScope } from '@/theme/ThemeScope';
import { useTheme } from '@/theme/useTheme';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { SheetLinks } from './SheetLinks';

const nothing = () => {};

/** Toasts in the look of every theme, each on that theme's background. */
export function ToastsSheet() {
  return (
    <GroupedScreen title="Toasts">
      <SheetLinks current="toasts" />
      <Sample name="Plain" />
      {THEMES.map((theme) => {
        const skin = own(TOAST_SKINS, theme.id);
        return (
          skin && (
            <ThemeScope key={theme.id} def={theme}>
              <Sample name={theme.name} skin={skin} />
            </ThemeScope>
          )
        );
      })}
    </GroupedScreen>
  );
}

function Sample({ name, skin }: { name: string; skin?: ToastSkin }) {
  const theme = useTheme();
  const styles = themed(theme);
  const dress = { skin, gem: theme.gem !== null, onAction: nothing };
  return (
    <View style={styles.ground}>
      <Text style={styles.name}>{name}</Text>
      <ToastPill message="Made a list of 5 and a plan with times" actionLabel="Undo" {...dress} />
      <ToastPill message="Moved to tomorrow" sparkle {...dress} />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  ground: {
    alignItems: 'center',
    gap: 10,
    marginHorizontal: -16,
    padding: 16,
    backgroundColor: colors.background,
  },
  name: { ...brand.metadata, color: colors.secondary },
}));
