import { type ComponentRef, type ReactNode, useCallback, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Row } from '@/model/records';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { DragGrip } from '../drag/DragGrip';
import { DragList } from '../drag/DragList';
import { moveItem } from '../edits/operations';
import { mirrored } from './mirrored';
import { useLeftLater } from './useLeftLater';
import { useOpenRows } from './useOpenRows';

type WrittenRowsProps<R extends Row> = {
  blockId: string;
  segId: string;
  rows: readonly R[];
  /** Only rows that changed are drawn again, as long as this stays the same function. */
  renderRow(row: R, index: number, handle: ReactNode): ReactNode;
  /** Draws a row that is read: all of them until the list is written, and then those far from the screen. */
  renderRead?(row: R, index: number): ReactNode;
  isWritten?: boolean;
};

const keyOf = (row: Row) => row.id;

/** The rows of a list while it is written. Each puts its handle where it can be dragged by it. */
export function WrittenRows<R extends Row>(props: WrittenRowsProps<R>) {
  const { blockId, segId, rows, renderRow, renderRead } = props;
  const areFields = useLeftLater(props.isWritten ?? true);
  const list = useRef<ComponentRef<typeof View>>(null);
  const { rests, pressed } = useOpenRows(list, rows, areFields && renderRead !== undefined);
  const canMove = rows.length > 1;
  const { fontScale } = useWindowDimensions();
  const renderItem = useCallback(
    (row: R, index: number) =>
      renderRow(row, index, canMove && <Handle words={row.text} fontScale={fontScale} />),
    [renderRow, canMove, fontScale],
  );
  return (
    <View
      ref={list}
      onStartShouldSetResponderCapture={() => {
        pressed();
        return false;
      }}
    >
      <DragList
        mode="handle"
        data={rows}
        resting={renderRead && { has: rests, renderItem: renderRead }}
        keyOf={keyOf}
        renderItem={renderItem}
        onReorder={(from, to) => moveItem(blockId, segId, from, to)}
      />
    </View>
  );
}

function Handle({ words, fontScale }: { words: string; fontScale: number }) {
  const { content, colors } = useTheme();
  const height = content.body.lineHeight * fontScale;
  return (
    <DragGrip>
      <View style={[mirrored(styles.handle, words), { height }]} aria-hidden>
        <Icon fallback="reorder-two" size={17} color={colors.checkDone} />
      </View>
    </DragGrip>
  );
}

const styles = StyleSheet.create({ handle: { marginLeft: 10, justifyContent: 'center' } });
