import { addUrl, TODAY_URL } from '@/model/arrivals/appLinks';
import { Box, Picture, Words } from '@/platform/widgets';
import { LOCKED_LINE } from '@/surfaces/covers/covers';
import type { ChecklistSnapshot, ChecklistSnapshotItem } from '@/surfaces/snapshots/records';
import { BODY, face, PLUS, squiggle, TITLE, tick, type WidgetPalette } from './look';
import { RoundButton } from './RoundButton';

export const TOGGLE = 'TOGGLE';

type ChecklistWidgetProps = {
  palette: WidgetPalette;
  list: ChecklistSnapshot;
  rows: number;
  /** Identifies this drawing, so that a tap counts once even if the phone reports it twice. */
  drawn: string;
};

const isCovered = ({ title }: ChecklistSnapshot) => title === LOCKED_LINE;

/** Today's checklists, to tick without opening anything. */
export function ChecklistWidget({ palette, list, rows, drawn }: ChecklistWidgetProps) {
  const items = list.items.slice(0, rows);
  return (
    <Box
      opens={TODAY_URL}
      label={`${list.title}. Opens Vellumary.`}
      style={{
        ...face(palette),
        paddingHorizontal: 16,
        paddingVertical: 14,
      }}
    >
      <Header palette={palette} list={list} />
      {items.length > 0 ? (
        <Box style={{ width: 'match_parent', marginTop: 10 }}>
          {items.map((item) => (
            <Item key={item.id} palette={palette} item={item} drawn={drawn} />
          ))}
        </Box>
      ) : (
        <Box style={{ flex: 1, width: 'match_parent', justifyContent: 'center' }}>
          <Words
            // Hidden lists must not look like missing ones.
            text={isCovered(list) ? '' : 'No checklist today. Tap + to start one.'}
            size={14}
            color={palette.secondary}
          />
        </Box>
      )}
    </Box>
  );
}

const Header = ({ palette, list }: Pick<ChecklistWidgetProps, 'palette' | 'list'>) => (
  <Box style={{ width: 'match_parent', flexDirection: 'row', alignItems: 'center' }}>
    <Box style={{ flex: 1, flexDirection: 'row', alignItems: 'center' }}>
      <Words
        text={list.title}
        size={isCovered(list) ? 13 : 17}
        font={TITLE}
        lines={1}
        color={palette.ink}
      />
      {!isCovered(list) && (
        <Picture svg={squiggle(palette)} width={24} height={10} style={{ marginLeft: 4 }} />
      )}
    </Box>
    {list.total > 0 && (
      <Box style={{ marginLeft: 8 }}>
        <Words
          text={`${list.done} of ${list.total}`}
          size={12}
          font={BODY}
          lines={1}
          color={palette.secondary}
        />
      </Box>
    )}
    <RoundButton
      label="New checklist"
      opens={addUrl('checklist')}
      size={30}
      color={palette.blue}
      mark={PLUS}
      markSize={16}
      marginLeft={10}
    />
  </Box>
);

type ItemProps = { palette: WidgetPalette; item: ChecklistSnapshotItem; drawn: string };

const Item = ({ palette, item: { id, text, done }, drawn }: ItemProps) => (
  <Box
    sends={{ action: TOGGLE, data: { id, done: !done, drawn } }}
    label={done ? `${text}, done. Double tap to untick.` : `${text}, not done. Double tap to tick.`}
    style={{
      width: 'match_parent',
      flexDirection: 'row',
      alignItems: 'center',
      paddingVertical: 5,
    }}
  >
    <Picture svg={tick(palette, done)} width={22} height={22} style={{ marginRight: 10 }} />
    <Words text={text} size={15} font={BODY} lines={1} color={done ? palette.quiet : palette.ink} />
  </Box>
);
