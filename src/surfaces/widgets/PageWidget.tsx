import { openPageUrl } from '@/model/arrivals/appLinks';
import { Box, Picture, Words } from '@/platform/widgets';
import type { PageWidgetLine, PageWidgetSnapshot } from '@/surfaces/snapshots/records';
import { BODY, face, LABEL, squiggle, TITLE, tick, type WidgetPalette } from './look';
import { MessageFace } from './MessageFace';

type PageWidgetProps = { palette: WidgetPalette; page: PageWidgetSnapshot; rows: number };

const MESSAGES = {
  choose: 'Hold this widget and choose Settings to pick a page.',
  gone: 'That page was deleted. Hold this widget and choose Settings to pick another.',
} as const;

/** The beginning of one page. */
export function PageWidget({ palette, page, rows }: PageWidgetProps) {
  if (page.state === 'choose' || page.state === 'gone') {
    return <MessageFace palette={palette} label="PAGE" message={MESSAGES[page.state]} lines={3} />;
  }
  const isLocked = page.state === 'locked';
  return (
    <Box
      opens={openPageUrl(page.pageId)}
      label={`${page.title}. ${isLocked ? 'Locked. ' : ''}Opens the page.`}
      style={{
        ...face(palette),
        paddingHorizontal: 16,
        paddingVertical: 16,
      }}
    >
      <Box style={{ width: 'match_parent', flexDirection: 'row', alignItems: 'center' }}>
        {page.emoji && (
          <Words text={page.emoji} size={17} color={palette.ink} style={{ marginRight: 6 }} />
        )}
        <Words text={page.title} size={17} font={TITLE} lines={1} color={palette.ink} />
        <Picture svg={squiggle(palette)} width={24} height={10} style={{ marginLeft: 4 }} />
      </Box>
      {page.state === 'live' && page.lines.length > 0 ? (
        <Lines palette={palette} lines={page.lines} more={page.more} rows={rows} />
      ) : (
        <Words
          text={isLocked ? 'Locked. Open Vellumary to read it.' : 'Nothing on this page yet.'}
          size={13}
          color={palette.secondary}
          style={{ marginTop: 10 }}
        />
      )}
    </Box>
  );
}

/** The first `rows` lines, without a heading at the end whose content is cut off. */
export function linesToDraw(
  lines: readonly PageWidgetLine[],
  rows: number,
): readonly PageWidgetLine[] {
  const taken = lines.slice(0, rows);
  const isCut = taken.length > 1 && taken.length < lines.length;
  return isCut && taken.at(-1)?.kind === 'heading' ? taken.slice(0, -1) : taken;
}

type LinesProps = {
  palette: WidgetPalette;
  lines: readonly PageWidgetLine[];
  more: number;
  rows: number;
};

function Lines({ palette, lines, more, rows }: LinesProps) {
  const drawn = linesToDraw(lines, rows);
  const hidden = lines.length - drawn.length + more;
  return (
    <Box style={{ width: 'match_parent', marginTop: 8 }}>
      {drawn.map((line, index) => (
        // Lines have no ids, and are never moved: each drawing is a new one.
        // biome-ignore lint/suspicious/noArrayIndexKey: See above.
        <Line key={index} palette={palette} line={line} isFirst={index === 0} />
      ))}
      {hidden > 0 && (
        <Words
          text={`+${hidden} more`}
          size={12}
          font={BODY}
          color={palette.secondary}
          style={{ marginTop: 4 }}
        />
      )}
    </Box>
  );
}

type LineProps = { palette: WidgetPalette; line: PageWidgetLine; isFirst: boolean };

function Line({ palette, line, isFirst }: LineProps) {
  if (line.kind === 'heading') {
    return (
      <Words
        text={line.text.toUpperCase()}
        {...LABEL}
        lines={1}
        color={palette.secondary}
        style={{ marginTop: isFirst ? 0 : 6, marginBottom: 2 }}
      />
    );
  }
  const isTicked = line.kind === 'item' && line.done;
  return (
    <Box
      style={{
        width: 'match_parent',
        flexDirection: 'row',
        alignItems: 'center',
        paddingVertical: 2,
      }}
    >
      {line.kind === 'item' && (
        <Picture svg={tick(palette, line.done)} width={16} height={16} style={{ marginRight: 8 }} />
      )}
      {line.kind === 'bullet' && (
        <Words text="•" size={14} color={palette.secondary} style={{ marginRight: 8 }} />
      )}
      <Words
        text={line.text}
        size={14}
        font={BODY}
        lines={1}
        color={isTicked ? palette.quiet : palette.ink}
      />
    </Box>
  );
}
