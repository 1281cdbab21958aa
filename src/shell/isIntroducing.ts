import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { shouldOnboard } from '@/voice/tips';

/** Whether the introduction is shown over everything. */
export function isIntroducing(): boolean {
  const { settings, data } = useNotes.getState();
  return shouldOnboard(settings, data, useUI.getState().replayOnboarding);
}

/** `isIntroducing` as a hook. */
export function useIntroducing(): boolean {
  const isReplayed = useUI((ui) => ui.replayOnboarding);
  return useNotes(({ settings, data }) => shouldOnboard(settings, data, isReplayed));
}

/** Whether a new user sees the introduction. False for users who replay it. */
export const useNewcomer = (): boolean =>
  useNotes(({ settings, data }) => shouldOnboard(settings, data));
