import { type ComponentType, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TitleRow } from '@/editor/card/TitleRow';
import { SegmentView } from '@/editor/segments/SegmentView';
import type { TileKind } from '@/editor/toolbar/picker/tiles';
import { makeBlock } from '@/model/notes/makeBlock';
import { todayKey } from '@/model/time/dayKey';
import { makeStyles } from '@/theme/makeStyles';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { Inert } from '@/ui/Inert';
import { DogPark } from './DogPark';
import { GUIDE } from './guide';
import { PaperList } from './PaperList';
import { SunnyHill } from './SunnyHill';

/** Drawings above the sample, for blocks that need a real place, photo or scan. */
const PICTURES: { readonly [kind in TileKind]?: ComponentType } = {
  location: DogPark,
  photo: SunnyHill,
  scan: PaperList,
};

const READ = { editing: false, a11y: {} } as const;
const ignore = () => {};

/** A small note that holds a block of the kind, rendered by the same views as every note. */
export function Preview({ kind }: { kind: TileKind }) {
  const styles = themed(useTheme());
  const Picture = PICTURES[kind];
  const [block] = useState(() => ({
    ...makeBlock('text', todayKey()),
    ...GUIDE[kind].sample(new Date().getHours()),
  }));
  return (
    <Inert style={styles.card}>
      {block.title !== '' && <TitleRow {...READ} block={block} sticker={false} onPress={ignore} />}
      <View style={{ gap: SPACE.segmentGap }}>
        {Picture && <Picture />}
        {block.segments.map((seg) => (
          <SegmentView key={seg.id} {...READ} block={block} seg={seg} startEdit={ignore} />
        ))}
      </View>
    </Inert>
  );
}

const themed = makeStyles(({ colors, dark }) => ({
  card: {
    width: 300,
    maxWidth: '100%',
    padding: 18,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 22,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
    boxShadow: dark ? undefined : '0 8px 20px rgba(15, 17, 21, 0.1)',
  },
}));
