import { Text, View } from 'react-native';
import { changeSegment, removeSegment } from '@/editor/edits/segmentEdits';
import { Field } from '@/editor/field/Field';
import { InlineText } from '@/editor/reading/InlineText';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { TapToWrite } from '@/editor/reading/TapToWrite';
import { WritableText } from '@/editor/reading/WritableText';
import { focusEnd } from '@/editor/rows/focusEnd';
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
  return (
    <View style={styles.toggle}>
      <View style={styles.head}>
        <Arrow title={visibleText(seg.title)} open={shown} onPress={flipWithHaptic} />
        {editing ? <TitleField {...view} /> : <ReadTitle {...view} onFlip={flipWithHaptic} />}
      </View>
      {shown && (
        <View style={styles.inside}>
          {editing ? <BodyField {...view} /> : <ReadBody {...view} />}
        </View>
      )}
    </View>
  );
}

type ToggleProps = Omit<SegmentViewProps<ToggleSegment>, 'editing'>;

type ArrowProps = { title: string; open: boolean; onPress: () => void };

function Arrow({ title, open, onPress }: ArrowProps) {
  const styles = themed(useTheme());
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
      <Text style={[styles.title, { color: useAccentInk() }]}>{open ? '▾' : '▸'}</Text>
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
