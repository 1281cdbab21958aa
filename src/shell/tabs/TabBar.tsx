import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { memo, useCallback, useEffect, useRef } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useWriting } from '@/state/useWriting';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon } from '@/ui/Icon';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { useNarrow } from '@/ui/window/useNarrow';
import { useWide } from '@/ui/window/useWide';
import { goToTab } from './goToTab';
import { TABS } from './tabs';

/** The tab bar at the bottom of a phone. Hidden while the user writes. */
export function TabBar(props: BottomTabBarProps) {
  const writing = useWriting();
  return useWide() || writing ? null : <Bar {...props} />;
}

function Bar(props: BottomTabBarProps) {
  const { state, insets } = props;
  const styles = themed(useTheme());
  const front = state.routes[state.index];

  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  const press = useCallback((key: string, selected: boolean) => {
    const { emitter } = latest.current;
    const event = emitter.emit({ type: 'tabPress', target: key, canPreventDefault: true });
    if (!selected && !event.defaultPrevented) goToTab(latest.current, key);
  }, []);

  return (
    <RovingGroup role="tablist" style={[styles.bar, { paddingBottom: insets.bottom }]}>
      {TABS.map((tab) => {
        const route = state.routes.find(({ name }) => name === tab.group);
        if (!route) return null;
        const { key } = route;
        return (
          <Item key={tab.group} tab={tab} id={key} selected={key === front?.key} onPress={press} />
        );
      })}
    </RovingGroup>
  );
}

type ItemProps = {
  tab: (typeof TABS)[number];
  /** The key of its route. */
  id: string;
  selected: boolean;
  onPress(id: string, selected: boolean): void;
};

/** Memoised, so that a change of tabs only re-renders the old and the new one. */
const Item = memo(function Item({ tab, id, selected, onPress }: ItemProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  const isNarrow = useNarrow();
  return (
    <Pressable
      role="tab"
      aria-label={tab.label}
      aria-selected={selected}
      android_ripple={{ color: theme.colors.subtle, radius: 40, borderless: true }}
      style={[styles.item, isNarrow && styles.asWide]}
      onPress={() => onPress(id, selected)}
    >
      <View style={[styles.pill, selected && styles.selectedPill]}>
        <Icon
          md={selected ? tab.selectedIcon : tab.icon}
          size={24}
          color={selected ? theme.colors.accentText : theme.colors.secondary}
        />
      </View>
      <Text
        maxFontSizeMultiplier={1.3}
        style={[font(selected ? '700' : '500', 12, 16), styles.label, selected && styles.selected]}
      >
        {tab.label}
      </Text>
    </Pressable>
  );
});

const themed = makeStyles(({ colors }) => ({
  bar: { flexDirection: 'row', paddingTop: 12, backgroundColor: colors.navBar },
  // The focus ring is inside, because the bar ends at the window's edge.
  item: { flex: 1, alignItems: 'center', minHeight: 64, outlineOffset: -2 },
  // As wide as its label, instead of the same width for all.
  asWide: { flexBasis: 'auto' },
  pill: {
    width: '100%',
    maxWidth: 64,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selectedPill: { backgroundColor: colors.navPill },
  label: { marginTop: 4, color: colors.secondary },
  selected: { color: colors.text },
}));
