import { widgetHost } from '@/platform/widgets';
import { draw, WIDGET_NAMES, type WidgetName } from './render';

/** Has the home screen draw its widgets anew. A phone that can't do so now is asked again later. */
export function refreshAndroidWidgets(names: readonly WidgetName[] = WIDGET_NAMES): void {
  for (const name of names) {
    widgetHost.redraw(name, (widget) => draw(name, widget)).catch(() => {});
  }
}
