import type { ComponentType, ReactElement, ReactNode } from 'react';

// The home screen draws a widget from a tree of three components: Box, Words and Picture. The layout is that
// of a flex box, but everything is as large as its content unless it sets a size. No component may use hooks.

type Color = `#${string}`;

type Place = {
  readonly marginTop?: number;
  readonly marginBottom?: number;
  readonly marginLeft?: number;
  readonly marginRight?: number;
};

type BoxStyle = Place & {
  readonly flex?: 1;
  readonly flexDirection?: 'row' | 'column';
  readonly alignItems?: 'flex-start' | 'center' | 'flex-end';
  readonly justifyContent?: 'flex-start' | 'center' | 'flex-end' | 'space-between';
  readonly width?: 'match_parent' | number;
  readonly height?: 'match_parent' | number;
  readonly paddingHorizontal?: number;
  readonly paddingVertical?: number;
  readonly backgroundColor?: Color;
  readonly borderRadius?: number;
};

export type BoxProps = {
  style?: BoxStyle;
  /** The link that a tap opens. A box inside can have another one. */
  opens?: string;
  /** The event that a tap sends to `WidgetHost.listen`. */
  sends?: { readonly action: string; readonly data: Readonly<Record<string, string | boolean>> };
  label?: string;
  children?: ReactNode;
};

export type WordsProps = {
  text: string;
  size: number;
  color: Color;
  /** The phone's own font by default. */
  font?: 'GeistMono_600SemiBold' | 'GeistMono_400Regular';
  /** The maximum number of lines. */
  lines?: number;
  /** Letter spacing, as a part of the font size. */
  spacing?: number;
  style?: Place;
};

export type PictureProps = { svg: string; width: number; height: number; style?: Place };

export type WidgetInfo = {
  readonly widgetId: number;
  readonly widgetName: string;
  readonly height: number;
  /** The phone's text size, as a factor. */
  readonly fontScale: number;
};

/** A widget for a light and for a dark home screen. */
export type Drawing = { readonly light: ReactElement; readonly dark: ReactElement };

export type WidgetEvent = {
  readonly widget: WidgetInfo;
  readonly kind: 'draw' | 'tap' | 'deleted';
  readonly action?: string;
  /** From `sends` of the tapped box. Unchecked. */
  readonly data: unknown;
  readonly draw: (drawing: Drawing) => void;
};

export type WidgetSetupProps = {
  widget: WidgetInfo;
  draw: (drawing: Drawing) => void;
  end: (result: 'ok' | 'cancel') => void;
};

export type WidgetHost = {
  /** Whether the platform has widgets. */
  readonly exists: boolean;
  /** Sets the handler for events of widgets. It is also called while the application is closed. */
  listen(onEvent: (event: WidgetEvent) => Promise<void>): void;
  /** Sets the screen on which the user configures a new widget. */
  setUpWith(screen: ComponentType<WidgetSetupProps>): void;
  /**
   * Calls the listener whenever the screen is turned or resized, also while the application is closed. Returns what
   * stops it.
   */
  onScreenChange(listener: () => void): () => void;
  /** Redraws all widgets of a name, in the size that they have while the screen is held as now. */
  redraw(name: string, draw: (widget: WidgetInfo) => Drawing): Promise<void>;
};

export type PreviewProps = {
  drawing: ReactElement;
  width: number;
  height: number;
  /** Only works in the browser. */
  fontScale?: number;
};
