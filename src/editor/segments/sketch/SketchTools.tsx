import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { changeSegment } from '@/editor/edits/segmentEdits';
import type { SketchInk, SketchSegment } from '@/model/records';
import { useAccent, useTheme } from '@/theme/useTheme';
import { circle } from '@/ui/circle';
import { Icon } from '@/ui/Icon';
import { selectedState } from '@/ui/selectedState';
import { PAINTED } from '@/ui/systemColours';
import { Touchable } from '@/ui/Touchable';
import { RemoveButton } from '../RemoveButton';
import { useInkColour } from './Canvas';

export type Tool = SketchInk | 'eraser';

const INKS: readonly { readonly ink: SketchInk; readonly label: string }[] = [
  { ink: 'charcoal', label: 'Charcoal' },
  { ink: 'blue', label: 'Vellumary Blue' },
  { ink: 'red', label: 'Note Red' },
];

type SketchToolsProps = {
  blockId: string;
  seg: SketchSegment;
  tool: Tool;
  onChoose(tool: Tool): void;
};

export function SketchTools({ blockId, seg, tool, onChoose }: SketchToolsProps) {
  const { colors } = useTheme();
  const inkColour = useInkColour();
  const takeBack = () =>
    changeSegment(blockId, seg, (sketch) => ({ ...sketch, strokes: sketch.strokes.slice(0, -1) }));
  return (
    <View style={styles.tools}>
      {INKS.map(({ ink, label }) => (
        <ToolButton
          key={ink}
          label={`${label} ink`}
          chosen={tool === ink}
          onPress={() => onChoose(ink)}
        >
          <View {...PAINTED} style={[styles.ink, { backgroundColor: inkColour(ink) }]} />
        </ToolButton>
      ))}
      <ToolButton label="Eraser" chosen={tool === 'eraser'} onPress={() => onChoose('eraser')}>
        <Icon md="eraser" size={18} color={colors.text} />
      </ToolButton>
      <ToolButton label="Undo stroke" disabled={seg.strokes.length === 0} onPress={takeBack}>
        <Icon fallback="arrow-undo" size={18} color={colors.text} />
      </ToolButton>
      <View style={styles.between} />
      <RemoveButton blockId={blockId} segId={seg.id} label="sketch" />
    </View>
  );
}

type ToolButtonProps = {
  label: string;
  /** Left out by a button that does something and can't be chosen. */
  chosen?: boolean;
  disabled?: boolean;
  onPress(): void;
  children: ReactNode;
};

function ToolButton({ label, chosen, disabled = false, onPress, children }: ToolButtonProps) {
  const accent = useAccent();
  return (
    <Touchable
      role="button"
      aria-label={label}
      {...(chosen !== undefined && selectedState(chosen))}
      disabled={disabled}
      borderless={18}
      style={[
        styles.ring,
        { borderColor: chosen ? accent : 'transparent', opacity: disabled ? 0.4 : 1 },
      ]}
      onPress={onPress}
    >
      {children}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tools: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  ring: { ...circle(36), borderWidth: 2 },
  ink: { width: 22, height: 22, borderRadius: 11 },
  between: { flex: 1 },
});
