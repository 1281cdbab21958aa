import { Text, View } from 'react-native';
import { changeSegment, removeSegment } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import { InlineText } from '@/editor/reading/InlineText';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { WritableText } from '@/editor/reading/WritableText';
import { focusEnd } from '@/editor/rows/focusEnd';
import { mirrored } from '@/editor/rows/mirrored';
import { emptySide, type Sided, sideOfTexts, startsAtRight } from '@/editor/rows/rowSides';
import { inOneLine } from '@/editor/rows/rowWords';
import { focusKeys } from '@/model/notes/focusKeys';
import type { ToggleSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { useUI } from '@/state/useUI';
import { makeStyles } from '@/theme/makeStyles';
import { useAccentInk, useTheme } from '@/theme/useTheme';
import { selectionAsync } from '@/ui/haptics';
import { Touchable } from '@/ui/Touchable';
import { useToggleOpen } from './useToggleOpen';

const NAME = 'Toggle';
const INSIDE = "What's inside";

/** A line that opens and closes what stands under it. Written, it is always open. */
export function ToggleView({ editing, ...view }: SegmentViewProps<ToggleSegment>) {
  const { seg } = view;
  const [isOpen, flip] = useToggleOpen(seg.id);
  const styles = themed(useTheme());
  const flipWithHaptic = () => {
    void selectionAsync();
    flip();
  };
  const shown = isOpen || editing;
  const side = sideOfTexts([seg.title, seg.text]);
  return (
    <View style={styles.toggle}>
      <View style={mirrored(styles.head, side)}>
        <Arrow title={visibleText(seg.title)} open={shown} side={side} onPress={flipWithHaptic} />
        {editing ? <TitleField {...view} /> : <ReadTitle {...view} onFlip={flipWithHaptic} />}
      </View>
      {shown && (
        <View style={mirrored(styles.inside, side)}>
          {editing ? <BodyField {...view} /> : <ReadBody {...view} />}
        </View>
      )}
    </View>
  );
}

type ToggleProps = Omit<SegmentViewProps<ToggleSegment>, 'editing'>;

type ArrowProps = {
  title: string;
  open: boolean;
  side: Sided;
  onPress: () => void;
};

function Arrow({ title, open, side, onPress }: ArrowProps) {
  const styles = themed(useTheme());
  // Closed, it points to the title.
  const closed = startsAtRight(side) ? '◂' : '▸';
  return (
    <Touchable
      role="button"
      aria-label={title || NAME}
      aria-expanded={open}
      hitSlop={10}
      borderless={18}
      style={styles.arrow}
      onPress={onPress}
    >
      <Text style={[styles.title, emptySide(side), { color: useAccentInk() }]}>
        {open ? '▾' : closed}
      </Text>
    </Touchable>
  );
}

/** A tap opens the toggle. Holding the title opens its field. */
function ReadTitle({ seg, startEdit, a11y, onFlip }: ToggleProps & { onFlip: () => void }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <TapToWrite
      a11y={a11y}
      style={styles.words}
      onTap={onFlip}
      onHold={() => startEdit(focusKeys.toggleTitle(seg.id))}
    >
      <InlineText
        text={seg.title || NAME}
        style={[styles.title, !seg.title && { color: theme.colors.endLine }]}
      />
    </TapToWrite>
  );
}

function TitleField({ block, seg }: ToggleProps) {
  const styles = themed(useTheme());
  return (
    <Field
      returnSubmits
      focusKey={focusKeys.toggleTitle(seg.id)}
      value={seg.title}
      placeholder={NAME}
      accessibilityLabel="Toggle heading"
      autoCapitalize="sentences"
      style={[styles.title, styles.words]}
      onChangeText={(typed) => {
        const title = inOneLine(typed);
        changeSegment(block.id, seg, (toggle) => ({ ...toggle, title }), 'typed');
      }}
      onReturn={() => useUI.getState().requestFocus(focusKeys.seg(seg.id))}
      onBackspaceEmpty={() => seg.text || removeSegment(block.id, seg.id)}
    />
  );
}

function ReadBody({ seg, startEdit, a11y }: ToggleProps) {
  return (
    <WritableText
      text={seg.text}
      empty={INSIDE}
      focusKey={focusKeys.seg(seg.id)}
      startEdit={startEdit}
      a11y={a11y}
    />
  );
}

function BodyField({ block, seg }: ToggleProps) {
  const { content } = useTheme();
  return (
    <Field
      rich
      focusKey={focusKeys.seg(seg.id)}
      value={seg.text}
      placeholder={INSIDE}
      accessibilityLabel="Toggle content"
      autoCapitalize="sentences"
      style={content.body}
      onChangeText={(text) =>
        changeSegment(block.id, seg, (toggle) => ({ ...toggle, text }), 'typed')
      }
      onBackspaceEmpty={() => focusEnd(focusKeys.toggleTitle(seg.id), seg.title)}
    />
  );
}

const INDENT = 18;

const themed = makeStyles(({ content, colors }) => ({
  toggle: { gap: 6 },
  head: { flexDirection: 'row' },
  arrow: { width: INDENT, borderRadius: INDENT / 2 },
  title: { ...content.body, ...content.bodyBold, color: colors.text },
  words: { flex: 1 },
  inside: { marginLeft: INDENT },
}));
