import { AppRegistry, NativeModules } from 'react-native';
import { todayKey } from '@/model/time/dayKey';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { readDisk, saveOnDisk } from './disk';
import { tray } from './expoNotifications';

// The phone starts the application only for a widget, without its screens.
jest.mock('expo-router/entry', () => ({}));

type Tree = { props: Record<string, unknown>; children?: Tree[] };

/** The simulated home screen. `run` starts the application for a widget, and `tree` is the view that it returned. */
const home = {
  tree: null as Tree | null,
  redrawn: new Set<string>(),
  run: async (_event: object) => {},
};
NativeModules.AndroidWidget = {
  getWidgetInfo: async (name: string) => {
    home.redrawn.add(name);
    return [];
  },
  drawWidgetById: ({ light }: { light: Tree }) => {
    home.tree = light;
  },
};
jest.spyOn(AppRegistry, 'registerHeadlessTask').mockImplementation((name, provider) => {
  if (name === 'RNWidgetBackgroundTask') home.run = provider();
});

const partsOf = (tree: Tree): Tree[] => [tree, ...(tree.children ?? []).flatMap(partsOf)];
const rowOf = (text: string) =>
  partsOf(home.tree as Tree).find(({ props }) =>
    String(props.accessibilityLabel).startsWith(`${text},`),
  )?.props;

const widget = { widgetName: 'Checklist', widgetId: 7, width: 250, height: 400 };

it('ticks an item on the home screen while the application is closed', async () => {
  const list = aChecklist('l', ['Milk', 'Bread', 'Call Mum at 00:00']);
  const data = noteData([aNote('a', { dayKey: todayKey(), segments: [list] })]);
  // It rang, and was put off.
  const reminderSnoozes = { 'item:l2': Date.now() + 600_000 };
  await saveOnDisk(data, { reminderSnoozes });

  require('@/shell/enter');
  await home.run({ ...widget, widgetAction: 'WIDGET_ADDED' });
  const { clickAction, clickActionData } = rowOf('Milk') ?? {};
  const tap = {
    ...widget,
    widgetAction: 'WIDGET_CLICK',
    clickAction,
    clickActionData: JSON.stringify(clickActionData),
  };
  await home.run(tap);
  expect(rowOf('Milk')?.accessibilityLabel).toBe('Milk, done. Double tap to untick.');

  // Unticked since, it stays so when the phone reports the first tap once more.
  const again = JSON.stringify(rowOf('Milk')?.clickActionData);
  await home.run({ ...tap, clickActionData: again });
  await home.run(tap);
  expect(rowOf('Milk')?.accessibilityLabel).toBe('Milk, not done. Double tap to tick.');

  // What is ticked needs no reminder any more, and each widget hears of it.
  expect([...tray.scheduled.keys()]).toEqual(['item:l2']);
  home.redrawn.clear();
  const call = JSON.stringify(rowOf('Call Mum at 00:00')?.clickActionData);
  await home.run({ ...tap, clickActionData: call });
  expect(tray.scheduled.size).toBe(0);
  expect([...home.redrawn]).toContain('Page');

  await home.run({ ...tap, clickActionData: JSON.stringify(rowOf('Bread')?.clickActionData) });
  expect((await readDisk())?.data.blocks.a?.segments).toMatchObject([
    { items: [{ done: false }, { done: true }, { done: true }] },
  ]);
});
