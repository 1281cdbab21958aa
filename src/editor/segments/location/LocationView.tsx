import { StyleSheet, View } from 'react-native';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { mirrored } from '@/editor/rows/mirrored';
import { sideOfTexts } from '@/editor/rows/rowSides';
import type { LocationSegment } from '@/model/records';
import { RemoveButton } from '../RemoveButton';
import { PlaceLink } from './PlaceLink';
import { SunLine } from './SunLine';

/** A place, with its map and its daylight where its coordinates are known. */
export function LocationView({ block, seg, editing }: SegmentViewProps<LocationSegment>) {
  const { latitude, longitude } = seg;
  const point = latitude === undefined || longitude === undefined ? null : { latitude, longitude };
  return (
    <View>
      <View>
        <PlaceLink seg={seg} point={point} isNarrow={editing} />
        {editing && (
          <View style={mirrored(styles.remove, sideOfTexts([seg.name, seg.address]))}>
            <RemoveButton blockId={block.id} segId={seg.id} label="location" />
          </View>
        )}
      </View>
      {point && <SunLine block={block} {...point} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // Beside the link and not in it, where it would be no button of its own.
  remove: { position: 'absolute', right: 0, bottom: 0 },
});
