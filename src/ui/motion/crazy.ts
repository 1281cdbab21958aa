import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';

/** Whether Crazy Style is on. For views. */
export function useCrazy(): boolean {
  return useNotes((notes) => isOn(notes.settings));
}

/** Whether Crazy Style is on at this moment. For event handlers and jobs. */
export function isCrazy(): boolean {
  return isOn(useNotes.getState().settings);
}

function isOn({ crazyStyle, lowSensory, reduceMotion }: Settings): boolean {
  return crazyStyle && !lowSensory && !reduceMotion;
}
