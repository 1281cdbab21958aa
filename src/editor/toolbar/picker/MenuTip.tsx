import { Text, View } from 'react-native';
import { wordsLayout } from '@/editor/rows/rowLayout';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Touchable } from '@/ui/Touchable';
import { markTipSeen } from '@/voice/markTipSeen';
import { TIP_TEXT } from '@/voice/tips';

const TIP = 'noteActions';

/** Says once where a note's menu is. */
export function MenuTip() {
  const styles = themed(useTheme());
  const isSeen = useNotes((notes) => notes.settings.tipsSeen.includes(TIP));
  if (isSeen) return null;
  return (
    <View style={styles.tip}>
      <Text style={styles.text}>{TIP_TEXT[TIP]}</Text>
      <Touchable role="button" hitSlop={10} onPress={() => markTipSeen(TIP)}>
        <Text style={styles.button}>Got it</Text>
      </Touchable>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  tip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 12,
    padding: 12,
    borderRadius: 14,
    backgroundColor: colors.accentSoft,
  },
  text: {
    ...brand.secondary,
    ...wordsLayout(160),
    fontSize: 13,
    lineHeight: 18,
    color: colors.accentSoftText,
  },
  button: { ...brand.secondaryStrong, fontSize: 13, color: colors.accentSoftText },
}));
