import { openPageUrl } from '@/model/arrivals/appLinks';
import type { CountdownRow } from '@/model/pages/countdowns';
import { Box, Words } from '@/platform/widgets';
import { BODY, face, TITLE, type WidgetPalette } from './look';
import { MessageFace } from './MessageFace';

type CountdownWidgetProps = { palette: WidgetPalette; next?: CountdownRow };

/** The days until the nearest page that counts down. */
export function CountdownWidget({ palette, next }: CountdownWidgetProps) {
  if (!next) {
    const message = 'Give a dated page a countdown to see it here.';
    return <MessageFace palette={palette} label="COUNTDOWN" message={message} lines={3} />;
  }
  const { pageId, title, emoji, days, left } = next;
  return (
    <Box
      opens={openPageUrl(pageId)}
      label={`${title}, ${left}. Opens the page.`}
      style={{
        ...face(palette),
        justifyContent: 'space-between',
        paddingHorizontal: 16,
        paddingVertical: 16,
      }}
    >
      <Words
        text={emoji ? `${emoji} ${title}` : title}
        size={14}
        font={TITLE}
        lines={2}
        color={palette.ink}
      />
      <Box>
        <Words text={String(days)} size={40} font={TITLE} color={palette.blue} />
        <Words
          text={days === 1 ? 'day to go' : 'days to go'}
          size={12}
          font={BODY}
          color={palette.secondary}
        />
      </Box>
    </Box>
  );
}
