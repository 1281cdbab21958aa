import { Text } from 'react-native';
import { ACHIEVEMENTS } from '@/model/play/achievements';
import { freezeLeft } from '@/model/play/openedOn';
import { streakLabel } from '@/model/play/streakLabel';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { AchievementRow } from './AchievementRow';
import { LevelCard } from './LevelCard';

/** The screen with the user's level, numbers and achievements in Crazy Style. */
export function Trophies() {
  const { colors } = useTheme();
  const font = useUIFont();
  const { xp, ticks, lists, shiny, crits, earned } = useNotes(
    ({ settings }) => settings.crazyProgress,
  );
  const streak = useNotes(({ settings }) => settings.crazyStreak);
  const hasFreeze = freezeLeft(streak, useTodayKey());
  const many = ACHIEVEMENTS.filter(({ id }) => Object.hasOwn(earned, id)).length;
  return (
    <GroupedScreen title="Trophies">
      <LevelCard xp={xp} />
      <Section title="Numbers">
        <Row label="Ticks" value={ticks.toLocaleString()} />
        <Row label="Lists finished" value={lists.toLocaleString()} />
        <Row label="Shiny ticks ✨" value={String(shiny)} />
        <Row label="Critical ticks 💥" value={String(crits)} />
        <Row
          label="Streak"
          value={streakLabel(streak.count)}
          detail={hasFreeze ? 'This week’s freeze is ready ❄️' : 'Freeze used this week'}
        />
      </Section>
      <Section title={`Achievements · ${many}/${ACHIEVEMENTS.length}`}>
        {ACHIEVEMENTS.map((achievement) => (
          <AchievementRow key={achievement.id} {...achievement} />
        ))}
      </Section>
      <Text
        style={[
          font('400', 13, 18),
          { marginTop: 16, textAlign: 'center', color: colors.secondary },
        ]}
      >
        Earned while Crazy Style is on. Kept when it’s off.
      </Text>
    </GroupedScreen>
  );
}
