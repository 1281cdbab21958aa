import type { ReactNode } from 'react';
import type { SharedValue } from 'react-native-reanimated';

export type DragListProps<T> = {
  data: readonly T[];
  keyOf(item: T): string;
  /**
   * The row puts a `DragGrip` around its handle, or around all of itself where holding it lifts it.
   * While this stays the same function, only rows whose item or index changed re-render.
   */
  renderItem(item: T, index: number): ReactNode;
  /** Rows that can't be dragged. */
  resting?: {
    has(key: string): boolean;
    /** Must give each element its key. */
    renderItem(item: T, index: number): ReactNode;
  };
  /** Asks to move an item. The next `data` must have it there. */
  onReorder(from: number, to: number): void;
  /** Called when a row is lifted, and when the finger has left it. */
  onDragActiveChange?(active: boolean): void;
  mode?: 'longPress' | 'handle';
  enabled?: boolean;
  /** Rows animate when they come, go and move. */
  animateRows?: boolean;
  /** Removed rows are crumpled up. */
  crumple?: boolean;
  /** Each row lies over the ones below it. */
  stackRows?: boolean;
  /** Rows don't glide when the layout changes. */
  still?: boolean;
};

/**
 * The state of a drag, shared by all rows of a list. They read it for every frame, without a
 * render.
 */
export type Drag = {
  readonly heights: SharedValue<Record<string, number>>;
  readonly order: SharedValue<readonly string[]>;
  /** The index of the lifted row, or -1. */
  readonly active: SharedValue<number>;
  readonly target: SharedValue<number>;
  /** The height of the lifted row: the room that the others make. */
  readonly room: SharedValue<number>;
};

export type DragEvents = {
  lifted(id: string): void;
  dropped(from: number, to: number): void;
  released(): void;
};
