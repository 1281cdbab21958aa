import type { ReactElement } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Millis } from '@/model/records';
import { WidgetPreview } from '@/platform/widgets';
import { COVERED_RUN_SHEET, coverChecklist, coverPage } from '@/surfaces/covers/covers';
import type {
  ChecklistSnapshot,
  PageWidgetSnapshot,
  RunSheetSnapshot,
} from '@/surfaces/snapshots/records';
import { ChecklistWidget } from '@/surfaces/widgets/ChecklistWidget';
import { CountdownWidget } from '@/surfaces/widgets/CountdownWidget';
import { DARK, LIGHT, type WidgetPalette } from '@/surfaces/widgets/look';
import { NewNoteWidget } from '@/surfaces/widgets/NewNoteWidget';
import { PageWidget } from '@/surfaces/widgets/PageWidget';
import { QuickAddWidget } from '@/surfaces/widgets/QuickAddWidget';
import { RunSheetWidget } from '@/surfaces/widgets/RunSheetWidget';
import { TodayWidget } from '@/surfaces/widgets/TodayWidget';
import { useTheme } from '@/theme/useTheme';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { SheetLinks } from './SheetLinks';

const DAY = '2027-01-31';
const NOON: Millis = new Date(2027, 0, 31, 12).getTime();

const item = (text: string, done = false) => ({ id: text, blockId: '', segId: '', text, done });
const LIST: ChecklistSnapshot = {
  day: DAY,
  title: 'Groceries',
  items: [
    item('Oat milk'),
    item('Bread from the good bakery at the corner'),
    item('Plums'),
    item('Call Anna', true),
  ],
  done: 1,
  total: 4,
};
const SHEET: RunSheetSnapshot = {
  state: 'live',
  pageId: 'show',
  title: 'Summer show',
  entries: [
    {
      at: 0,
      now: { label: '12:00', text: 'Doors open' },
      next: { label: '13:30', text: 'Sound check with the whole band' },
    },
  ],
};
const PAGE: PageWidgetSnapshot = {
  state: 'live',
  pageId: 'trip',
  title: 'Lisbon',
  emoji: '🏝️',
  lines: [
    { kind: 'heading', text: 'Packing' },
    { kind: 'item', text: 'Passport', done: true },
    { kind: 'item', text: 'Swimming things', done: false },
    { kind: 'bullet', text: 'Adapter for the plug' },
    { kind: 'text', text: 'Flight leaves at 9:40, be there two hours before' },
    { kind: 'heading', text: 'Ideas' },
    { kind: 'text', text: 'Tram 28' },
  ],
  more: 3,
};
const COUNTDOWN = { pageId: 'trip', title: 'Lisbon', emoji: '🏝️', days: 12, left: '12 days to go' };

type Example = {
  readonly name: string;
  readonly width: number;
  readonly height: number;
  readonly draw: (palette: WidgetPalette, fontScale: number) => ReactElement;
};

const rowsIn = (height: number, header: number, row: number) => (fontScale: number) =>
  Math.max(1, Math.floor((height - header) / (row * fontScale)));

const checklist = (name: string, height: number, list = LIST): Example => ({
  name,
  width: 250,
  height,
  draw: (palette, scale) => (
    <ChecklistWidget palette={palette} list={list} rows={rowsIn(height, 58, 32)(scale)} drawn="" />
  ),
});
const page = (name: string, height: number, shown: PageWidgetSnapshot = PAGE): Example => ({
  name,
  width: 250,
  height,
  draw: (palette, scale) => (
    <PageWidget palette={palette} page={shown} rows={rowsIn(height, 60, 27)(scale)} />
  ),
});
const runSheet = (name: string, sheet: RunSheetSnapshot): Example => ({
  name,
  width: 250,
  height: 110,
  draw: (palette) => <RunSheetWidget palette={palette} sheet={sheet} now={NOON} />,
});

const EXAMPLES: readonly Example[] = [
  {
    name: 'Today',
    width: 150,
    height: 150,
    draw: (palette) => <TodayWidget palette={palette} today={DAY} />,
  },
  {
    name: 'New note',
    width: 80,
    height: 80,
    draw: (palette) => <NewNoteWidget palette={palette} />,
  },
  {
    name: 'Quick add',
    width: 320,
    height: 100,
    draw: (palette) => <QuickAddWidget palette={palette} today={DAY} />,
  },
  checklist('Checklist', 220),
  checklist('Checklist, small', 110),
  checklist('Checklist, covered', 110, coverChecklist(LIST)),
  runSheet('Run sheet', SHEET),
  runSheet('Run sheet, none', { state: 'none' }),
  runSheet('Run sheet, covered', COVERED_RUN_SHEET),
  page('Page', 260),
  page('Page, small', 140),
  page('Page, covered', 110, coverPage(PAGE)),
  page('Page, none chosen', 110, { state: 'choose' }),
  {
    name: 'Countdown',
    width: 150,
    height: 150,
    draw: (palette) => <CountdownWidget palette={palette} next={COUNTDOWN} />,
  },
  {
    name: 'Countdown, none',
    width: 150,
    height: 150,
    draw: (palette) => <CountdownWidget palette={palette} />,
  },
];

/** Every widget as a light and as a dark home screen draws it, and with larger texts. */
export function WidgetsSheet() {
  const { brand, colors } = useTheme();
  return (
    <GroupedScreen title="Widgets">
      <SheetLinks current="widgets" />
      {EXAMPLES.map(({ name, width, height, draw }) => (
        <View key={name} style={styles.example}>
          <Text style={[brand.secondaryStrong, { color: colors.text }]}>{name}</Text>
          <View style={styles.looks}>
            <WidgetPreview width={width} height={height} drawing={draw(LIGHT, 1)} />
            <WidgetPreview width={width} height={height} drawing={draw(DARK, 1)} />
            <WidgetPreview
              width={width}
              height={height}
              fontScale={1.3}
              drawing={draw(LIGHT, 1.3)}
            />
          </View>
        </View>
      ))}
    </GroupedScreen>
  );
}

const styles = StyleSheet.create({
  example: { marginTop: 24, gap: 8 },
  looks: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
});
