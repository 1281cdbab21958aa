import { useState } from 'react';
import { finishEdit } from '@/editor/edits/editSession';
import type { Millis } from '@/model/records';
import { dayKeyFor, todayKey } from '@/model/time/dayKey';
import { formatShortDaySeen, formatTime } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { connect } from '@/storage/cloudSync';
import { availableProviders, providerById } from '@/storage/clouds';
import type { SyncProvider } from '@/storage/sync/provider';
import { useSyncStatus } from '@/storage/sync/syncStatus';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { tell } from '@/ui/dialog/dialog';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { offerSync } from './offerSync';

/** Keeps the notes in step with the user's other devices, where the build has a cloud for that. */
export function SyncSection() {
  const [connecting, setConnecting] = useState<string | null>(null);
  const used = useNotes(({ settings }) => settings.syncProvider);
  const account = useNotes(({ settings }) => settings.syncAccount);
  const footer = useFooter();
  if (availableProviders.length === 0) return null;

  const stateOf = ({ id }: SyncProvider) => {
    if (connecting === id) return 'Connecting…';
    return used === id ? (account ?? 'On') : 'Off';
  };
  const turnOn = async ({ id }: SyncProvider) => {
    const permit = await askPermit('all notes', 'Sync includes your locked pages');
    if (!permit) return;
    setConnecting(id);
    // A note that is still open behind the settings would keep out what comes from other devices.
    finishEdit();
    try {
      await connect(id, permit);
    } catch {
      void tell(
        'Couldn’t turn on sync',
        'Your notes are safe on this phone. Try again in a moment.',
      );
    }
    setConnecting(null);
  };
  const press = (provider: SyncProvider) => {
    if (connecting) return;
    if (used === null) void turnOn(provider);
    else if (used === provider.id) void offerSync(provider);
    else {
      const other = providerById(used)?.label ?? 'the other account';
      void tell('One account at a time', `Turn off ${other} first.`);
    }
  };

  return (
    <Section title="Sync" footer={footer}>
      {availableProviders.map((provider) => (
        <Row
          key={provider.id}
          leading={<SettingsIcon kind="sync" />}
          leadingWidth={30}
          label={provider.label}
          value={stateOf(provider)}
          onPress={() => press(provider)}
        />
      ))}
    </Section>
  );
}

function useFooter(): string | undefined {
  const { state, message } = useSyncStatus();
  const isOn = useNotes(({ settings }) => settings.syncProvider !== null);
  const lastAt = useNotes(({ settings }) => settings.syncLastAt);
  if (state === 'error') return message;
  if (!isOn) {
    return 'Keep your notes, templates and repeating notes in step on every device, through your own account, not ours. Photos stay on each phone.';
  }
  if (state === 'syncing') return 'Syncing…';
  return lastAt === null ? undefined : `Last synced ${momentText(lastAt)}.`;
}

const momentText = (at: Millis) =>
  `${formatShortDaySeen(todayKey(), dayKeyFor(at))}, ${formatTime(at)}`;
