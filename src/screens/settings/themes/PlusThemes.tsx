import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { readLocale } from '@/platform/locale';
import { useNotes } from '@/state/useNotes';
import { holidayUntil } from '@/theme/catalogue/themeDays';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { SPACE } from '@/theme/typeStyles';
import { selectionAsync } from '@/ui/haptics';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { SectionFooter, SectionTitle } from '@/ui/sheet/Section';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { offeredPlus } from './offeredThemes';
import { ThemeCard } from './ThemeCard';
import { TickBeat } from './tickBeat';
import { wearTheme } from './wearTheme';

const GAP = 12;
const MARGINS = 32;

/** The decorated themes that can be worn today, two side by side. */
export const PlusThemes = memo(function PlusThemes({ dark }: { dark: boolean }) {
  const today = useTodayKey();
  const gemsWon = useNotes(({ settings }) => settings.gemsWon);
  const funExtras = useNotes(({ settings }) => settings.funExtras);
  const window = useWindowDimensions();
  const width = Math.floor((Math.min(window.width, SPACE.maxColumn) - MARGINS - GAP) / 2);
  return (
    <View style={styles.group}>
      <SectionTitle text="Plus" />
      <TickBeat>
        <RovingGroup role="group" aria-label="Plus" style={styles.grid}>
          {offeredPlus(today, readLocale().region, gemsWon).map((def, place) => (
            <WornCard
              key={def.id}
              def={def}
              place={place}
              width={width}
              dark={dark}
              note={holidayUntil(def, today)}
            />
          ))}
        </RovingGroup>
      </TickBeat>
      <SectionFooter
        text={
          funExtras
            ? 'Plus themes bring their own ticks, and their own voice in the little messages around the app. Seasonal ones show up in their season, and holiday ones while the holiday is on.'
            : 'Plus themes bring their own ticks. Turn on Fun Extras to hear their voice too.'
        }
      />
    </View>
  );
});

type WornCardProps = {
  def: ThemeDef;
  place: number;
  width: number;
  dark: boolean;
  note: string | null;
};

/** Subscribes to its own selection, so that a change of theme re-renders two cards and not all. */
const WornCard = memo(function WornCard({ def, ...card }: WornCardProps) {
  const selected = useNotes(({ settings }) => settings.theme === def.id);
  const wear = () => {
    wearTheme(def);
    void selectionAsync();
  };
  return <ThemeCard {...card} def={def} selected={selected} onPress={wear} />;
});

const styles = StyleSheet.create({
  group: { marginTop: 24 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
});
