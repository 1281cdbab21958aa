import { useState } from 'react';
import { Text } from 'react-native';
import { clipboardHasLink } from '@/import/entry/clipboardLink';
import { pickFile } from '@/import/entry/readFile';
import { device } from '@/platform/device';
import { reader } from '@/platform/reader';
import { readsAnySite } from '@/platform/webPage';
import { scanPaper } from '@/surfaces/arrivals/scanPaper';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { Section } from '@/ui/sheet/Section';
import { useAnswer } from '@/ui/useAnswer';
import { ClipboardCard } from './ClipboardCard';
import { FromOtherApps } from './FromOtherApps';
import { LinkField } from './LinkField';
import { SourceRow } from './SourceRow';
import { useReading } from './useReading';

/** Where pages can be brought in from. */
export function ImportScreen() {
  const styles = themed(useTheme());
  const reading = useReading();
  const { busy, run, readFrom } = reading;
  const hasLink = useAnswer(clipboardHasLink);
  const canScan = useAnswer(reader.isScanAvailable);
  const [linkOpen, setLinkOpen] = useState(false);

  return (
    <CancelSheet title="Import to Pages">
      <Text style={styles.lead}>
        Bring in a recipe, call sheet or schedule.{'\n'}Vellumary turns it into a page you can edit.
      </Text>
      {hasLink && <ClipboardCard busy={busy} onLink={readFrom} />}
      <Section
        title="Import from"
        footer={`Everything is read ${device.place.replace('this', 'your')}. You check the page before it’s created.`}
      >
        <SourceRow
          icon="link"
          label="A link"
          detail={
            readsAnySite
              ? 'Recipe sites, shared docs, any web page'
              : 'From sites that a browser may read'
          }
          busy={busy === 'link'}
          expanded={linkOpen}
          onPress={() => setLinkOpen(!linkOpen)}
        />
        {linkOpen && <LinkField busy={busy} onLink={readFrom} />}
        <SourceRow
          icon="document-outline"
          label="A file"
          detail="PDF, Word, Excel or CSV, Markdown, text"
          busy={busy === 'file'}
          onPress={() => run('file', pickFile)}
        />
        {canScan && (
          <SourceRow
            icon="scan-outline"
            label="Scan paper"
            detail={`Call sheets and printed schedules, read ${device.place}`}
            busy={busy === 'scan'}
            onPress={() => run('scan', scanPaper)}
          />
        )}
      </Section>
      <FromOtherApps reading={reading} />
    </CancelSheet>
  );
}

const themed = makeStyles(({ colors }) => ({
  lead: {
    marginTop: 8,
    paddingHorizontal: 4,
    fontSize: 15,
    lineHeight: 22,
    color: colors.secondary,
  },
}));
