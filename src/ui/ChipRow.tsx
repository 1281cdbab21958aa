import { ScrollView, StyleSheet, type ViewProps } from 'react-native';
import { RovingGroup } from './roving/RovingGroup';
import { useWide } from './window/useWide';

type ChipRowProps = Pick<ViewProps, 'role' | 'aria-label' | 'children'> & {
  /** The distance from the surrounding content to the edges of the screen. */
  margin: number;
};

/** Chips in one row that scrolls from edge to edge. In wide windows they wrap, as a mouse can't swipe. */
export function ChipRow({ margin, children, ...group }: ChipRowProps) {
  if (useWide()) {
    return (
      <RovingGroup {...group} style={[styles.chips, styles.wrapped]}>
        {children}
      </RovingGroup>
    );
  }
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      style={[styles.scroll, { marginHorizontal: -margin }]}
    >
      <RovingGroup {...group} style={[styles.chips, { paddingHorizontal: margin }]}>
        {children}
      </RovingGroup>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroll: { flexGrow: 0 },
  chips: { flexDirection: 'row', gap: 8 },
  wrapped: { flexWrap: 'wrap' },
});
