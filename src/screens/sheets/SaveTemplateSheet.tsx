import { useLocalSearchParams } from 'expo-router';
import { useMemo, useState } from 'react';
import { own } from '@/model/own';
import { type PresetMode, presetFromPage } from '@/model/pages/presets';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { notificationAsync } from '@/ui/haptics';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { TextRow } from '@/ui/sheet/TextRow';
import { useCloseSheets } from '@/ui/sheet/useCloseSheets';
import { TemplateParts } from './TemplateParts';

/** Saves the notes of a page as a template for new pages. */
export function SaveTemplateSheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <PageSheet about={{ pageId: id }}>
      <SaveTemplate pageId={id} />
    </PageSheet>
  );
}

const MODES: readonly { mode: PresetMode; label: string; detail: string }[] = [
  {
    mode: 'content',
    label: 'Words and layout',
    detail: 'Everything as it is, lists unticked',
  },
  { mode: 'layout', label: 'Layout only', detail: 'Headings and blocks, ready to fill in' },
];

/** For a locked page, the layout alone comes first: templates aren't locked. */
const MODES_IF_LOCKED = MODES.toReversed();
const IN_THE_OPEN =
  'This page is locked, and templates aren’t: words kept in one can be read without unlocking.';

function SaveTemplate({ pageId }: { pageId: string }) {
  const closeSheets = useCloseSheets();
  const data = useNotes((notes) => notes.data);
  const [name, setName] = useState(() => own(data.pages, pageId)?.title.trim() || 'My template');
  const isLocked = own(data.pages, pageId)?.locked ?? false;
  const [mode, setMode] = useState<PresetMode>(isLocked ? 'layout' : 'content');
  const parts = useMemo(
    () => presetFromPage(data, pageId, '', mode)?.blocks ?? [],
    [data, pageId, mode],
  );

  const save = () => {
    const saved = useNotes.getState().savePreset(pageId, name, mode);
    if (!saved) return;
    void notificationAsync('success');
    const message = `Saved “${saved.name}” as a template`;
    closeSheets(() => useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 }));
  };

  return (
    <CancelSheet
      title="Save as Template"
      action={{ label: 'Save', disabled: parts.length === 0, onPress: save }}
    >
      <Section title="NAME">
        <TextRow
          aria-label="Template name"
          placeholder="Name the template"
          value={name}
          onChangeText={setName}
        />
      </Section>
      <Section title="KEEP" footer={isLocked ? IN_THE_OPEN : undefined}>
        {(isLocked ? MODES_IF_LOCKED : MODES).map(({ label, detail, ...choice }) => (
          <Row
            key={choice.mode}
            label={label}
            detail={detail}
            accessibilityLabel={`${label}. ${detail}`}
            checked={choice.mode === mode}
            onPress={() => setMode(choice.mode)}
          />
        ))}
      </Section>
      <Section title="WHAT’S IN IT">
        <TemplateParts parts={parts} toFillIn={mode === 'layout'} />
      </Section>
    </CancelSheet>
  );
}
