import { type ReactNode, useState } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { EdgeFade } from '@/ui/scroll/EdgeFade';

type PreviewBoxProps = {
  /** The height from which its content scrolls. The default is most of the window. */
  maxHeight?: number;
  maxWidth?: number;
  children: ReactNode;
};

/** A preview of what will be sent. It scrolls, so that the buttons below it stay on screen. */
export function PreviewBox({ maxHeight, maxWidth, children }: PreviewBoxProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const { height } = useWindowDimensions();
  const highest = maxHeight ?? height * 0.55;
  const [scrolls, setScrolls] = useState(false);
  return (
    <View role="region" aria-label="Preview" style={[styles.box, { maxHeight: highest, maxWidth }]}>
      <ScrollView
        nestedScrollEnabled
        tabIndex={scrolls ? 0 : undefined}
        onContentSizeChange={(_, content) => setScrolls(content > highest)}
      >
        {children}
      </ScrollView>
      {scrolls && <EdgeFade edge="bottom" color={theme.colors.background} />}
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  box: {
    width: '100%',
    alignSelf: 'center',
    marginTop: 8,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 26,
    borderColor: colors.divider,
    backgroundColor: colors.background,
  },
}));
