import { Pressable, Text, View } from 'react-native';
import { displayShape } from '@/model/notes/photoSizes';
import type { PhotoFile } from '@/model/records';
import { firstName } from '@/sharing/shareLook';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { SmallButton } from './SmallButton';

export type MissingPhotoProps = {
  photo: PhotoFile;
  /** Who shared the note with the user. */
  owner?: string;
  /** The owner was asked to send it. */
  asked?: boolean;
  onAsk?: () => void;
  onAdd?: () => void;
};

/** Stands for a photo that is on another device. */
export function MissingPhoto({ photo, owner, ...help }: MissingPhotoProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const { width, maxWidth } = displayShape(photo);
  const { secondary } = theme.colors;
  if (owner === undefined) {
    return (
      <View style={[styles.box, styles.own, { width, maxWidth }]}>
        <Icon fallback="image-outline" size={22} color={secondary} />
        <Text style={styles.text}>Photo on another device</Text>
      </View>
    );
  }
  const name = firstName(owner);
  const where = `Photo on ${name}’s phone`;
  return (
    <View role="group" aria-label={where} style={[styles.box, styles.theirs, { width, maxWidth }]}>
      <Icon fallback="images-outline" size={24} color={secondary} />
      <Text style={styles.text}>{where}</Text>
      <Help name={name} {...help} />
    </View>
  );
}

type HelpProps = Omit<MissingPhotoProps, 'photo' | 'owner'> & { name: string };

function Help({ name, asked, onAsk, onAdd }: HelpProps) {
  const styles = themed(useTheme());
  return (
    <View style={styles.help}>
      {asked && <Text style={[styles.text, styles.strong]}>Asked · waiting for {name}</Text>}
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
  theirs: { minHeight: 130 },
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
