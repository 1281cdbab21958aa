import { useRouter } from 'expo-router';
import { ACHIEVEMENTS } from '@/model/play/achievements';
import { levelFor } from '@/model/play/crazyLevel';
import { gemsLabel } from '@/model/play/gems';
import { streakLabel } from '@/model/play/streakLabel';
import { useNotes } from '@/state/useNotes';
import { Chevron } from '@/ui/sheet/Chevron';
import { Row } from '@/ui/sheet/Row';

function StreakRow() {
  const { count, best } = useNotes(({ settings }) => settings.crazyStreak);
  const detail =
    best > count ? `Best: ${streakLabel(best)}` : 'Open Vellumary every day to keep it going';
  return <Row label="Streak" detail={detail} value={streakLabel(count)} />;
}

function GemsRow() {
  const won = useNotes(({ settings }) => settings.gemsWon);
  return (
    <Row label="Gem Themes" detail="Find out how to get these yourself 👀" value={gemsLabel(won)} />
  );
}

function TrophiesRow() {
  const router = useRouter();
  const { xp, earned } = useNotes(({ settings }) => settings.crazyProgress);
  const { level, title } = levelFor(xp);
  const many = ACHIEVEMENTS.filter(({ id }) => Object.hasOwn(earned, id)).length;
  return (
    <Row
      label="Trophies"
      detail={`Level ${level} · ${title.toLowerCase()}`}
      value={`${many}/${ACHIEVEMENTS.length}`}
      right={<Chevron />}
      onPress={() => router.push('/settings/trophies')}
    />
  );
}

/** What has been won so far: one row of the settings each. */
export const CRAZY_ROWS = [
  <StreakRow key="streak" />,
  <GemsRow key="gems" />,
  <TrophiesRow key="trophies" />,
];
