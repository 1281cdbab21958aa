import { widgetHost } from '@/platform/widgets';

type Handler = typeof import('./widgetTaskHandler');
type Setup = typeof import('./PageWidgetSetup');

/**
 * Call this synchronously when the bundle starts: the home screen may start the application only to draw a widget.
 * The code of widgets is loaded when the first event arrives.
 */
export function registerWidgets(): void {
  widgetHost.listen((event) => {
    const { widgetTaskHandler }: Handler = require('./widgetTaskHandler');
    return widgetTaskHandler(event);
  });
  widgetHost.setUpWith((props) => {
    const { PageWidgetSetup }: Setup = require('./PageWidgetSetup');
    return <PageWidgetSetup {...props} />;
  });
}
