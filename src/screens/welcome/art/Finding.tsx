import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { artStyles } from './artStyles';
import { Card } from './Card';
import { rise } from './entrances';
import { Text } from './Text';

/** Shows how one word finds a page and a note. */
export function Finding({ active }: { active: boolean }) {
  const theme = useTheme();
  const styles = artStyles(theme);
  const reduced = useReducedMotion();
  const moves = active && !reduced;
  const found = <Text style={{ backgroundColor: theme.colors.highlight }}>Grandma</Text>;
  return (
    <View style={sizes.column}>
      <Card style={sizes.field}>
        <Icon fallback="search" size={18} color={theme.colors.secondary} />
        <Text style={styles.text}>grandma</Text>
        <View style={[sizes.caret, { backgroundColor: theme.colors.accent }]} />
      </Card>
      <Animated.View key={`page ${active}`} style={moves && rise(320, 500)}>
        <Card tilt={-2}>
          <Text style={styles.kicker}>RECIPE</Text>
          <Text style={[styles.head, sizes.head]}>{found}’s pie</Text>
        </Card>
      </Animated.View>
      <Animated.View key={`note ${active}`} style={moves && rise(320, 620)}>
        <Card tilt={1}>
          <Text style={styles.kicker}>LAST MARCH</Text>
          <Text style={[styles.text, sizes.head]}>{found} likes the yellow tulips</Text>
        </Card>
      </Animated.View>
    </View>
  );
}

const sizes = StyleSheet.create({
  column: { width: 300, gap: 14 },
  field: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 13 },
  caret: { width: 2, height: 17, marginLeft: -9 },
  head: { marginTop: 4 },
});
