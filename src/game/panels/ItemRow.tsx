import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Thing } from '../art/Thing';
import { GameText } from '../kit/GameText';
import { SKIN, ui } from '../kit/skin';

type ItemRowProps = {
  id: string;
  /** Shown instead of the item's drawing. */
  mark?: string | false;
  name: string;
  detail: string;
  /** Marks an offer that ends soon. */
  rare?: boolean;
  faint?: boolean;
  children: ReactNode;
};

/** A row with an item or a piece of gear, and buttons for it. */
export const ItemRow = ({ id, mark, name, detail, rare, faint, children }: ItemRowProps) => (
  <View style={[ui.row, rare && styles.rare, faint && { opacity: 0.5 }]}>
    <View style={styles.icon}>
      {mark ? <GameText style={styles.mark}>{mark}</GameText> : <Thing id={id} size={30} />}
    </View>
    <View style={styles.words}>
      <GameText style={ui.strong}>{name}</GameText>
      <GameText style={ui.dim}>{detail}</GameText>
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  rare: { outlineWidth: 1.5, outlineColor: SKIN.title, outlineStyle: 'solid' },
  icon: { width: 30, alignItems: 'center' },
  mark: { fontSize: 18, lineHeight: 30 },
  words: { flex: 1 },
});
