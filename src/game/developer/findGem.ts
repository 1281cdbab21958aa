import { GEMS } from '@/model/play/gems';
import { useEffects } from '@/play/effects/effects';
import { winGem } from '@/play/gems/winGem';
import { useNotes } from '@/state/useNotes';
import { onToday } from './onToday';

/** Wins the next gem. If the tester has all of them, it shows the ceremony of the first one again. */
export function findGem(): void {
  const { gemsWon } = useNotes.getState().settings;
  const gem = (GEMS.find(({ id }) => !gemsWon.includes(id)) ?? GEMS[0]).id;
  onToday(500, () => {
    if (!winGem(gem, 0)) useEffects.setState({ gemCeremony: gem });
  });
}
