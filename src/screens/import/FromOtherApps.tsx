import { useEffect, useState } from 'react';
import { readFile } from '@/import/entry/readFile';
import { failMessage } from '@/import/failMessage';
import { type ImportResult, importSummary } from '@/import/notes/importSummary';
import type { OnProgress } from '@/platform/nextTurn/pace';
import { flushSaves } from '@/storage/persistence';
import { ask, tell } from '@/ui/dialog/dialog';
import type { Ionicon } from '@/ui/Icon';
import { Section } from '@/ui/sheet/Section';
import { SourceRow } from './SourceRow';
import type { Reading, ReadKind } from './useReading';

// Loaded lazily: the importers unpack archives, and most users never import anything.
const loadImporters = () => import('@/import/notes/importers');

type Importers = Awaited<ReturnType<typeof loadImporters>>;

type OtherApp = {
  readonly kind: ReadKind;
  readonly icon: Ionicon;
  readonly label: string;
  readonly detail: string;
  readonly bring: (
    importers: Importers,
    onProgress: OnProgress,
    reading: Reading,
  ) => Promise<ImportResult | null>;
};

const OTHER_APPS: readonly OtherApp[] = [
  {
    kind: 'keep',
    icon: 'bulb-outline',
    label: 'Google Keep',
    detail: 'The Takeout zip from takeout.google.com, with Keep chosen',
    bring: ({ importKeep }, onProgress) => importKeep(onProgress),
  },
  {
    kind: 'apple',
    icon: 'reader-outline',
    label: 'Apple Notes or text files',
    detail: 'Notes exported or saved as text or Markdown files',
    bring: ({ importTextNotes }, onProgress, { run }) =>
      importTextNotes(
        (file) => run('apple', (signal) => readFile(file, signal), { hasBegun: true }),
        onProgress,
      ),
  },
  {
    kind: 'notion',
    icon: 'layers-outline',
    label: 'Notion',
    detail: 'The “Markdown & CSV” export zip',
    bring: ({ importNotion }, onProgress) => importNotion(onProgress),
  },
  {
    kind: 'gdocs',
    icon: 'document-text-outline',
    label: 'Google Docs',
    detail: 'Word files downloaded from Docs, or a Takeout zip',
    bring: ({ importGoogleDocs }, onProgress) => importGoogleDocs(onProgress),
  },
];

/** Says what came, while it can still be undone: thousands of notes would have to be deleted one by one. */
async function tellResult(result: ImportResult): Promise<void> {
  const undo = result.undo ? [{ label: 'Undo' } as const] : [];
  const buttons = [...undo, { label: 'OK', kind: 'cancel' } as const];
  const answer = await ask('Imported', importSummary(result), buttons);
  if (answer === 'Undo') result.undo?.();
}

/** Brings all notes of another application at once. */
export function FromOtherApps({ reading }: { reading: Reading }) {
  const { busy, begin, end } = reading;
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    // Loaded before the press: a browser opens its file chooser only right after one.
    loadImporters().catch(() => {});
  }, []);

  const bring = async ({ kind, bring }: OtherApp): Promise<void> => {
    if (!begin(kind)) return;
    setProgress(0);
    try {
      const result = await bring(await loadImporters(), setProgress, reading);
      // Thousands of notes take seconds to write. A save that fails shows its own message, and is
      // tried again.
      if (result) await flushSaves().catch(() => {});
      if (result) void tellResult(result);
    } catch (error) {
      const otherwise = 'Nothing was changed. Try again in a moment.';
      void tell('Couldn’t import', failMessage(error, otherwise));
    } finally {
      end();
    }
  };

  return (
    <Section
      title="From another notes app"
      footer="One file on its own becomes a page, which you check first. From several, short notes go onto the day they were written and long ones become pages. Nothing here is replaced, and importing the same notes again adds nothing new."
    >
      {OTHER_APPS.map((app) => (
        <SourceRow
          key={app.kind}
          icon={app.icon}
          label={app.label}
          detail={app.detail}
          busy={busy === app.kind}
          progress={progress}
          onPress={() => bring(app)}
        />
      ))}
    </Section>
  );
}
