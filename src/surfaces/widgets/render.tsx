import type { ReactElement } from 'react';
import { own } from '@/model/own';
import { countdownsFor } from '@/model/pages/countdowns';
import { openNotes } from '@/model/pages/openNotes';
import { todayKey } from '@/model/time/dayKey';
import { currentAppState } from '@/platform/appState';
import { now } from '@/platform/clock';
import type { Drawing, WidgetInfo } from '@/platform/widgets/types';
import { notesAsLeft } from '@/state/notesAsLeft';
import { useNotes } from '@/state/useNotes';
import {
  COVERED_RUN_SHEET,
  coverChecklist,
  coverPage,
  hideOutside,
  LOCKED_LINE,
} from '@/surfaces/covers/covers';
import { pageWidgetSnapshot } from '@/surfaces/snapshots/pageSnapshot';
import type {
  ChecklistSnapshot,
  PageWidgetSnapshot,
  RunSheetSnapshot,
} from '@/surfaces/snapshots/records';
import { runSheetSnapshot } from '@/surfaces/snapshots/runSheet';
import { todayChecklist, WIDGET_MAX_ITEMS } from '@/surfaces/snapshots/todayChecklist';
import { ChecklistWidget } from './ChecklistWidget';
import { CountdownWidget } from './CountdownWidget';
import { DARK, LIGHT, type WidgetPalette } from './look';
import { NewNoteWidget } from './NewNoteWidget';
import { PageWidget } from './PageWidget';
import { QuickAddWidget } from './QuickAddWidget';
import { RunSheetWidget } from './RunSheetWidget';
import { TodayWidget } from './TodayWidget';

// The content of each widget right now. While the user hides note text outside the application, it is covered.

/**
 * Many users write a list and go to the home screen without leaving the note. Not while the application is in front:
 * formatting the note at each pause would slow down the typing.
 */
const notesNow = () =>
  openNotes(currentAppState() === 'active' ? useNotes.getState().data : notesAsLeft());
const isHidden = () => hideOutside(useNotes.getState().settings);

export function checklistNow(): ChecklistSnapshot {
  const list = todayChecklist(notesNow(), todayKey(now()));
  return isHidden() ? coverChecklist(list) : list;
}

export const runSheetNow = (): RunSheetSnapshot =>
  isHidden() ? COVERED_RUN_SHEET : runSheetSnapshot(notesNow(), now());

export function pageNow(widgetId: string): PageWidgetSnapshot {
  const { pageWidgets } = useNotes.getState().settings;
  const page = pageWidgetSnapshot(notesNow(), own(pageWidgets, widgetId));
  return isHidden() ? coverPage(page) : page;
}

export function countdownNow() {
  const [next] = countdownsFor(notesNow(), todayKey(now()));
  return next && isHidden() ? { ...next, title: LOCKED_LINE, emoji: undefined } : next;
}

/** How many rows fit below a header. Rows grow with the phone's text size. */
const rowsIn = ({ height, fontScale }: WidgetInfo, header: number, row: number) =>
  Math.max(1, Math.floor((height - header) / (row * Math.max(1, fontScale))));

const inBoth = (face: (palette: WidgetPalette) => ReactElement): Drawing => ({
  light: face(LIGHT),
  dark: face(DARK),
});

type Widget = {
  /** What the widget shows of the notes. It is redrawn when that changes. Missing if it shows no notes. */
  readonly content?: () => unknown;
  readonly draw: (widget: WidgetInfo) => Drawing;
};

const pagesNow = () => Object.keys(useNotes.getState().settings.pageWidgets).map(pageNow);

const WIDGETS = {
  Today: {
    draw: () => {
      const today = todayKey(now());
      return inBoth((palette) => <TodayWidget palette={palette} today={today} />);
    },
  },
  QuickAdd: {
    draw: () => {
      const today = todayKey(now());
      return inBoth((palette) => <QuickAddWidget palette={palette} today={today} />);
    },
  },
  NewNote: { draw: () => inBoth((palette) => <NewNoteWidget palette={palette} />) },
  Checklist: {
    content: checklistNow,
    draw: (widget) => {
      const list = checklistNow();
      const rows = Math.min(WIDGET_MAX_ITEMS, rowsIn(widget, 58, 32));
      const drawn = now().toString(36);
      return inBoth((palette) => (
        <ChecklistWidget palette={palette} list={list} rows={rows} drawn={drawn} />
      ));
    },
  },
  RunSheet: {
    content: runSheetNow,
    draw: () => {
      const sheet = runSheetNow();
      const time = now();
      return inBoth((palette) => <RunSheetWidget palette={palette} sheet={sheet} now={time} />);
    },
  },
  Page: {
    content: pagesNow,
    draw: (widget) => {
      const page = pageNow(String(widget.widgetId));
      const rows = rowsIn(widget, 60, 27);
      return inBoth((palette) => <PageWidget palette={palette} page={page} rows={rows} />);
    },
  },
  Countdown: {
    content: countdownNow,
    draw: () => {
      const next = countdownNow();
      return inBoth((palette) => <CountdownWidget palette={palette} next={next} />);
    },
  },
} satisfies Record<string, Widget>;

export type WidgetName = keyof typeof WIDGETS;
export const WIDGET_NAMES = Object.keys(WIDGETS) as readonly WidgetName[];

const widgetCalled = (name: string) => own<Widget>(WIDGETS, name);

/** Whether the notes must be loaded before this widget can be drawn. */
export const readsNotes = (name: string): boolean => widgetCalled(name)?.content !== undefined;

/** What the widget shows of the notes right now, to compare it with later. */
export const contentOf = (name: WidgetName): string =>
  JSON.stringify(widgetCalled(name)?.content?.()) ?? '';

export const draw = (name: WidgetName, widget: WidgetInfo): Drawing => WIDGETS[name].draw(widget);

/** Draws a widget as the home screen names it. Undefined if there is no such widget. */
export const render = (widget: WidgetInfo): Drawing | undefined =>
  widgetCalled(widget.widgetName)?.draw(widget);
