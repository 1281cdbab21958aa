import { addUrl } from '@/model/arrivals/appLinks';
import { Box, Picture } from '@/platform/widgets';
import { FACE, PLUS, type WidgetPalette } from './look';

export const NewNoteWidget = ({ palette }: { palette: WidgetPalette }) => (
  <Box
    opens={addUrl('text')}
    label="New note"
    style={{
      ...FACE,
      backgroundColor: palette.background,
      alignItems: 'center',
      justifyContent: 'center',
    }}
  >
    <Box
      style={{
        width: 48,
        height: 48,
        borderRadius: 24,
        backgroundColor: palette.blue,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <Picture svg={PLUS} width={22} height={22} />
    </Box>
  </Box>
);
