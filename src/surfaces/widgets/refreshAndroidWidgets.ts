import { widgetHost } from '@/platform/widgets';
import { draw, WIDGET_NAMES, type WidgetName } from './render';

/** Redraws widgets on the home screen. Failures are ignored: the next change redraws them again. */
export async function refreshAndroidWidgets(
  names: readonly WidgetName[] = WIDGET_NAMES,
): Promise<void> {
  const redraw = (name: WidgetName) => widgetHost.redraw(name, (widget) => draw(name, widget));
  await Promise.allSettled(names.map(redraw));
}
