import { widgetHost } from '@/platform/widgets';

type Handler = typeof import('./widgetTaskHandler');
type Setup = typeof import('./PageWidgetSetup');

/**
 * Call it while the first file loads: the home screen may start the application for a widget alone. What
 * a widget takes is loaded only then.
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
