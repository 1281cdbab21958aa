import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll } from 'vitest';
import { createPeople } from '@/people/createPeople';
import { createShareState } from '@/people/createShareState';
import { openConnection } from '@/people/server/openConnection';
import type { ShareClient, ShareDevice } from '@/people/shareDevice';
import type { AppState } from '@/platform/appState/types';
import { createNotes } from '@/state/useNotes';
import type { Mail } from '../../backend/standIn/accounts';
import { startBackend } from '../../backend/standIn/startBackend';
import { mapAsKeyValue, mapAsSecrets } from './maps';

/** A fault of a device's connection or of the server behind it. */
export type Trouble = 'gone' | 'slow' | 'full' | 'nonsense';

const SLOW_MS = 300;

/**
 * Starts the server for sharing once for all tests of a file. `openDevice` then makes whole devices that
 * connect to it. This takes a second or two.
 *
 *     const { openDevice } = await openSharing();
 *     const anna = await openDevice('anna@example.com');
 */
export async function openSharing() {
  /** The last sign-in e-mail to each address. */
  const mails = new Map<string, Mail>();
  const backend = await startBackend({ onMail: (mail) => mails.set(mail.to, mail) });
  const closers: (() => void)[] = [];
  afterAll(async () => {
    for (const close of closers) close();
    await backend.stop();
  });

  /** A connection of one device to the server, on which the test can simulate faults. */
  async function openLine() {
    const line: { trouble: Trouble | null; requests: number } = { trouble: null, requests: 0 };
    const server = createServer(async (request, response) => {
      line.requests += 1;
      if (line.trouble === 'gone') return request.destroy();
      if (line.trouble === 'slow') await new Promise((resolve) => setTimeout(resolve, SLOW_MS));
      if (line.trouble === 'full' || line.trouble === 'nonsense') {
        return misanswer(response, line.trouble);
      }
      await backend.handle(request, response);
    });
    // A long query blocks this process, and Node would then close the connection while the client sends on it.
    server.keepAliveTimeout = 0;
    server.on('upgrade', (request, socket, head) => {
      if (line.trouble && line.trouble !== 'slow') socket.destroy();
      else backend.connect(request, socket, head);
    });
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
    closers.push(() => {
      server.closeAllConnections();
      server.close();
    });
    return { line, url: `http://127.0.0.1:${(server.address() as AddressInfo).port}` };
  }

  /** Makes a new device. With an e-mail address, that user is signed in. */
  async function openDevice(email?: string) {
    const { line, url } = await openLine();
    const kept = new Map<string, string>();
    const stateListeners = new Set<(state: AppState) => void>();
    const endListeners = new Set<() => void>();
    const toasts: string[] = [];
    let editing: string | null = null;
    let focusedKey: string | null = null;
    let offersUndo = false;

    const connection = openConnection(
      { url, key: 'local' },
      {
        keyValue: mapAsKeyValue(kept),
        secrets: mapAsSecrets(new Map()),
        onAppState: () => () => {},
      },
    );
    const client = (await connection.client()) as ShareClient;
    closers.push(() => void client.realtime.disconnect());
    const platform: ShareDevice = {
      notes: createNotes(),
      share: createShareState(true),
      ...connection,
      editing: () => editing,
      focusedKey: () => focusedKey,
      offersUndo: () => offersUndo,
      onEditingEnd: (listener) => {
        endListeners.add(listener);
        return () => endListeners.delete(listener);
      },
      onAppState: (listener) => {
        stateListeners.add(listener);
        return () => stateListeners.delete(listener);
      },
      syncDevices: () => {},
      showToast: ({ message }) => toasts.push(message),
    };
    const people = createPeople(platform);
    platform.notes.setState({ hydrated: true });

    async function signIn(address: string): Promise<void> {
      const sent = await client.auth.signInWithOtp({ email: address });
      const token = mails.get(address)?.code ?? '';
      const { data, error } = await client.auth.verifyOtp({ email: address, token, type: 'email' });
      if (sent.error || error || !data.user) throw sent.error ?? error;
      platform.share.setState({ user: { id: data.user.id, email: address } });
      await people.saveProfile();
    }
    if (email) await signIn(email);

    return {
      ...people,
      platform,
      client,
      notes: platform.notes.getState,
      share: platform.share.getState,
      signIn,
      line,
      /** The device's key-value store. */
      kept,
      toasts,
      edit: (blockId: string | null, field: string | null = null) => {
        editing = blockId;
        focusedKey = field;
        if (!blockId) for (const listener of endListeners) listener();
      },
      /** Shows a toast with which deletions can be undone, or hides it. */
      offerUndo: (isOffered: boolean) => {
        offersUndo = isOffered;
      },
      go: (state: AppState) => {
        for (const listener of stateListeners) listener(state);
      },
    };
  }

  return { openDevice, mails, backend };
}

export type SharingDevice = Awaited<
  ReturnType<Awaited<ReturnType<typeof openSharing>>['openDevice']>
>;

function misanswer(response: ServerResponse, trouble: 'full' | 'nonsense'): void {
  if (trouble === 'full') {
    response.writeHead(500, { 'Content-Type': 'application/json' });
    response.end(JSON.stringify({ code: '53100', message: 'could not extend file: disk full' }));
  } else {
    response.writeHead(200, { 'Content-Type': 'text/html' }).end('<h1>Welcome to the hotel</h1>');
  }
}
