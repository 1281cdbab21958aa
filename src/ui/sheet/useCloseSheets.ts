import { useNavigation, useRouter } from 'expo-router';

/** The phone drops a step back that comes while the last sheet still moves away. */
const STEP_MS = 450;

/**
 * Closes every sheet above the tabs, one after the other, and then goes on.
 *
 *     const closeSheets = useCloseSheets();
 *     closeSheets(() => router.push(`/page/${id}`));
 */
export function useCloseSheets(): (after?: () => void) => void {
  const navigation = useNavigation();
  const router = useRouter();

  return (after) => {
    const countOpen = () => sheetsAbove(navigation.getState()?.routes ?? []);
    // A sheet may close by itself meanwhile, and the next step back would leave the day below.
    const close = (left: number) => {
      if (Math.min(left, countOpen()) === 0) return after?.();
      // The sheet's own navigation ends with it, and would leave the ones below it open.
      router.back();
      setTimeout(() => close(left - 1), STEP_MS);
    };
    close(countOpen());
  };
}

function sheetsAbove(routes: readonly { readonly name: string }[]): number {
  const tabs = routes.findIndex(({ name }) => name === '(tabs)');
  return Math.max(0, routes.length - 1 - Math.max(0, tabs));
}
