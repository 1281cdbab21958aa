import { readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ROOT } from './paths.ts';

/** The class of the widgets' package that draws a widget and decides what a tap on it does. */
export const WIDGET_CLASS = join(
  ROOT,
  'node_modules/react-native-android-widget/android/src/main/java/com/reactnativeandroidwidget/RNWidget.java',
);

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

type Change = readonly [place: RegExp, code: string];

const CHANGES: readonly Change[] = [
  // The package numbers taps by the current millisecond. Android cancels the first of two taps with the same number, so
  // some items of a list couldn't be ticked.
  [/(?<=public class RNWidget \{\r?\n)/, NUMBERS],
  [/\(int\) System\.currentTimeMillis\(\)(?=,\s+intent,)/, 'NEXT_TAP.getAndIncrement()'],
  // The package opens links from the background, which some phones don't allow while the application is closed.
  [/(?<=private void registerClickTask\(.*\{\r?\n)/, OPEN_LINK],
];

/** Changes the source code of the class. Throws if a new version of the package has no place for a change. */
export function patchedWidget(source: string): string {
  if (source.includes(NUMBERS)) return source;
  return CHANGES.reduce((text, [place, code]) => {
    if (!place.test(text)) throw new Error(`RNWidget.java of the widgets’ package lacks ${place}`);
    return text.replace(place, code);
  }, source);
}

/** Fixes taps on widgets in the installed package, before Android's build compiles it. */
export function patchWidgets(): void {
  const source = readFileSync(WIDGET_CLASS, 'utf8');
  const patched = patchedWidget(source);
  if (patched === source) return;
  // Replace the file instead of writing to it: some package managers share it between projects.
  writeFileSync(`${WIDGET_CLASS}.new`, patched);
  renameSync(`${WIDGET_CLASS}.new`, WIDGET_CLASS);
}
