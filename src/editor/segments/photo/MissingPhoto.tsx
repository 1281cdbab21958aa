import { Pressable, Text, View } from 'react-native';
import { displayShape } from '@/model/notes/photoSizes';
import type { PhotoFile } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { SmallButton } from './SmallButton';

/** What can be done about a photo of something shared. */
export type PhotoHelp = {
  /** The others were asked to send it. */
  readonly asked?: boolean;
  readonly onAsk?: () => void;
  readonly onAdd: () => void;
};

/** Stands for a photo that is on another device. */
export function MissingPhoto({ photo, help }: { photo: PhotoFile; help?: PhotoHelp }) {
  const theme = useTheme();
  const styles = themed(theme);
  const { width, maxWidth } = displayShape(photo);
  const where = 'Photo on another device';
  return (
    <View
      role="group"
      aria-label={where}
      style={[styles.box, help ? styles.shared : styles.own, { width, maxWidth }]}
    >
      <Icon
        fallback={help ? 'images-outline' : 'image-outline'}
        size={help ? 24 : 22}
        color={theme.colors.secondary}
      />
      <Text style={styles.text}>{where}</Text>
      {help && <Help {...help} />}
    </View>
  );
}

function Help({ asked, onAsk, onAdd }: PhotoHelp) {
  const styles = themed(useTheme());
  return (
    <View style={styles.help}>
      {asked && <Text style={[styles.text, styles.strong]}>Asked · waiting for the photo</Text>}
      {!asked && onAsk && <SmallButton text="Ask for it" onPress={onAsk} />}
      <Pressable
        role="button"
        accessibilityHint="Pick it from your Photos if it came by message"
        hitSlop={8}
        style={({ pressed }) => pressed && styles.pressed}
        onPress={onAdd}
      >
        <Text style={[styles.text, styles.strong, styles.add]}>Add the photo</Text>
      </Pressable>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingVertical: 14,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: colors.subtle,
  },
  own: { height: 120 },
  shared: { minHeight: 130 },
  text: { ...brand.secondary, fontSize: 13, lineHeight: 18, color: colors.secondary },
  strong: { ...brand.secondaryStrong, fontSize: 13 },
  add: { color: colors.accentText },
  help: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    marginTop: 4,
  },
  pressed: { opacity: 0.6 },
}));
