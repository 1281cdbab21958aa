import { StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Shine } from '@/brand/Shine';
import type { Millis } from '@/model/records';
import { GOLD } from '@/theme/catalogue/gemTiers';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import type { Palette } from '@/theme/palette';
import { ThemeScope } from '@/theme/ThemeScope';
import { Inert } from '@/ui/Inert';
import { Bouncy } from '@/ui/motion/Bouncy';
import { useNearScreen } from '@/ui/scroll/nearScreen';
import { useTurn } from '@/ui/timing/useTurn';
import { LARGEST, ThemeSample } from './ThemeSample';

type ThemeCardProps = {
  def: ThemeDef;
  /** The card's index. */
  place: number;
  width: number;
  dark: boolean;
  selected: boolean;
  /** For a holiday theme, until when it is available. */
  note: string | null;
  onPress: () => void;
};

/** This many cards are visible as soon as the screen opens. */
const FIRST = 4;
const HEIGHT = 150;
/** With one more line, for a note or a gem's rarity. */
const TALL = 170;

/**
 * A card that shows a theme in its own colours and puts it on. Far from the screen it renders only
 * its background.
 */
export function ThemeCard({ def, place, width, dark, selected, note, onPress }: ThemeCardProps) {
  const { fontScale } = useWindowDimensions();
  const [view, near] = useNearScreen();
  const isDrawn = useTurn(near) || place < FIRST;
  const colors = dark ? def.dark : def.light;
  const minHeight = Math.round((note || def.gem ? TALL : HEIGHT) * Math.min(fontScale, LARGEST));
  return (
    <View ref={view} collapsable={false}>
      <Bouncy
        role="button"
        aria-label={spokenName(def, selected, note)}
        accessibilityHint={def.plus?.tagline}
        onPress={onPress}
        style={[styles.card, { width, minHeight, backgroundColor: colors.background }]}
      >
        {isDrawn && (
          <ThemeScope def={def} dark={dark}>
            <Inert style={styles.content}>
              <ThemeSample def={def} place={place} selected={selected} note={note} />
            </Inert>
            {def.gem && <Shine period={4800} strength={0.28} delay={SHINE_DELAYS[def.gem]} />}
          </ThemeScope>
        )}
        <View style={[styles.frame, frameOf(def, colors, selected)]} />
      </Bouncy>
    </View>
  );
}

function spokenName({ name, seasonal }: ThemeDef, selected: boolean, note: string | null): string {
  const season = seasonal?.kind === 'season' ? ', seasonal' : '';
  return `${name}${season}${selected ? ', selected' : ''}${note ? `. ${note}` : ''}`;
}

function frameOf({ gem }: ThemeDef, { accent, divider }: Palette, selected: boolean): ViewStyle {
  if (gem) return { borderColor: GOLD, borderWidth: selected ? 3 : 2 };
  if (selected) return { borderColor: accent, borderWidth: 2.5 };
  return { borderColor: divider, borderWidth: StyleSheet.hairlineWidth };
}

const SHINE_DELAYS: Readonly<Record<NonNullable<ThemeDef['gem']>, Millis>> = {
  common: 0,
  uncommon: 600,
  rare: 1200,
  epic: 0,
  legendary: 0,
  mythic: 0,
};

const styles = StyleSheet.create({
  card: { flexGrow: 1, borderRadius: 18, overflow: 'hidden' },
  content: { ...StyleSheet.absoluteFill, padding: 12, justifyContent: 'space-between' },
  frame: { ...StyleSheet.absoluteFill, borderRadius: 18, pointerEvents: 'none' },
});
