import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './paths.ts';

type Change = readonly [place: RegExp, code: string];

/** Stands above each file that is patched already. */
const MARK = '// Patched by Vellumary\n';

const NUMBERS = `
    private static final java.util.concurrent.atomic.AtomicInteger NEXT_TAP =
        new java.util.concurrent.atomic.AtomicInteger((int) System.currentTimeMillis());
`;

const OPEN_LINK = `
        if ("OPEN_URI".equals(clickableView.getClickAction())) {
            Intent link = new Intent(Intent.ACTION_VIEW, Uri.parse(clickableView.getClickActionData().getString("uri")));
            link.setPackage(appContext.getPackageName());
            widgetView.setOnClickPendingIntent(
                button,
                PendingIntent.getActivity(appContext, NEXT_TAP.getAndIncrement(), link, PendingIntent.FLAG_IMMUTABLE)
            );
            return;
        }
`;

/** The fixes to the Android code of installed packages, by file. */
export const PATCHES: Readonly<Record<string, readonly Change[]>> = {
  'react-native-android-widget/android/src/main/java/com/reactnativeandroidwidget/RNWidget.java': [
    // The package numbers taps by the current millisecond. Android cancels the first of two taps with the same number,
    // so some items of a list couldn't be ticked.
    [/(?<=public class RNWidget \{\r?\n)/, NUMBERS],
    [/\(int\) System\.currentTimeMillis\(\)(?=,\s+intent,)/, 'NEXT_TAP.getAndIncrement()'],
    // The package opens links from the background, which some phones don't allow while the application is closed.
    [/(?<=private void registerClickTask\(.*\{\r?\n)/, OPEN_LINK],
  ],
  'expo-modules-core/android/src/main/java/expo/modules/adapters/react/apploader/RNHeadlessAppLoader.kt':
    [
      // Two seconds after a notification was answered while the application was closed, the package ends the
      // JavaScript. If the user opens the application just then, the screen stands still. A tap on a widget is lost.
      [/val reactHost = \(reactContext.*\s+\?: throw .*\s+/, ''],
      [/\/\/ Only destroy .*\s+(?:\/\/.*\s+)*if \(.*\{\s+reactHost\.destroy\(.*\s+\}\s+/, ''],
    ],
};

/** Changes a file's source code. Throws if a new version of the package has no place for a change. */
export function patch(source: string, changes: readonly Change[]): string {
  if (source.startsWith(MARK)) return source;
  return changes.reduce((text, [place, code]) => {
    if (!place.test(text)) throw new Error(`A package to patch lacks ${place}`);
    return text.replace(place, code);
  }, MARK + source);
}

/** Fixes the installed packages before Android's build compiles them. */
export function patchPackages(): void {
  for (const [name, changes] of Object.entries(PATCHES)) {
    const file = join(ROOT, 'node_modules', name);
    const source = readFileSync(file, 'utf8');
    const patched = patch(source, changes);
    if (patched === source) continue;
    // Replace the file instead of writing to it: some package managers share it between projects.
    writeFileSync(`${file}.new`, patched);
    renameSync(`${file}.new`, file);
  }
}
