import { StyleSheet, Text, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '../Icon';
import { ChoiceGrid } from './ChoiceGrid';

/**
 * The emojis for pages and folders. Some end in an invisible variation selector, which makes them colourful.
 * Keep it: stored emojis have it, too.
 */
const COVER_EMOJIS = (
  '📝 ✈️ 🏖️ 🍳 🎂 🎁 🏠 💼 🎬 📸 🎵 🏃 🌿 🐶 📚 💡 ' + '🛒 🧳 🎉 💍 🍕 ☕️ 🌙 ⭐️ 🔥 🍌 🚗 🏕️ 🎨 🧠 ❤️ ✅'
).split(' ');

type EmojiGridProps = {
  /** Names the group. */
  label: string;
  value: string | undefined;
  onChange: (emoji: string | undefined) => void;
};

/** Chooses a cover emoji, or none. */
export function EmojiGrid({ label, value, onChange }: EmojiGridProps) {
  const { colors } = useTheme();
  const face = (drawing: React.ReactNode) => (
    <View style={[styles.face, { backgroundColor: colors.subtle }]}>{drawing}</View>
  );
  const none = {
    value: undefined,
    label: 'No emoji',
    face: face(<Icon fallback="ban-outline" size={18} color={colors.secondary} />),
  };
  const emojis = COVER_EMOJIS.map((emoji) => ({
    value: emoji,
    label: emoji,
    face: face(
      <Text allowFontScaling={false} style={[styles.emoji, { color: colors.text }]}>
        {emoji}
      </Text>,
    ),
  }));
  return (
    <ChoiceGrid
      label={label}
      choices={[none, ...emojis]}
      value={value || undefined}
      onChange={onChange}
    />
  );
}

const styles = StyleSheet.create({
  face: {
    width: 40,
    height: 40,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  emoji: { fontSize: 22, lineHeight: 28 },
});
