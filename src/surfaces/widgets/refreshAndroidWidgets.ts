import { widgetHost } from '@/platform/widgets';
import { draw, WIDGET_NAMES, type WidgetName } from './render';

/** Has the home screen draw its widgets anew. A phone that can't do so now is asked again later. */
export async function refreshAndroidWidgets(
  names: readonly WidgetName[] = WIDGET_NAMES,
): Promise<void> {
  const redraw = (name: WidgetName) => widgetHost.redraw(name, (widget) => draw(name, widget));
  await Promise.allSettled(names.map(redraw));
}
