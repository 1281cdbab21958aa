import { addUrl } from '@/model/arrivals/appLinks';
import { Box } from '@/platform/widgets';
import { face, PLUS, type WidgetPalette } from './look';
import { RoundButton } from './RoundButton';

export const NewNoteWidget = ({ palette }: { palette: WidgetPalette }) => (
  <Box
    opens={addUrl('text')}
    label="New note"
    style={{
      ...face(palette),
      alignItems: 'center',
      justifyContent: 'center',
    }}
  >
    <RoundButton size={48} color={palette.blue} mark={PLUS} markSize={22} />
  </Box>
);
