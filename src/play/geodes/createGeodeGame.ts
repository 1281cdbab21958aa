import { create } from 'zustand';
import { type Dig, hitRock, hitsLeft, isOpen, newDig } from '@/model/play/dig';
import {
  CRYSTALS,
  crackFeel,
  type Geode,
  logFind,
  nextGeode,
  REVEAL_LOCK_MS,
} from '@/model/play/geodes';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { themeById } from '@/theme/catalogue/themeById';
import { impactAsync, notificationAsync, selectionAsync } from '@/ui/haptics';
import { setOff, useEffects } from '../effects/effects';
import { winGem } from '../gems/winGem';
import { checkWiderProgress } from '../progress/countDay';

const CEREMONY_MS: Millis = 700;

type GeodeGame = {
  readonly dig: Dig;
  /** Tells what shines through the rock, or what was found in it. */
  readonly line: string | null;
  /** A hint after a tap beside the rock. */
  readonly hint: string | null;
  /** Whether the rock has been open for long enough to show the next one. */
  readonly isReady: boolean;
};

const fresh = (geode: Geode): GeodeGame => ({
  dig: newDig(geode),
  line: null,
  hint: null,
  isReady: false,
});

export type Feel = ReturnType<typeof crackFeel>;

/** The state of one game. In a store, not in a component, so that each tap counts at once and not after a render. */
export function createGeodeGame() {
  const useGame = create<GeodeGame>()(() => fresh(nextGeode(Math.random)));
  let unlock = () => {};

  const put = (geode: Geode) => {
    unlock();
    useGame.setState(fresh(geode));
  };
  const open = (geode: Geode) => {
    useGame.setState({ line: keepFind(geode) });
    unlock = after(REVEAL_LOCK_MS, () => useGame.setState({ isReady: true }));
  };

  return {
    use: useGame,
    put,
    stop: () => unlock(),

    /** Shows the next rock, if the user had time to look at this one. */
    next() {
      if (!useGame.getState().isReady) return;
      void selectionAsync();
      put(nextGeode(Math.random));
    },

    /** Hits a rock. Returns the strength of the haptics, or null if the rock was already open. */
    crack(rock = 0): Feel | null {
      const { dig } = useGame.getState();
      const hit = hitRock(dig, rock);
      if (hit === dig) return null;
      const { geode } = dig;
      const { event, hardness } = geode;
      const isSmall = event.kind === 'cluster';
      const needed = isSmall ? (event.rocks[rock]?.hardness ?? 1) : hardness;
      const feel = crackFeel(hit.hits[rock] ?? 0, needed);
      void impactAsync(feel);
      useGame.setState(isSmall ? { dig: hit } : { dig: hit, hint: null });
      if (isOpen(hit)) open(geode);
      else if (!isSmall && hitsLeft(hit) === 1 && shinesThrough(geode)) {
        useGame.setState({ line: 'Wait… is that a glint? 👀' });
      }
      return feel;
    },

    miss(hint: string) {
      if (!isOpen(useGame.getState().dig)) useGame.setState({ hint });
    },
  };
}

/** The gem that shines through the rock. It may turn out to be a trick of the light. */
export const shinesThrough = ({ glint, find }: Geode) =>
  glint ?? (find.kind === 'gem' ? find.gem : null);

/** Saves what was found, and returns the line about it. This runs before any animation, so that nothing gets lost. */
function keepFind(geode: Geode): string {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ geodes: logFind(settings.geodes, geode) });
  after(REVEAL_LOCK_MS, checkWhenCelebrated);
  const { find, glint } = geode;
  if (find.kind === 'gem') {
    const { name } = themeById(find.gem);
    if (winGem(find.gem, CEREMONY_MS)) {
      return `💎 ${name}! You won the ${name} theme. It’s in Settings › Theme`;
    }
    void notificationAsync('success');
    setOff('fireworks', 'confetti');
    return `💎 ${name} again! You already have it.`;
  }
  if (find.shimmer) void notificationAsync('success');
  const name = CRYSTALS.find(({ id }) => id === find.crystal)?.name ?? '';
  if (glint) {
    return `Just ${name.toLowerCase()}. The ${themeById(glint).name} was a trick of the light 😬`;
  }
  return find.shimmer
    ? `✨ Shimmering ${name.toLowerCase()}! A rare one for the shelf`
    : `${name}. Into the collection it goes`;
}

/** Awards achievements, but not during a gem's ceremony, which would cover their toast. */
function checkWhenCelebrated(): void {
  if (useEffects.getState().gemCeremony === null) checkWiderProgress();
  else {
    const stop = useEffects.subscribe(({ gemCeremony }) => {
      if (gemCeremony !== null) return;
      stop();
      checkWiderProgress();
    });
  }
}
