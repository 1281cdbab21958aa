import type { ComponentType, ReactElement, ReactNode } from 'react';

// A widget is drawn by the home screen, from a tree of these three parts. They are laid out as a flex box
// is, but for two things: everything is as large as its content unless it says more, and nothing takes a
// hook.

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
  /** A link that a tap opens. A box in it can have one of its own. */
  opens?: string;
  /** What a tap hands to the task handler. */
  sends?: { readonly action: string; readonly data: Readonly<Record<string, string | boolean>> };
  label?: string;
  children?: ReactNode;
};

export type WordsProps = {
  text: string;
  size: number;
  color: Color;
  /** The phone's own without it. */
  font?: 'GeistMono_600SemiBold' | 'GeistMono_400Regular';
  /** The most lines it may take. */
  lines?: number;
  /** Between letters, as a part of their size. */
  spacing?: number;
  style?: Place;
};

export type PictureProps = { svg: string; width: number; height: number; style?: Place };

export type WidgetInfo = {
  readonly widgetId: number;
  readonly widgetName: string;
  readonly height: number;
  /** How much larger than usual the phone's owner wants texts. */
  readonly fontScale: number;
};

/** The same widget for a light home screen and for a dark one. */
export type Drawing = { readonly light: ReactElement; readonly dark: ReactElement };

export type WidgetEvent = {
  readonly widget: WidgetInfo;
  readonly kind: 'draw' | 'tap' | 'deleted';
  readonly action?: string;
  /** What the tapped box sends. Anything may stand in it. */
  readonly data: unknown;
  readonly draw: (drawing: Drawing) => void;
};

export type WidgetSetupProps = {
  widget: WidgetInfo;
  draw: (drawing: Drawing) => void;
  end: (result: 'ok' | 'cancel') => void;
};

export type WidgetHost = {
  /** Whether there are widgets at all. */
  readonly exists: boolean;
  /** Takes what happens to widgets, also while nothing of the application is shown. */
  listen(onEvent: (event: WidgetEvent) => Promise<void>): void;
  /** Names the screen on which a widget's owner sets it up. */
  setUpWith(screen: ComponentType<WidgetSetupProps>): void;
  /** Draws all widgets of a name anew. */
  redraw(name: string, draw: (widget: WidgetInfo) => Drawing): Promise<void>;
};

export type PreviewProps = {
  drawing: ReactElement;
  width: number;
  height: number;
  /** Only where the application draws the preview itself. */
  fontScale?: number;
};
