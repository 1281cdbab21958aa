import { AppRegistry, NativeModules } from 'react-native';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { databases } from '@/platform/database';
import { launch } from '@/storage/launch';
import { applyPlan } from '@/storage/notesDatabase';
import { planWrites } from '@/storage/writePlan';
import { aChecklist, aNote, noteData } from '@/testing/notes';

// For a widget alone, the phone draws nothing of the application.
jest.mock('expo-router/entry', () => ({}));

type Tree = { props: Record<string, unknown>; children?: Tree[] };

/** The home screen: it starts the application for a widget, and draws what it gets back. */
const home = { tree: null as Tree | null, run: async (_event: object) => {} };
NativeModules.AndroidWidget = {
  getWidgetInfo: async () => [],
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

const legacyStore = { get: async () => null, set: async () => {} };
const widget = { widgetName: 'Checklist', widgetId: 7, width: 250, height: 200 };

it('ticks an item on the home screen while the application is closed', async () => {
  const { db } = await launch({ databases, legacyStore });
  const list = aChecklist('l', ['Milk', 'Bread']);
  const data = noteData([aNote('a', { dayKey: todayKey(), segments: [list] })]);
  await applyPlan(db, planWrites(null, { data, settings: DEFAULT_SETTINGS }));
  await db.close();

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

  await home.run({ ...tap, clickActionData: JSON.stringify(rowOf('Bread')?.clickActionData) });
  const { db: now, state } = await launch({ databases, legacyStore });
  await now.close();
  expect(state?.data.blocks.a?.segments).toMatchObject([
    { items: [{ done: false }, { done: true }] },
  ]);
});
