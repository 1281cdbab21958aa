// A simulated network between the devices and the server. Without a real one, a storm is the same each time.
import { Readable } from 'node:stream';
import { type Backend, startBackend } from '../../../backend/standIn/startBackend.ts';
import { clocks } from '../sync/world.ts';

/** The longest time that a request or a response takes. */
const LONGEST_WAY_MS = 400;

/** The port of the first device. Each has its own port, to tell them apart. */
const FIRST_PORT = 10_000;

type Answer = { status: number; headers: Record<string, string>; body: string };

const HOTEL: Answer = {
  status: 200,
  headers: { 'Content-Type': 'text/html' },
  body: '<h1>Welcome to the hotel</h1>',
};

async function answerOf(backend: Backend, url: URL, options: RequestInit): Promise<Answer> {
  const { method = 'GET', headers, body } = options;
  const answer: Answer = { status: 200, headers: {}, body: '' };
  const request = Object.assign(Readable.from(body ? [Buffer.from(String(body))] : []), {
    method,
    url: url.pathname + url.search,
    headers: { ...Object.fromEntries(new Headers(headers)), host: url.host },
  });
  const response = {
    writeHead(status: number, said = {}) {
      Object.assign(answer, { status, headers: said });
      return response;
    },
    end(said = '') {
      answer.body = said;
    },
  };
  // Outside of the device's clock: the server has its own.
  await clocks.exit(() => backend.handle(request as never, response as never));
  return answer;
}

export type Line = { isGone: boolean; isBad: boolean; isSlow: boolean };

export async function openNetwork() {
  const codes = new Map<string, string>();
  const backend = await startBackend({ onMail: ({ to, code }) => codes.set(to, code) });
  const lines: Line[] = [];
  let random = Math.random;
  let underway = 0;

  const travel = ({ isSlow }: Line) =>
    isSlow &&
    new Promise<void>((resolve) => setTimeout(resolve, Math.floor(random() * LONGEST_WAY_MS)));

  async function ask(address: string | URL | Request, options: RequestInit = {}) {
    const url = new URL(String(address));
    const line = lines[Number(url.port) - FIRST_PORT] as Line;
    const chance = line.isBad ? random() : 1;
    await travel(line);
    if (line.isGone) throw new TypeError('fetch failed');
    if (chance < 0.04) return new Response('', { status: 503 });
    underway += 1;
    const isHotel = chance < 0.08;
    const asked = isHotel ? HOTEL : answerOf(backend, url, options);
    const { status, headers, body } = await Promise.resolve(asked).finally(() => {
      underway -= 1;
    });
    await travel(line);
    // The request has arrived, but its response is lost.
    if (chance >= 0.08 && chance < 0.16) throw new TypeError('fetch failed');
    return new Response(status === 204 ? null : body, { status, headers });
  }

  return {
    codes,
    backend,
    ask: ask as typeof fetch,
    isBusy: () => underway > 0,
    /** Deletes all shares for a new storm, and takes its random numbers from `chance`. */
    async begin(chance: () => number): Promise<void> {
      random = chance;
      lines.length = 0;
      await backend.database.query('truncate shared_items, blocks cascade');
    },
    openLine() {
      const line: Line = { isGone: false, isBad: false, isSlow: false };
      return { line, url: `http://127.0.0.1:${FIRST_PORT + lines.push(line) - 1}` };
    },
  };
}

export type Network = Awaited<ReturnType<typeof openNetwork>>;
