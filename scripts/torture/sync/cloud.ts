// A small server that speaks the requests of the cloud drive, and can be told to misbehave.
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';

export type Fault = 'refuses' | 'loses its answer' | 'does it twice' | 'is slow';

type Stored = { readonly id: string; name: string; text: string; modifiedAt: number };

const GOOGLE = 'https://www.googleapis.com';

/** What the cloud drive keeps, and how it answers. */
export function createDrive(now: () => number = Date.now) {
  let files: Stored[] = [];
  let lastId = 0;
  let lastTime = 0;

  const touch = () => {
    lastTime = Math.max(lastTime + 1, now());
    return lastTime;
  };

  function answer(method: string, url: URL, body: string): { status: number; text: string } {
    const ok = (value: unknown) => ({
      status: 200,
      text: typeof value === 'string' ? value : JSON.stringify(value),
    });
    const missing = { status: 404, text: '{}' };
    const file = files.find(({ id }) => id === url.pathname.split('/files/')[1]);
    if (method === 'GET' && url.searchParams.get('alt') === 'media') {
      return file ? ok(file.text) : missing;
    }
    if (method === 'GET') return ok({ files: find(url) });
    if (method === 'PATCH') {
      if (!file) return missing;
      Object.assign(file, { text: body, modifiedAt: touch() });
      return ok({ id: file.id });
    }
    if (method === 'DELETE') {
      files = files.filter((other) => other !== file);
      return ok('');
    }
    const [, head = '', content = ''] =
      /\r\n\r\n(.*?)\r\n--[\s\S]*?\r\n\r\n([\s\S]*)\r\n--/.exec(body) ?? [];
    lastId += 1;
    files.push({
      id: `file${lastId}`,
      name: JSON.parse(head).name,
      text: content,
      modifiedAt: touch(),
    });
    return ok({ id: `file${lastId}` });
  }

  function find(url: URL) {
    const [, how, name = ''] =
      /^name( contains |=)'(.*)'$/.exec(url.searchParams.get('q') ?? '') ?? [];
    return files
      .filter((file) => (how === '=' ? file.name === name : file.name.includes(name)))
      .slice(0, Number(url.searchParams.get('pageSize')))
      .map(({ id, name, modifiedAt }) => ({
        id,
        name,
        modifiedTime: new Date(modifiedAt).toISOString(),
      }));
  }

  return {
    answer,
    files: () => files,
    forget: (id: string) => {
      files = files.filter((file) => file.id !== id);
    },
  };
}

export async function openCloud(now: () => number = Date.now) {
  const { answer, ...drive } = createDrive(now);
  /** What goes wrong with the next request, if anything. */
  let nextFault: (request: string) => Fault | null = () => null;
  const requests: string[] = [];

  async function serve(request: IncomingMessage, response: ServerResponse) {
    const parts: Buffer[] = [];
    for await (const part of request) parts.push(part);
    const body = Buffer.concat(parts).toString();
    const { method = '' } = request;
    const url = new URL(request.url ?? '', GOOGLE);
    const kind = method === 'GET' && url.searchParams.has('q') ? 'LIST' : method;
    requests.push(kind);
    const fault = nextFault(kind);
    if (fault === 'is slow') await new Promise((resolve) => setTimeout(resolve, 5));
    if (fault === 'refuses') return response.writeHead(503).end();
    const { status, text } = answer(method, url, body);
    if (fault === 'does it twice') answer(method, url, body);
    if (fault === 'loses its answer') return response.destroy();
    response.writeHead(status).end(text);
  }

  const server = createServer((request, response) => void serve(request, response));
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const home = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  return {
    /** Sends a request for Google here. */
    fetch: ((address: string, options?: RequestInit) =>
      fetch(address.replace(GOOGLE, home), options)) as typeof fetch,
    requests,
    ...drive,
    misbehave: (choose: typeof nextFault) => {
      nextFault = choose;
    },
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}

export type Cloud = Awaited<ReturnType<typeof openCloud>>;
