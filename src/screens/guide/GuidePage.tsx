import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { Tile } from '@/editor/toolbar/picker/tiles';
import { isPageOnlyKind } from '@/model/kinds';
import { device } from '@/platform/device';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Inert } from '@/ui/Inert';
import { glideIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { GUIDE } from './guide';
import { Preview } from './Preview';

type GuidePageProps = {
  tile: Tile;
  width: number;
  /** Whether this page is on screen. */
  active: boolean;
};

/** Explains one kind of block, with a sample of it. */
export function GuidePage({ tile: { kind, label }, width, active }: GuidePageProps) {
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  const { what, how, examples = [], atOnce = false } = GUIDE[kind];
  return (
    <Inert active={!active} style={{ width }}>
      <ScrollView
        // Focusable, so that the arrow keys scroll it and turn the pages.
        tabIndex={0}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.column}
      >
        <Animated.View style={[styles.preview, active && !reduced && glideIn(false, 0, -24)]}>
          <Preview kind={kind} />
        </Animated.View>
        <View style={styles.head}>
          <Text role="heading" style={styles.name}>
            {label}
          </Text>
          {kind !== 'scan' && isPageOnlyKind(kind) && <Text style={styles.badge}>PAGES</Text>}
        </View>
        <Text style={styles.what}>{what}</Text>
        <Text style={styles.how}>{how.replace('on this phone', device.place)}</Text>
        {examples.length > 0 && <Examples texts={examples} atOnce={atOnce} />}
      </ScrollView>
    </Inert>
  );
}

type ExamplesProps = { texts: readonly string[]; atOnce: boolean };

function Examples({ texts, atOnce }: ExamplesProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View style={styles.examples}>
      <Text style={styles.caption}>TYPE THIS</Text>
      {texts.map((text, index) => (
        <Fragment key={text}>
          {index > 0 && <Or />}
          <View style={styles.example}>
            <Text aria-label={index > 0 ? `Or: ${text}` : undefined} style={styles.typed}>
              {text}
            </Text>
          </View>
        </Fragment>
      ))}
      <View style={styles.hint}>
        <Icon fallback="sparkles" size={14} color={theme.colors.accent} />
        <Text style={styles.hintText}>
          {atOnce ? 'It changes as you type' : 'Smart Format makes it when you finish'}
        </Text>
      </View>
    </View>
  );
}

function Or() {
  const styles = themed(useTheme());
  return (
    <View style={styles.or} aria-hidden importantForAccessibility="no-hide-descendants">
      <View style={styles.line} />
      <Text style={styles.caption}>OR</Text>
      <View style={styles.line} />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  column: {
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingBottom: 24,
  },
  preview: { minHeight: 250, paddingVertical: 24, alignItems: 'center', justifyContent: 'center' },
  head: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', columnGap: 10 },
  name: { ...brand.largeTitle, fontSize: 32, lineHeight: 40, color: colors.text },
  badge: {
    ...brand.secondaryStrong,
    fontSize: 12,
    lineHeight: 16,
    letterSpacing: 0.6,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 8,
    overflow: 'hidden',
    color: colors.accentSoftText,
    backgroundColor: colors.accentSoft,
  },
  what: {
    ...brand.secondaryStrong,
    fontSize: 19,
    lineHeight: 26,
    marginTop: 4,
    color: colors.text,
  },
  how: { ...brand.secondary, fontSize: 16, lineHeight: 23, marginTop: 4, color: colors.secondary },
  examples: {
    marginTop: 20,
    padding: 14,
    gap: 10,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 18,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
  caption: { ...brand.metadataMedium, letterSpacing: 0.8, color: colors.secondary },
  example: {
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: colors.background,
  },
  typed: { ...brand.secondary, lineHeight: 22, color: colors.text },
  or: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: colors.divider },
  hint: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  hintText: { ...brand.address, flexShrink: 1, color: colors.accentText },
}));
