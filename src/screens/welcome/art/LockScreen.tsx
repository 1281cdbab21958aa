import { StyleSheet, View } from 'react-native';
import { MiniSquiggle } from '@/brand/MiniSquiggle';
import { useTheme } from '@/theme/useTheme';
import { artStyles } from './artStyles';
import { Item } from './Item';
import { Text } from './Text';

/** A locked phone with a list on it. It is dark in every theme. */
export function LockScreen() {
  const styles = artStyles(useTheme());
  return (
    <View style={sizes.phone}>
      <Text style={sizes.time}>9:41</Text>
      <View style={sizes.list}>
        <View style={sizes.head}>
          <Text style={[styles.title, sizes.title]}>Shopping</Text>
          <MiniSquiggle />
          <Text style={[styles.small, sizes.left]}>2 left</Text>
        </View>
        <Item done text="Milk" style={sizes.done} />
        <Item text="Hot dogs" style={sizes.open} />
        <Item text="Treats for Biscuit" style={sizes.open} />
      </View>
    </View>
  );
}

const sizes = StyleSheet.create({
  phone: {
    alignItems: 'center',
    gap: 12,
    padding: 14,
    paddingTop: 18,
    borderRadius: 32,
    backgroundColor: '#1B2436',
  },
  time: { fontSize: 44, lineHeight: 50, fontWeight: '300', color: '#FFFFFF' },
  list: { alignSelf: 'stretch', padding: 14, borderRadius: 20, backgroundColor: '#0F1729' },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { marginTop: 0, marginBottom: 0, color: '#7AA5F8' },
  left: { flex: 1, textAlign: 'right', color: '#9AA3B5' },
  done: { color: '#6B7385' },
  open: { color: '#F8FAFC' },
});
