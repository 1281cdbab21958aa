import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';

/** Whether the playful layer is on, for views. */
export function useCrazy(): boolean {
  return useNotes((notes) => isOn(notes.settings));
}

/** The same for everything else, at this moment. */
export function isCrazy(): boolean {
  return isOn(useNotes.getState().settings);
}

function isOn({ crazyStyle, lowSensory, reduceMotion }: Settings): boolean {
  return crazyStyle && !lowSensory && !reduceMotion;
}
