import type { ComponentType } from 'react';
import { segmentPlainText } from '@/model/notes/plainText';
import type { SegmentKind, SegmentOf } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { SoughtText } from '../reading/Sought';
import type { SegmentViewProps } from '../reading/segmentViewProps';
import { TapToWrite } from '../reading/TapToWrite';
import { CalloutView } from './CalloutView';
import { ColumnsView } from './columns/ColumnsView';
import { DividerView } from './DividerView';
import { HeadingView } from './HeadingView';
import { LogView } from './LogView';
import { LinkView } from './link/LinkView';
import { ListView } from './list/ListView';
import { LocationView } from './location/LocationView';
import { PhotoSegmentView } from './photo/PhotoSegmentView';
import { QuoteView } from './QuoteView';
import { SketchView } from './sketch/SketchView';
import { SumView } from './sum/SumView';
import { TextSegmentView } from './TextSegmentView';
import { TableView } from './table/TableView';
import { TallyView } from './tally/TallyView';
import { TimelineView } from './timeline/TimelineView';
import { ToggleView } from './toggle/ToggleView';

type Views = {
  readonly [K in SegmentKind]?: ComponentType<SegmentViewProps<SegmentOf<K>>>;
};

/** The view of each kind of segment. */
const VIEWS: Views = {
  text: TextSegmentView,
  checklist: ListView,
  bullets: ListView,
  numbered: ListView,
  timeline: TimelineView,
  log: LogView,
  tally: TallyView,
  sum: SumView,
  location: LocationView,
  link: LinkView,
  photo: PhotoSegmentView,
  heading: HeadingView,
  divider: DividerView,
  callout: CalloutView,
  quote: QuoteView,
  table: TableView,
  toggle: ToggleView,
  columns: ColumnsView,
  sketch: SketchView,
};

/** Whether a kind can be written, and so be offered. */
export const hasView = (kind: SegmentKind) => VIEWS[kind] !== undefined;

/** One segment of a note, read or written. */
export function SegmentView(props: SegmentViewProps) {
  // The table pairs each kind with its view, which the types can't follow through a look-up.
  const View = (VIEWS[props.seg.type] ?? PlainView) as ComponentType<SegmentViewProps>;
  return <View {...props} />;
}

/** A kind without a view of its own is read as text. */
function PlainView({ seg, startEdit, a11y }: SegmentViewProps) {
  const { content, colors } = useTheme();
  const text = segmentPlainText(seg);
  if (!text) return null;
  return (
    <TapToWrite a11y={a11y} onTap={() => startEdit()}>
      <SoughtText text={text} style={[content.body, { color: colors.text }]} />
    </TapToWrite>
  );
}
