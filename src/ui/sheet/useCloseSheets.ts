import { useNavigation, useRouter } from 'expo-router';
import { Platform } from 'react-native';

/** The phone ignores a step back while the previous sheet is still closing. */
const STEP_MS = 450;

/** Sheets that hold what another application sent. Only the user may drop that. */
const HOLDING: readonly string[] = ['share', 'import-open', 'import-review'];

/**
 * Closes every sheet above the tabs, and then calls `after`. Stops above a sheet with something from another
 * application, and passes true then.
 *
 *     const closeSheets = useCloseSheets();
 *     closeSheets(() => router.push(`/page/${id}`));
 */
export function useCloseSheets(): (after?: (isMoreWaiting: boolean) => void) => void {
  const navigation = useNavigation();
  const router = useRouter();

  return (after) => {
    const isMoreWaiting = holdingBelow(navigation.getState()?.routes ?? []) > -1;
    const countOpen = () => sheetsAbove(navigation.getState()?.routes ?? []);
    // Count again before each step: a sheet may have closed by itself, and one step too many would leave the tab.
    const close = (left: number) => {
      const open = Math.min(left, countOpen());
      if (open === 0) return after?.(isMoreWaiting);
      // In the browser close all at once: a slow one would still be going back when the next step comes, and
      // then leave the application.
      const steps = Platform.OS === 'web' ? open : 1;
      // Use the router: `navigation` belongs to the top sheet, and can't close the ones below after that is gone.
      if (steps > 1) router.dismiss(steps);
      else router.back();
      setTimeout(() => close(left - steps), STEP_MS);
    };
    close(countOpen());
  };
}

type Routes = readonly { readonly name: string }[];

function sheetsAbove(routes: Routes): number {
  const tabs = routes.findIndex(({ name }) => name === '(tabs)');
  return Math.max(0, routes.length - 1 - Math.max(0, tabs, holdingBelow(routes)));
}

/** The place of the next holding sheet below the one in front, or -1. */
const holdingBelow = (routes: Routes): number =>
  routes.slice(0, -1).findLastIndex(({ name }) => HOLDING.includes(name));
