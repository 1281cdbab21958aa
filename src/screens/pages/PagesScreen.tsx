import { useIsFocused } from 'expo-router';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useMinute } from '@/ui/time/useMinute';
import { useMayDraw } from '@/ui/timing/useMayDraw';
import { useShownOnce } from '@/ui/timing/useShownOnce';
import { useTabData } from '@/ui/useTabData';
import { TabHeader } from '../TabHeader';
import { EmptyPages } from './list/EmptyPages';
import { PagesList } from './list/PagesList';
import { PagesPlusMenu } from './list/PagesPlusMenu';

/** The home of the user's pages. */
export function PagesScreen() {
  const { colors } = useTheme();
  return (
    <View style={[styles.fill, { backgroundColor: colors.background }]}>
      <TabHeader title="Pages" extra={PLUS} />
      {useMayDraw() && <Pages />}
    </View>
  );
}

const PLUS = <PagesPlusMenu />;

/** Memoised: re-renders when pages change, not whenever the tab comes to the front. */
const Pages = memo(function Pages() {
  const data = useTabData();
  const now = useMinute(useIsFocused());
  const shown = useShownOnce();
  if (Object.keys(data.pages).length === 0) return <EmptyPages />;
  return <PagesList data={data} now={now} shown={shown} />;
});

const styles = StyleSheet.create({ fill: { flex: 1 } });
