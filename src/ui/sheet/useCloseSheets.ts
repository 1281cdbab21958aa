import { useNavigation, useRouter } from 'expo-router';
import { Platform } from 'react-native';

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
      const open = Math.min(left, countOpen());
      if (open === 0) return after?.();
      // A slow browser is still on its way back when the next step comes, and would leave the application.
      const steps = Platform.OS === 'web' ? open : 1;
      // The sheet's own navigation ends with it, and would leave the ones below it open.
      if (steps > 1) router.dismiss(steps);
      else router.back();
      setTimeout(() => close(left - steps), STEP_MS);
    };
    close(countOpen());
  };
}

function sheetsAbove(routes: readonly { readonly name: string }[]): number {
  const tabs = routes.findIndex(({ name }) => name === '(tabs)');
  return Math.max(0, routes.length - 1 - Math.max(0, tabs));
}
