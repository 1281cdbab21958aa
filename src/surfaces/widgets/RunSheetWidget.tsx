import { openPageUrl } from '@/model/arrivals/appLinks';
import type { Millis } from '@/model/records';
import { Box, Words } from '@/platform/widgets';
import { LOCKED_LINE } from '@/surfaces/covers/covers';
import type { RunSheetSnapshot } from '@/surfaces/snapshots/records';
import { entryAt } from '@/surfaces/snapshots/runSheet';
import { BODY, face, LABEL, TITLE, type WidgetPalette } from './look';
import { MessageFace } from './MessageFace';

type RunSheetWidgetProps = { palette: WidgetPalette; sheet: RunSheetSnapshot; now: Millis };

const MESSAGES = {
  none: 'No run sheet today. Date a page with a timeline to see it here.',
  locked: LOCKED_LINE,
} as const;

/** What is on now, and what comes next. */
export function RunSheetWidget({ palette, sheet, now }: RunSheetWidgetProps) {
  if (sheet.state !== 'live') {
    const message = MESSAGES[sheet.state];
    return (
      <MessageFace palette={palette} label="RUN SHEET" message={message} lines={2} padding={12} />
    );
  }
  const entry = entryAt(sheet.entries, now);
  const title = sheet.title.toUpperCase();
  const header = entry?.now ? `NOW · ${title}` : title;
  const next = entry?.next && `Next ${entry.next.label} ${entry.next.text}`;
  const main = mainLine(entry);
  return (
    <Box
      opens={openPageUrl(sheet.pageId)}
      label={`${header}. ${main}.${next ? ` ${next}.` : ''} Opens the page.`}
      style={{
        ...face(palette),
        justifyContent: 'center',
        paddingHorizontal: 16,
        paddingVertical: 12,
      }}
    >
      <Words text={header} {...LABEL} lines={1} color={palette.secondary} />
      <Words
        text={main}
        size={18}
        font={TITLE}
        lines={1}
        color={palette.ink}
        style={{ marginTop: 2 }}
      />
      {next && (
        <Words
          text={next}
          size={13}
          font={BODY}
          lines={1}
          color={palette.secondary}
          style={{ marginTop: 2 }}
        />
      )}
    </Box>
  );
}

function mainLine(entry: ReturnType<typeof entryAt>): string {
  if (entry?.now) return entry.now.text || entry.now.label;
  return entry?.next ? `Starts ${entry.next.label}` : 'All done for today';
}
