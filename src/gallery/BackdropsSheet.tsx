import { ScrollView, Text, View } from 'react-native';
import { Backdrop } from '@/backdrops/Backdrop';
import { behindIn } from '@/backdrops/useBehind';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { THEMES } from '@/theme/catalogue/themes';
import { makeStyles } from '@/theme/makeStyles';
import { SeeThroughCards, ThemeScope } from '@/theme/ThemeScope';
import { useTheme } from '@/theme/useTheme';
import { ScrollingColumn, useNearScreen, useScrolling } from '@/ui/scroll/nearScreen';
import { SheetLinks } from './SheetLinks';

/** What themes draw behind Today, still and moving, each with words on it. */
export function BackdropsSheet() {
  const scrolling = useScrolling();
  return (
    <ScrollView
      role="main"
      onScroll={scrolling.tell}
      scrollEventThrottle={100}
      contentContainerStyle={SHEET}
    >
      <View style={WHOLE_ROW}>
        <SheetLinks current="backdrops" />
      </View>
      <ScrollingColumn value={scrolling}>
        {THEMES.map((def) => def.plus && <Theme key={def.id} def={def} />)}
      </ScrollingColumn>
    </ScrollView>
  );
}

const SHEET = { flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 8 } as const;
const WHOLE_ROW = { width: '100%' } as const;

function Theme({ def }: { def: ThemeDef }) {
  const [view, isNear] = useNearScreen();
  return (
    <View ref={view} style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 2 }}>
      {(def.alwaysDark ? [true] : [false, true]).map((dark) => (
        <ThemeScope key={`${dark}`} def={def} dark={dark}>
          {[false, true].map((crazy) => (
            <Window key={`${crazy}`} name={def.name} drawn={isNear} crazy={crazy} />
          ))}
        </ThemeScope>
      ))}
    </View>
  );
}

type WindowProps = { name: string; drawn: boolean; crazy: boolean };

function Window({ name, drawn, crazy }: WindowProps) {
  const theme = useTheme();
  return (
    <View style={[WINDOW, { backgroundColor: theme.colors.background }]}>
      {drawn && <Backdrop crazy={crazy} h={WINDOW.height} />}
      <SeeThroughCards behind={behindIn(theme, crazy)}>
        <Words name={name} />
      </SeeThroughCards>
    </View>
  );
}

const WINDOW = { width: 300, height: 560, padding: 20, gap: 24, overflow: 'hidden' } as const;

function Words({ name }: { name: string }) {
  const styles = themed(useTheme());
  return (
    <>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.date}>Friday, 1 January</Text>
      <Text style={styles.title}>Groceries</Text>
      <Text style={styles.text}>Bread, oat milk, and something for the cat</Text>
      <Text style={styles.endLine}>That’s today so far</Text>
    </>
  );
}

const themed = makeStyles(({ brand, colors, content }) => ({
  name: { ...brand.todayTitle, color: colors.text },
  date: { ...brand.todayDate, color: colors.secondary },
  title: { ...content.blockTitle, color: colors.accentText },
  text: { ...content.body, color: colors.text },
  endLine: { ...brand.address, marginTop: 'auto', color: colors.endLine },
}));
