import { addUrl, TODAY_URL } from '@/model/arrivals/appLinks';
import type { DayKey } from '@/model/records';
import { Box, Picture, Words } from '@/platform/widgets';
import { WIDGET_LINES } from '@/voice/defaultVoice';
import { dailyPick } from '@/voice/voice';
import { checklistMark, face, PLUS, type WidgetPalette, wordmark } from './look';
import { RoundButton } from './RoundButton';

/** A line for the day, and a new note of either kind. */
export const QuickAddWidget = ({ palette, today }: { palette: WidgetPalette; today: DayKey }) => (
  <Box
    opens={TODAY_URL}
    label="Opens Vellumary."
    style={{
      ...face(palette),
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: 18,
    }}
  >
    <Box style={{ flex: 1 }}>
      <Picture svg={wordmark(palette)} width={120} height={21} />
      <Words
        text={dailyPick(WIDGET_LINES, today)}
        size={14}
        lines={2}
        color={palette.secondary}
        style={{ marginTop: 6 }}
      />
    </Box>
    <RoundButton
      label="New note"
      opens={addUrl('text')}
      size={54}
      color={palette.blue}
      mark={PLUS}
      markSize={24}
      marginLeft={8}
    />
    <RoundButton
      label="New checklist"
      opens={addUrl('checklist')}
      size={54}
      color={palette.soft}
      mark={checklistMark(palette)}
      markSize={22}
      marginLeft={10}
    />
  </Box>
);
