import { useState } from 'react';
import { Pressable, View } from 'react-native';
import { appIcon } from '@/platform/appIcon';
import { useNotes } from '@/state/useNotes';
import { type AppIcon, appIconLabel, visibleIcons } from '@/surfaces/appIcon/appIcons';
import { currentAppIcon } from '@/surfaces/appIcon/currentAppIcon';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { circle } from '@/ui/circle';
import { tell } from '@/ui/dialog/dialog';
import { Icon } from '@/ui/Icon';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { selectedState } from '@/ui/selectedState';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { SectionFooter } from '@/ui/sheet/Section';
import { NameText } from '@/ui/text/NameText';
import { useFewWords } from '@/ui/window/useNarrow';
import { AppIconTile } from './AppIconTile';

/** Lets the user choose the application's icon for the home screen. */
export function AppIconScreen() {
  const styles = themed(useTheme());
  const icons = visibleIcons(useNotes(({ settings }) => settings.gemsWon));
  const [current, setCurrent] = useState(currentAppIcon);
  const choose = async (icon: AppIcon) => {
    if (icon.id !== current.id && (await changeTo(icon))) setCurrent(icon);
  };
  return (
    <GroupedScreen title="App Icon" maxWidth={560}>
      <RovingGroup role="group" aria-label="App Icon" style={styles.card}>
        {icons.map((icon) => (
          <Choice
            key={icon.id}
            icon={icon}
            selected={icon.id === current.id}
            onPress={() => void choose(icon)}
          />
        ))}
      </RovingGroup>
      <SectionFooter text="The icon changes on your Home Screen right away." />
    </GroupedScreen>
  );
}

/** Changes the icon on the home screen. False when that failed. */
async function changeTo({ native }: AppIcon): Promise<boolean> {
  if (!appIcon.supported) {
    await tell('Can’t change the icon', 'This device doesn’t support alternate app icons.');
    return false;
  }
  try {
    await appIcon.choose(native);
    return true;
  } catch {
    await tell('Couldn’t change the icon', 'Try again in a moment.');
    return false;
  }
}

type ChoiceProps = { icon: AppIcon; selected: boolean; onPress: () => void };

function Choice({ icon, selected, onPress }: ChoiceProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  const isWide = useFewWords();
  return (
    <Pressable
      role="button"
      aria-label={appIconLabel(icon, selected)}
      {...selectedState(selected)}
      onPress={onPress}
      style={({ pressed }) => [styles.choice, isWide && styles.half, pressed && styles.pressed]}
    >
      <View style={[styles.ring, selected && styles.chosen]}>
        <AppIconTile icon={icon} size={64} />
        {selected && (
          <View style={styles.badge}>
            <Icon md="check" size={14} color={theme.colors.onAccent} />
          </View>
        )}
      </View>
      <NameText
        style={[font(selected ? '600' : '400', 13, 18), selected ? styles.chosenName : styles.name]}
      >
        {icon.name}
      </NameText>
    </Pressable>
  );
}

const themed = makeStyles(({ colors }) => ({
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    marginTop: 20,
    paddingVertical: 12,
    paddingHorizontal: 8,
    borderRadius: 24,
    backgroundColor: colors.cell,
  },
  choice: {
    width: '33.33%',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 10,
    paddingHorizontal: 4,
  },
  half: { width: '50%' },
  pressed: { opacity: 0.6 },
  ring: { padding: 3, borderWidth: 2, borderRadius: 19, borderColor: 'transparent' },
  chosen: { borderColor: colors.accent },
  badge: {
    position: 'absolute',
    right: -6,
    bottom: -6,
    ...circle(22),
    borderWidth: 2,
    borderColor: colors.cell,
    backgroundColor: colors.accent,
  },
  name: { color: colors.text },
  chosenName: { color: colors.accentText },
}));
