import { StyleSheet, Text } from 'react-native';
import { own } from '@/model/own';
import type { Achievement } from '@/model/play/achievements';
import { dayKeyFor, todayKey } from '@/model/time/dayKey';
import { formatShortDaySeen } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { Row } from '@/ui/sheet/Row';

/** One achievement. Its name is hidden until the user has earned it. */
export function AchievementRow({ id, emoji, name, about }: Achievement) {
  const at = useNotes(({ settings }) => own(settings.crazyProgress.earned, id));
  const isEarned = at !== undefined;
  return (
    <Row
      label={isEarned ? name : '???'}
      detail={about}
      value={isEarned ? formatShortDaySeen(todayKey(), dayKeyFor(at)) : undefined}
      leading={
        <Text aria-hidden allowFontScaling={false} style={[styles.emoji, !isEarned && styles.dim]}>
          {isEarned ? emoji : '🔒'}
        </Text>
      }
      leadingWidth={30}
      accessibilityLabel={isEarned ? `${name}, earned. ${about}` : `Not yet: ${about}`}
    />
  );
}

const styles = StyleSheet.create({
  emoji: { width: 30, fontSize: 22, lineHeight: 28, textAlign: 'center' },
  dim: { opacity: 0.25 },
});
