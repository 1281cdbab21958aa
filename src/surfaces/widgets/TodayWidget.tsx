import { TODAY_URL } from '@/model/arrivals/appLinks';
import type { DayKey } from '@/model/records';
import { formatDayMonth, formatWeekday } from '@/model/time/formatDay';
import { Box, Picture, Words } from '@/platform/widgets';
import { BODY, face, squiggle, TITLE, type WidgetPalette } from './look';

/** Today's date. A tap opens Today. */
export function TodayWidget({ palette, today }: { palette: WidgetPalette; today: DayKey }) {
  const weekday = formatWeekday(today);
  const date = formatDayMonth(today);
  const dateLook = { size: 13, font: BODY, color: palette.secondary } as const;
  return (
    <Box
      opens={TODAY_URL}
      label={`Today, ${weekday} ${date}. Opens Vellumary.`}
      style={{
        ...face(palette),
        justifyContent: 'space-between',
        paddingHorizontal: 16,
        paddingVertical: 16,
      }}
    >
      <Box style={{ flexDirection: 'row', alignItems: 'flex-end' }}>
        <Words text="Today" size={22} font={TITLE} color={palette.ink} />
        <Picture
          svg={squiggle(palette)}
          width={32}
          height={14}
          style={{ marginLeft: 4, marginBottom: 4 }}
        />
      </Box>
      <Box>
        <Words text={weekday} {...dateLook} />
        <Words text={date} {...dateLook} />
      </Box>
      <Words text="Tap to write" size={12} color={palette.quiet} />
    </Box>
  );
}
