import { useLocalSearchParams, useRouter } from 'expo-router';
import { useMemo } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { startBlockOnToday } from '@/editor/edits/editSession';
import { pickBlock } from '@/editor/toolbar/picker/pickBlock';
import type { Tile } from '@/editor/toolbar/picker/tiles';
import { reader } from '@/platform/reader';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { impactAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { EdgeFade } from '@/ui/scroll/EdgeFade';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { Touchable } from '@/ui/Touchable';
import { useAnswer } from '@/ui/useAnswer';
import { useFewWords } from '@/ui/window/useNarrow';
import { usePager } from '../usePager';
import { GuidePage } from './GuidePage';
import { guideFor } from './guideFor';
import { Progress } from './Progress';

/** A tour of what a note can hold, one kind of block after the other. */
export function BlocksGuide() {
  const { page, start } = useLocalSearchParams<{ page?: string; start?: string }>();
  const theme = useTheme();
  const styles = themed(theme);
  const { top, bottom } = useSafeAreaInsets();
  const canScan = useAnswer(reader.isScanAvailable);
  const tiles = useMemo(() => guideFor(page === '1', canScan), [page, canScan]);
  const first = tiles.findIndex(({ kind }) => kind === start);
  const { index, width, turnTo, pager } = usePager(Math.max(0, first));
  const tile = tiles[index];
  // In large type, the button needs a line of its own.
  const isLarge = useFewWords();
  const add = tile && <AddButton tile={tile} />;
  return (
    <View role="main" style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <TopBar number={index + 1} total={tiles.length} />
      <Progress index={index} total={tiles.length} />
      <View style={styles.pages}>
        <ScrollView {...pager}>
          {tiles.map((each) => (
            <GuidePage key={each.kind} tile={each} width={width} active={each === tile} />
          ))}
        </ScrollView>
        <EdgeFade edge="bottom" color={theme.colors.background} />
      </View>
      <View style={styles.bottom}>
        {isLarge && <View style={styles.line}>{add}</View>}
        <Turn icon="chevron-back" to={index - 1} disabled={index === 0} onTurn={turnTo} />
        {!isLarge && add}
        <Turn
          icon="chevron-forward"
          to={index + 1}
          disabled={index === tiles.length - 1}
          onTurn={turnTo}
        />
      </View>
    </View>
  );
}

function TopBar({ number, total }: { number: number; total: number }) {
  const theme = useTheme();
  const styles = themed(theme);
  const router = useRouter();
  return (
    <View style={styles.top}>
      <Text aria-label={`${number} of ${total}`} style={styles.count}>
        {`${number} / ${total}`}
      </Text>
      <IconButton
        label="Close the guide"
        icon="close"
        size={20}
        color={theme.colors.text}
        reach={6}
        radius={18}
        style={styles.close}
        onPress={() => router.back()}
      />
    </View>
  );
}

type TurnProps = {
  icon: 'chevron-back' | 'chevron-forward';
  to: number;
  disabled: boolean;
  onTurn: (page: number) => void;
};

function Turn({ icon, to, disabled, onTurn }: TurnProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <Touchable
      role="button"
      aria-label={icon === 'chevron-back' ? 'Previous block' : 'Next block'}
      disabled={disabled}
      style={[styles.turn, disabled && styles.disabled]}
      onPress={() => onTurn(to)}
    >
      <Icon fallback={icon} size={22} color={theme.colors.text} />
    </Touchable>
  );
}

function AddButton({ tile: { kind, label } }: { tile: Tile }) {
  const styles = themed(useTheme());
  const accent = useAccent();
  const closeSheets = useCloseSheets();
  const add = () => {
    void impactAsync('light');
    // The note must be on screen again to take the keyboard.
    closeSheets(() => {
      const isWriting = useUI.getState().editing !== null;
      const isFoundFirst = kind === 'photo' || kind === 'location' || kind === 'scan';
      if (!isWriting) startBlockOnToday(isFoundFirst ? 'text' : kind);
      if (isWriting || isFoundFirst) pickBlock(kind);
    });
  };
  return (
    <Touchable
      role="button"
      ripple="rgba(255,255,255,0.25)"
      style={[styles.add, { backgroundColor: accent }]}
      onPress={add}
    >
      <Text style={styles.addText}>{`Add ${label}`}</Text>
    </Touchable>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  screen: { flex: 1, backgroundColor: colors.background },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    paddingVertical: 10,
  },
  count: { ...brand.previewTitle, fontVariant: ['tabular-nums'], color: colors.secondary },
  close: { ...circle(36), backgroundColor: colors.subtle },
  pages: { flex: 1 },
  bottom: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingVertical: 12,
    gap: 12,
  },
  line: { flexDirection: 'row', width: '100%' },
  turn: { ...circle(48), backgroundColor: colors.subtle },
  disabled: { opacity: 0.35 },
  add: {
    flex: 1,
    minHeight: 52,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 26,
  },
  addText: { ...brand.searchTitle, fontSize: 17, color: colors.onAccent },
}));
