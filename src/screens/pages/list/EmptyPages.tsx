import { router } from 'expo-router';
import { memo } from 'react';
import { Text, View } from 'react-native';
import { MiniSquiggle } from '@/brand/MiniSquiggle';
import { device } from '@/platform/device';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { ScrollColumn } from '@/ui/scroll/ScrollColumn';
import { SheetButton } from '@/ui/sheet/SheetButton';
import { Touchable } from '@/ui/Touchable';
import { useVoice } from '@/voice/say';
import { newPage } from '../newPage';

/** What stands in the place of the pages as long as there are none. */
export const EmptyPages = memo(function EmptyPages() {
  const theme = useTheme();
  const styles = themed(theme);
  const voice = useVoice();
  return (
    <ScrollColumn>
      <View style={styles.middle}>
        <TwoSheets />
        <Text role="heading" style={styles.title}>
          Pages are for keeps
        </Text>
        <Text style={styles.line}>{voice.lines.emptyPages}</Text>
        <View style={styles.button}>
          <SheetButton filled label="New page" onPress={newPage} />
        </View>
        <Touchable
          role="button"
          aria-label="Import a file, link or paper sheet"
          hitSlop={10}
          onPress={() => router.push('/import')}
          style={styles.import}
        >
          <Icon md="download-outline" size={18} color={theme.colors.accentText} />
          <Text style={styles.link}>Import a file or link</Text>
        </Touchable>
        <Text style={styles.foot}>Pages stay {device.place}</Text>
      </View>
    </ScrollColumn>
  );
});

function TwoSheets() {
  const styles = themed(useTheme());
  return (
    <View style={styles.drawing} aria-hidden importantForAccessibility="no-hide-descendants">
      <View style={[styles.sheet, styles.behind]} />
      <View style={[styles.sheet, styles.front]}>
        <View style={styles.heading} />
        <MiniSquiggle hop={false} />
        <View style={styles.words} />
        <View style={[styles.words, { width: '85%' }]} />
        <View style={[styles.words, { width: '60%' }]} />
      </View>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 24 },
  drawing: { width: 150, height: 156 },
  sheet: {
    position: 'absolute',
    width: 104,
    height: 132,
    borderWidth: 1,
    borderColor: colors.divider,
    borderRadius: 12,
    backgroundColor: colors.cell,
  },
  behind: { left: 10, top: 12, transform: [{ rotate: '-8deg' }] },
  front: { left: 34, top: 8, gap: 10, padding: 16, transform: [{ rotate: '4deg' }] },
  heading: { width: '70%', height: 9, borderRadius: 5, backgroundColor: colors.outline },
  words: { height: 5, borderRadius: 3, backgroundColor: colors.divider },
  title: { ...brand.todayTitle, marginTop: 18, color: colors.text, textAlign: 'center' },
  line: {
    ...brand.secondary,
    maxWidth: 340,
    marginTop: 8,
    color: colors.secondary,
    textAlign: 'center',
  },
  button: { marginTop: 22 },
  import: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 10,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 20,
  },
  link: { ...brand.secondaryStrong, color: colors.accentText },
  foot: { ...brand.metadata, marginTop: 22, color: colors.secondary },
}));
