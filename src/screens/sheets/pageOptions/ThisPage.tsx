import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { pageFolders } from '@/model/pages/folders';
import { pageColorChoice, pageColorFields } from '@/model/pages/pageColors';
import { formatPageDate } from '@/model/pages/pageDate';
import { pageTimelineRef } from '@/model/plans/timelineMinutes';
import type { Page } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { setPageLocked } from '@/surfaces/pageLock/pageLock';
import { ColorGrid } from '@/ui/choices/ColorGrid';
import { Chevron } from '@/ui/sheet/Chevron';
import { Row, ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { useClockPref } from '@/ui/time/useClockPref';
import { askForPageDate } from '../../pages/DateChip';
import { SharePageRow } from '../../people/SharePageRow';
import { askToPrint } from '../askToPrint';
import { TagEditor } from '../TagEditor';
import { CoverPhoto, RemoveCoverPhoto } from './CoverPhoto';
import { CoverPicker } from './CoverPicker';
import { OptionIcon } from './OptionIcon';
import type { PageOptionsProps } from './pageOptionsProps';

/** The page's date, look, tags, folders, lock and sharing. */
export function ThisPage({ page, canChange }: PageOptionsProps) {
  const { id, emoji, locked = false, pinned = false, shared, tags = [] } = page;
  const hasTimes = useNotes(({ data }) => pageTimelineRef(data, page) !== null);
  const update = (fields: Partial<Page>) => useNotes.getState().updatePage(id, fields);
  return (
    <Section title="This page">
      <DateRow page={page} canChange={canChange} />
      <ToggleRow
        label="Pin to top"
        leading={<OptionIcon icon="pin-outline" />}
        on={pinned}
        onChange={(next) => update({ pinned: next })}
      />
      <Row
        label="Colour"
        leading={<Swatch page={page} />}
        value={pageColorChoice(page)?.name ?? 'None'}
      />
      <View style={styles.chooser}>
        <ColorGrid
          label="Colour"
          of={page}
          none={{ label: 'None' }}
          onChange={(color) => update(pageColorFields(color))}
        />
      </View>
      <Row label="Cover" leading={<OptionIcon icon="happy-outline" />} value={emoji || 'None'} />
      <View style={styles.chooser}>
        <CoverPicker pageId={id} />
      </View>
      <CoverPhoto page={page} />
      {page.coverPhoto && <RemoveCoverPhoto page={page} />}
      <Row
        label="Tags"
        leading={<OptionIcon icon="pricetag-outline" />}
        value={tags.length > 0 ? String(tags.length) : 'None'}
      />
      <TagEditor pageId={id} />
      <FolderRow page={page} />
      <ToggleRow
        label="Lock page"
        detail={`${shared ? 'Only for you, not for the others. ' : ''}Its title can still be read`}
        leading={<OptionIcon icon="lock-closed" />}
        on={locked}
        onChange={(next) => void setPageLocked(id, next)}
      />
      {canChange && hasTimes && <LateRow id={id} />}
      <SharePageRow
        page={page}
        leading={<OptionIcon icon="people-outline" />}
        right={<Chevron />}
      />
      <Row
        label="Print or save as PDF"
        leading={<OptionIcon icon="print-outline" />}
        onPress={() => void askToPrint('Print or save as PDF', id, { orCallSheet: true })}
      />
      <FooterRow />
    </Section>
  );
}

function DateRow({ page: { id, date }, canChange }: PageOptionsProps) {
  useClockPref();
  return (
    <Row
      label="Date"
      leading={<OptionIcon icon="calendar-outline" />}
      value={date ? formatPageDate(date) : 'None'}
      right={canChange && <Chevron />}
      onPress={canChange ? () => askForPageDate(id) : undefined}
    />
  );
}

function LateRow({ id }: { id: string }) {
  const router = useRouter();
  return (
    <Row
      label="Running late"
      detail="Push the timeline’s times later"
      leading={<OptionIcon icon="time-outline" />}
      right={<Chevron />}
      onPress={() => router.push({ pathname: '/running-late', params: { id } })}
    />
  );
}

function FooterRow() {
  const printFooter = useNotes(({ settings }) => settings.printFooter);
  return (
    <ToggleRow
      label="“Made with Vellumary” footer"
      leading={<OptionIcon icon="document-text-outline" />}
      on={printFooter}
      onChange={(next) => useNotes.getState().updateSettings({ printFooter: next })}
    />
  );
}

function FolderRow({ page }: { page: Page }) {
  const router = useRouter();
  const folders = pageFolders(page);
  return (
    <Row
      label={folders.length > 1 ? 'Folders' : 'Folder'}
      leading={<OptionIcon icon="folder-outline" />}
      value={folders.join(', ') || 'None'}
      right={<Chevron />}
      onPress={() => router.push({ pathname: '/page-folder', params: { id: page.id } })}
    />
  );
}

function Swatch({ page }: { page: Page }) {
  const color = pageColorChoice(page)?.hex;
  if (!color) return <OptionIcon icon="color-palette-outline" />;
  return <View style={[styles.swatch, { backgroundColor: color }]} />;
}

const styles = StyleSheet.create({
  chooser: { paddingHorizontal: 20, paddingVertical: 4 },
  swatch: { width: 20, height: 20, borderRadius: 10 },
});
