import { Component, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { Block } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Chip } from '@/ui/Chip';
import { copyOrTell } from '@/ui/copyOrTell';

type Props = { block: Block; children: ReactNode };
type State = { block: Block; hasFailed: boolean };

/** An error boundary for one note: its words take its place, and the screen stays. */
export class NoteBoundary extends Component<Props, State> {
  override state: State = { block: this.props.block, hasFailed: false };

  static getDerivedStateFromError = (): Partial<State> => ({ hasFailed: true });

  /** A changed note is tried again. */
  static getDerivedStateFromProps = ({ block }: Props, state: State): State | null =>
    block === state.block ? null : { block, hasFailed: false };

  override render() {
    return this.state.hasFailed ? <PlainWords block={this.props.block} /> : this.props.children;
  }
}

const NO_WORDS = new Set(['id', 'type', 'file', 'ink', 'image', 'writtenOn']);

/** Every text in a record, whatever its shape: the code that reads notes may be what failed. */
function wordsIn(value: unknown): string[] {
  if (typeof value === 'string') return value.trim() ? [visibleText(value)] : [];
  return Object.entries(Object(value)).flatMap(([name, part]) =>
    NO_WORDS.has(name) ? [] : wordsIn(part),
  );
}

function PlainWords({ block: { title, segments } }: { block: Block }) {
  const styles = themed(useTheme());
  const words = wordsIn([title, segments]).join('\n');
  return (
    <View style={styles.note}>
      <Text style={styles.hint}>This note can’t be shown as it is. These are its words.</Text>
      <Text selectable style={styles.words}>
        {words}
      </Text>
      <Chip
        text="Copy Words"
        accessibilityLabel="Copy the words of this note"
        onPress={() => void copyOrTell(words)}
      />
    </View>
  );
}

const themed = makeStyles(({ brand, content, colors }) => ({
  note: { alignItems: 'flex-start', gap: 8 },
  hint: { ...brand.address, color: colors.secondary },
  words: { ...content.body, color: colors.text },
}));
