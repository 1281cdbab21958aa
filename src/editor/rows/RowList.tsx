import {
  type ComponentRef,
  memo,
  type ReactNode,
  useCallback,
  useDeferredValue,
  useRef,
} from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Row } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { DragGrip } from '../drag/DragGrip';
import { DragList } from '../drag/DragList';
import { moveItem } from '../edits/rowEdits';
import { mirrored } from './mirrored';
import { withSides } from './rowSides';
import { useLeftLater } from './useLeftLater';
import { useOpenRows } from './useOpenRows';

type RowListProps<R extends Row> = {
  blockId: string;
  segId: string;
  rows: readonly R[];
  isWritten: boolean;
  role?: 'list';
  // While these stay the same functions, only rows that changed re-render.
  renderWritten(row: R, index: number, handle: ReactNode): ReactNode;
  /**
   * Returns an element with its key. All rows are read until the list is written, and then those
   * far from the screen.
   */
  renderRead(row: R, index: number): ReactNode;
};

const keyOf = (row: Row) => row.id;

/**
 * The rows of a list of any kind. While the list is written, each row has a handle to drag it by.
 */
export const RowList = memo(Rows) as typeof Rows;

function Rows<R extends Row>(props: RowListProps<R>) {
  const { blockId, segId, rows, role, renderWritten, renderRead } = props;
  const areFields = useLeftLater(props.isWritten);
  const list = useRef<ComponentRef<typeof View>>(null);
  const { rests, pressed } = useOpenRows(list, rows, areFields);
  const canMove = rows.length > 1;
  const { fontScale } = useWindowDimensions();
  const renderItem = useCallback(
    (row: R, index: number) =>
      renderWritten(row, index, canMove && <Handle row={row} fontScale={fontScale} />),
    [renderWritten, canMove, fontScale],
  );
  return (
    <View
      ref={list}
      role={role}
      onStartShouldSetResponderCapture={() => {
        pressed();
        return false;
      }}
    >
      <DragList
        mode="handle"
        data={withSides(rows)}
        resting={{ has: rests, renderItem: renderRead }}
        keyOf={keyOf}
        renderItem={renderItem}
        onReorder={(from, to) => moveItem(blockId, segId, from, to)}
      />
    </View>
  );
}

function Handle({ row, fontScale }: { row: Row; fontScale: number }) {
  const { content, colors } = useTheme();
  const height = content.body.lineHeight * fontScale;
  // Deferred: no finger takes hold of a row in the moment it appears.
  const canGrip = useDeferredValue(true, false);
  const handle = (
    <View style={[mirrored(styles.handle, row), { height }]} aria-hidden>
      <Icon fallback="reorder-two" size={17} color={colors.outline} />
    </View>
  );
  return canGrip ? <DragGrip>{handle}</DragGrip> : handle;
}

const styles = StyleSheet.create({ handle: { marginLeft: 10, justifyContent: 'center' } });
