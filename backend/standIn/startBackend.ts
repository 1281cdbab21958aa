// Simulates the sharing server's platform on one machine, for development and tests. It runs the same migrations, so
// all access rules are those of the real server. Signing in with a password or another provider isn't supported.
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import { createAccounts, type Mail } from './accounts.ts';
import { createChannels } from './channels.ts';
import { openDatabase } from './database.ts';
import { Refusal } from './Refusal.ts';
import { answerTables } from './tables.ts';

const LARGEST_BODY = 5_000_000;

const HEADERS = { 'Content-Type': 'application/json' };

const THIS_MACHINE = /^(127\.0\.0\.1|localhost)(:\d+)?$/;

/**
 * Whether a request comes from another page than the application itself. Any page in a browser can reach this machine,
 * also by a domain name that points to it.
 */
function isForeign({ headers: { origin, host = '' } }: IncomingMessage): boolean {
  if (!THIS_MACHINE.test(host)) return true;
  return origin !== undefined && origin !== `http://${host}`;
}

async function readBody(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size > LARGEST_BODY) throw new Refusal(413, '', 'Too large');
    chunks.push(chunk);
  }
  return Buffer.concat(chunks).toString();
}

export type BackendOptions = {
  /** The folder for the data. Without one, the data is in memory only. */
  readonly folder?: string;
  /** Called instead of sending an e-mail. */
  readonly onMail: (mail: Mail) => void;
};

export async function startBackend({ folder, onMail }: BackendOptions) {
  const database = await openDatabase(folder);
  const accounts = await createAccounts(database, onMail);
  const channels = await createChannels(database, accounts.readToken);
  const sockets = new WebSocketServer({ noServer: true, maxPayload: LARGEST_BODY });

  async function answer(request: IncomingMessage, url: URL) {
    const { method = 'GET', headers } = request;
    const token = headers.authorization?.replace(/^Bearer /, '');
    const [, part, path = ''] = /^\/(rest|auth)\/v1\/(.*)$/.exec(url.pathname) ?? [];
    const body = await readBody(request);
    if (part === 'auth') {
      const said = await accounts.answer(path, url, body, token);
      return { status: 200, body: JSON.stringify(said) };
    }
    if (part !== 'rest') throw new Refusal(404, 'not_found', url.pathname);
    const userId = accounts.readToken(token)?.sub ?? null;
    const { accept = '' } = headers;
    const prefer = [headers.prefer ?? []].flat().join(',');
    const question = { method, path, search: url.searchParams, headers: { accept, prefer }, body };
    return answerTables(database, userId, question);
  }

  return {
    database,

    async handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
      if (isForeign(request)) return void response.writeHead(403).end();
      const url = new URL(request.url ?? '/', `http://${request.headers.host}`);
      try {
        const key = url.searchParams.get('token');
        if (request.method === 'GET' && url.pathname === '/auth/v1/verify' && key) {
          return void response.writeHead(302, { Location: accounts.follow(key) }).end();
        }
        const { status, body } = await answer(request, url);
        response.writeHead(status, HEADERS).end(body);
      } catch (error) {
        const { message, code = '' } = error as Error & { code?: string };
        // 42501 is the database's code for insufficient privileges.
        const status = error instanceof Refusal ? error.status : code === '42501' ? 403 : 400;
        const said = { code, error_code: code, message, msg: message };
        response.writeHead(status, HEADERS).end(JSON.stringify(said));
      }
    },

    /** Handles a WebSocket upgrade. */
    connect(request: IncomingMessage, socket: Duplex, head: Buffer): void {
      if (isForeign(request)) return void socket.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      sockets.handleUpgrade(request, socket, head, channels.connect);
    },

    async stop(): Promise<void> {
      for (const socket of sockets.clients) socket.terminate();
      await database.close();
    },
  };
}

export type Backend = Awaited<ReturnType<typeof startBackend>>;
