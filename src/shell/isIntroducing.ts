import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { shouldOnboard } from '@/voice/tips';

/** Whether the introduction lies over everything. */
export function isIntroducing(): boolean {
  const { settings, data } = useNotes.getState();
  return shouldOnboard(settings, data, useUI.getState().replayOnboarding);
}

/** The same for views. */
export function useIntroducing(): boolean {
  const isReplayed = useUI((ui) => ui.replayOnboarding);
  return useNotes(({ settings, data }) => shouldOnboard(settings, data, isReplayed));
}

/** Whether somebody new is here, who has nothing yet that a job in the background could work on. */
export const useNewcomer = (): boolean =>
  useNotes(({ settings, data }) => shouldOnboard(settings, data));
