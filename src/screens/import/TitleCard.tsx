import { Text, View } from 'react-native';
import { Field } from '@/editor/field/Field';
import { inOneLine } from '@/editor/rows/rowWords';
import { useImport } from '@/import/entry/useImport';
import type { ImportProposal } from '@/import/proposals/proposal';
import { focusKeys } from '@/model/notes/focusKeys';
import { dismissKeyboard } from '@/platform/keyboard';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

const change = (fields: Partial<ImportProposal>) =>
  useImport.setState(({ proposal }) => ({ proposal: proposal && { ...proposal, ...fields } }));

/** Stands for the id of the page under review, which has none yet. There is only one. */
const PAGE = 'import';

/** The title and subtitle of the page under review, to correct them. */
export function TitleCard({ proposal }: { proposal: ImportProposal }) {
  const styles = themed(useTheme());
  return (
    <View style={styles.card}>
      <Text style={styles.above}>TITLE</Text>
      <Field
        returnSubmits
        outside
        focusKey={focusKeys.pageTitle(PAGE)}
        value={proposal.title}
        placeholder="Give it a title"
        accessibilityLabel="Title"
        style={styles.title}
        onChangeText={(text) => change({ title: inOneLine(text) })}
        onReturn={dismissKeyboard}
      />
      <Field
        returnSubmits
        outside
        focusKey={focusKeys.pageSubtitle(PAGE)}
        value={proposal.subtitle}
        placeholder="Add a line, like who and when"
        accessibilityLabel="Subtitle"
        style={styles.subtitle}
        onChangeText={(text) => change({ subtitle: inOneLine(text) })}
        onReturn={dismissKeyboard}
      />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  card: { gap: 6, padding: 16, borderRadius: 22, backgroundColor: colors.cell },
  above: { fontSize: 12, lineHeight: 16, letterSpacing: 0.6, color: colors.secondary },
  title: { ...brand.largeTitle, fontSize: 24, lineHeight: 30 },
  subtitle: brand.todayDate,
}));
