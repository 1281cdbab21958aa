import { PAGES_URL } from '@/model/arrivals/appLinks';
import { Box, Words } from '@/platform/widgets';
import { face, LABEL, type WidgetPalette } from './look';

type MessageFaceProps = {
  palette: WidgetPalette;
  label: string;
  message: string;
  lines: number;
  padding?: number;
};

/** A widget that has nothing to show yet, and says why. */
export const MessageFace = ({ palette, label, message, lines, padding = 16 }: MessageFaceProps) => (
  <Box
    opens={PAGES_URL}
    label={message}
    style={{
      ...face(palette),
      justifyContent: 'center',
      paddingHorizontal: 16,
      paddingVertical: padding,
    }}
  >
    <Words text={label} {...LABEL} color={palette.secondary} />
    <Words
      text={message}
      size={13}
      lines={lines}
      color={palette.secondary}
      style={{ marginTop: 4 }}
    />
  </Box>
);
