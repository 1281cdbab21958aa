import { StyleSheet, Text, View } from 'react-native';
import type { ShareInfo } from '@/model/records';
import { useIsPaused } from '@/people/useIsPaused';
import { firstName } from '@/sharing/shareLook';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useShareTone } from '@/ui/useShareTone';

/** Says why nothing on this page can be changed. */
export function ViewOnlyBanner({ shared }: { shared: ShareInfo }) {
  const { from } = shared;
  const updates = useIsPaused(shared)
    ? 'it updates here once you sign in with the invited address.'
    : 'it updates here as it changes.';
  const { brand } = useTheme();
  const { text, tint, border } = useShareTone();
  const owner = from ? `${firstName(from)} can edit it; ` : '';
  return (
    <View style={[styles.banner, { backgroundColor: tint, borderColor: border }]}>
      <Icon fallback="people-outline" size={18} color={text} />
      <Text style={[brand.address, styles.text, { color: text }]}>
        <Text style={brand.secondaryStrong}>Shared to read.</Text> {owner}
        {updates}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderRadius: 14,
  },
  text: { flex: 1 },
});
