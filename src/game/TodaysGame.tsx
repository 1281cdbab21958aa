import { View } from 'react-native';
import { outsideUnlocked } from '@/model/game/playTime';
import { KeepingRoom } from '@/play/extras/KeepingRoom';
import { useNotes } from '@/state/useNotes';
import { useWriting } from '@/state/useWriting';
import { useCrazy } from '@/ui/motion/crazy';
import { GAME } from './gameFile';

/**
 * The idle game below Today's notes. Shown in Crazy Style, and also without it if the user has played for long enough
 * and turned that setting on.
 */
export function TodaysGame({ dragging }: { dragging: boolean }) {
  const isCrazy = useCrazy();
  const staysAlone = useNotes(
    ({ settings }) =>
      settings.squigOutside && !settings.lowSensory && outsideUnlocked(settings.wiggleton),
  );
  const writing = useWriting();
  if (!isCrazy && !staysAlone) return null;
  return (
    <KeepingRoom hidden={writing || dragging}>
      <Game alone={!isCrazy} />
    </KeepingRoom>
  );
}

function Game({ alone }: { alone: boolean }) {
  const game = GAME.use(true);
  return (
    <View style={{ minHeight: 480, paddingTop: alone ? 28 : 6, paddingBottom: 8 }}>
      {game && <game.Wiggleton />}
    </View>
  );
}
