import { requireOptionalNativeModule } from 'expo';
import { PixelRatio } from 'react-native';
import {
  WidgetPreview as DrawnPreview,
  FlexWidget,
  registerWidgetConfigurationScreen,
  registerWidgetTaskHandler,
  requestWidgetUpdate,
  SvgWidget,
  TextWidget,
} from 'react-native-android-widget';
import type {
  BoxProps,
  PictureProps,
  PreviewProps,
  WidgetEvent,
  WidgetHost,
  WidgetInfo,
  WordsProps,
} from './types';

export function Box({ style, opens, sends, label, children }: BoxProps) {
  const tap = opens ? { action: 'OPEN_URI', data: { uri: opens } } : sends;
  return (
    <FlexWidget
      style={style}
      clickAction={tap?.action}
      clickActionData={tap?.data}
      accessibilityLabel={label}
    >
      {children}
    </FlexWidget>
  );
}

export const Words = ({ text, size, color, font, lines, spacing, style }: WordsProps) => (
  <TextWidget
    text={text}
    maxLines={lines}
    truncate={lines ? 'END' : undefined}
    style={{ ...style, color, fontSize: size, fontFamily: font, letterSpacing: spacing }}
  />
);

export const Picture = ({ svg, width, height, style }: PictureProps) => (
  <SvgWidget svg={svg} style={{ ...style, width, height }} />
);

/** From `modules/screen`. */
type ScreenModule = { addListener(event: 'changed', listener: () => void): { remove(): void } };

type HostInfo = Omit<WidgetInfo, 'fontScale'>;

const infoOf = ({ widgetId, widgetName, height }: HostInfo): WidgetInfo => ({
  widgetId,
  widgetName,
  height,
  fontScale: PixelRatio.getFontScale(),
});

const KINDS: Readonly<Record<string, WidgetEvent['kind']>> = {
  WIDGET_CLICK: 'tap',
  WIDGET_DELETED: 'deleted',
};

export const widgetHost: WidgetHost = {
  exists: true,
  listen: (onEvent) =>
    registerWidgetTaskHandler(({ widgetInfo, widgetAction, clickAction, ...event }) =>
      onEvent({
        widget: infoOf(widgetInfo),
        kind: KINDS[widgetAction] ?? 'draw',
        action: clickAction,
        data: event.clickActionData,
        draw: event.renderWidget,
      }),
    ),
  setUpWith: (Screen) =>
    registerWidgetConfigurationScreen(({ widgetInfo, renderWidget, setResult }) => (
      <Screen widget={infoOf(widgetInfo)} draw={renderWidget} end={setResult} />
    )),
  onScreenChange: (listener) => {
    const screen = requireOptionalNativeModule<ScreenModule>('VellumaryScreen');
    const subscription = screen?.addListener('changed', listener);
    return () => subscription?.remove();
  },
  redraw: (widgetName, draw) =>
    requestWidgetUpdate({ widgetName, renderWidget: (info) => draw(infoOf(info)) }),
};

export const WidgetPreview = ({ drawing, width, height }: PreviewProps) => (
  <DrawnPreview renderWidget={() => drawing} width={width} height={height} />
);
