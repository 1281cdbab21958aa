// Private realtime channels. Their members get what other members and the database send.
import type { Transaction } from '@electric-sql/pglite';
import type { RawData, WebSocket } from 'ws';
import type { Database } from './database.ts';

type Message = {
  readonly join: string | null;
  readonly ref: string | null;
  readonly topic: string;
  readonly event: string;
  // biome-ignore lint/suspicious/noExplicitAny: Clients can send anything.
  readonly payload: any;
};

type Member = { readonly join: string | null; readonly maySend: boolean };

const PREFIX = 'realtime:';
const NOT_ALLOWED = 'Unauthorized: You do not have permissions to read from this Channel topic';

/**
 * Messages are JSON or binary. A binary one has a byte for its kind, five for the lengths of its texts and one for its
 * format, then these texts, and then the payload.
 */
function readMessage(data: RawData, isBinary: boolean): Message {
  const bytes = Buffer.from(data as Buffer);
  if (!isBinary) {
    const [join, ref, topic, event, payload] = JSON.parse(bytes.toString());
    return { join, ref, topic, event, payload };
  }
  let at = 7;
  const next = (length = 0) => {
    at += length;
    return bytes.subarray(at - length, at).toString();
  };
  const [join = '', ref = '', topic = '', event = ''] = [...bytes.subarray(1, 5)].map(next);
  next(bytes[5]); // Skip the metadata.
  const payload = { event, payload: JSON.parse(bytes.subarray(at).toString()) };
  return { join, ref, topic, event: 'broadcast', payload };
}

/**
 * Whether a user may send to and receive from a channel. Like the platform, this tries to write and read a message with
 * this topic, so that the table's policies decide. The transaction is rolled back.
 */
async function rightsOn(database: Database, userId: string, topic: string) {
  const attempt = (ask: (transaction: Transaction) => Promise<boolean>) =>
    database
      .as(userId, async (transaction) => {
        await transaction.query("select set_config('realtime.topic', $1, true)", [topic]);
        const may = await ask(transaction);
        await transaction.rollback();
        return may;
      })
      .catch(() => false);
  const write = "insert into realtime.messages values ($1, 'broadcast')";
  const maySend = await attempt(async (transaction) => {
    await transaction.query(write, [topic]);
    return true;
  });
  const mayHear = await attempt(async (transaction) => {
    await transaction.exec('reset role');
    await transaction.query(write, [topic]);
    await transaction.exec('set local role authenticated');
    return (await transaction.query('select from realtime.messages')).rows.length > 0;
  });
  return { maySend, mayHear };
}

export async function createChannels(
  database: Database,
  readToken: (token: string | undefined) => { readonly sub: string } | null,
) {
  const channels = new Map<string, Map<WebSocket, Member>>();

  function spread(topic: string, event: string, payload: unknown, from?: WebSocket): void {
    for (const [socket, { join }] of channels.get(topic) ?? []) {
      if (socket === from) continue;
      const said = { type: 'broadcast', event, payload };
      socket.send(JSON.stringify([join, null, PREFIX + topic, 'broadcast', said]));
    }
  }

  await database.listen('realtime', (text) => {
    const { topic, event, payload } = JSON.parse(text);
    spread(topic, event, payload);
  });

  async function hear(socket: WebSocket, message: Message): Promise<void> {
    const { join, ref, event, payload } = message;
    const topic = message.topic.slice(PREFIX.length);
    const reply = (status: 'ok' | 'error', response = {}) =>
      socket.send(JSON.stringify([join, ref, message.topic, 'phx_reply', { status, response }]));
    const leave = () => channels.get(topic)?.delete(socket);

    if (event === 'heartbeat') return reply('ok');
    if (event === 'phx_leave') {
      leave();
      return reply('ok');
    }
    if (event === 'broadcast') {
      const member = channels.get(topic)?.get(socket);
      if (member?.maySend) spread(topic, payload.event, payload.payload, socket);
      return;
    }
    if (event !== 'phx_join') return;
    const userId = payload.config?.private ? readToken(payload.access_token)?.sub : undefined;
    const rights = userId ? await rightsOn(database, userId, topic) : null;
    if (!rights?.mayHear) return reply('error', { reason: NOT_ALLOWED });
    const members = channels.get(topic) ?? new Map<WebSocket, Member>();
    channels.set(topic, members.set(socket, { join, maySend: rights.maySend }));
    reply('ok', { postgres_changes: [] });
  }

  return {
    connect(socket: WebSocket): void {
      socket.on('message', async (data, isBinary) => {
        try {
          await hear(socket, readMessage(data, isBinary));
        } catch {
          socket.close();
        }
      });
      // An invalid frame closes the connection by itself. Without a listener, its error would end the process.
      socket.on('error', () => {});
      socket.on('close', () => {
        for (const members of channels.values()) members.delete(socket);
      });
    },
  };
}
