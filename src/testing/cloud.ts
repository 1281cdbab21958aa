// A fake Google Drive that can simulate faults. It follows the documented protocol for resumable uploads, and refuses
// what the documentation forbids:
// https://developers.google.com/workspace/drive/api/guides/manage-uploads#resumable

import type { GoogleAccount } from '@/platform/googleAccount/types';

export type Fault =
  | 'refuses'
  | 'loses its answer'
  | 'does it twice'
  | 'is full'
  /** The connection breaks during an upload, after a part of it has arrived. */
  | 'takes a part';

type Stored = {
  readonly id: string;
  name: string;
  text: string;
  modifiedAt: number;
  appProperties: unknown;
};
/** An upload in progress: the parts received so far, and the file that it creates or replaces. */
type Upload = {
  readonly begunAt: number;
  readonly name: string;
  readonly appProperties: unknown;
  id: string | null;
  size: number;
  parts: Uint8Array[];
  isComplete: boolean;
};
type Request = {
  readonly method: string;
  readonly url: URL;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string | Uint8Array;
};

const HOST = 'https://www.googleapis.com/upload/drive/v3/files';
/** Every part of an upload except the last must be a multiple of this. */
const UNIT = 256 * 1024;
const KEPT_MS = 7 * 24 * 60 * 60 * 1000;

const FULL = Response.json(
  { error: { code: 403, errors: [{ domain: 'global', reason: 'storageQuotaExceeded' }] } },
  { status: 403 },
);
const MISSING = new Response('{}', { status: 404 });
const answerWith = (status: number, headers = {}) => new Response(null, { status, headers });
const ok = (value: unknown) => Response.json(value);

const metadataOf = ({ id, name, modifiedAt }: Stored) => ({
  id,
  name,
  modifiedTime: new Date(modifiedAt).toISOString(),
});

/** The drive of one account. */
export function createDrive(now: () => number = Date.now) {
  let files: Stored[] = [];
  const uploads: Upload[] = [];
  let lastId = 0;
  let lastTime = 0;
  let limit = Number.POSITIVE_INFINITY;

  const touch = () => {
    lastTime = Math.max(lastTime + 1, now());
    return lastTime;
  };

  const usage = () => files.reduce((sum, { text }) => sum + text.length, 0);

  function answer(request: Request): Response {
    const { method, url, headers } = request;
    if (url.pathname.endsWith('/about')) {
      return ok({ storageQuota: { limit: String(limit), usage: String(usage()) } });
    }
    if (url.pathname.startsWith('/upload/')) return upload(request);
    const file = files.find(({ id }) => id === url.pathname.split('/files/')[1]);
    if (method === 'GET' && url.searchParams.get('alt') === 'media') {
      return file ? download(file, headers.Range) : MISSING.clone();
    }
    if (method === 'GET') return ok({ files: find(url) });
    files = files.filter((other) => other !== file);
    return answerWith(204);
  }

  function download({ text }: Stored, range = ''): Response {
    const [, from, to] = /^bytes=(\d+)-(\d+)$/.exec(range) ?? [];
    if (from === undefined) return new Response(text);
    const bytes = new TextEncoder().encode(text);
    if (Number(from) >= bytes.length) return answerWith(416);
    return new Response(bytes.slice(Number(from), Number(to) + 1), { status: 206 });
  }

  function upload({ method, url, headers, body }: Request): Response {
    if (url.searchParams.get('uploadType') !== 'resumable') return answerWith(400);
    const found = uploads[Number(url.searchParams.get('upload_id') ?? -1)];
    if (method === 'PUT') {
      return found && now() - found.begunAt < KEPT_MS
        ? receive(found, headers['Content-Range'] ?? '', body as Uint8Array)
        : MISSING.clone();
    }
    const id = url.pathname.split('/files/')[1] ?? null;
    if (id !== null && !files.some((file) => file.id === id)) return MISSING.clone();
    const { name = '', appProperties } = JSON.parse(String(body));
    uploads.push({
      begunAt: now(),
      name,
      appProperties,
      id,
      size: 0,
      parts: [],
      isComplete: false,
    });
    const address = `${HOST}?uploadType=resumable&upload_id=${uploads.length - 1}`;
    return answerWith(200, { Location: address });
  }

  function receive(upload: Upload, range: string, body: Uint8Array): Response {
    const [, first, last, total = ''] = /^bytes (?:(\d+)-(\d+)|\*)\/(\d+|\*)$/.exec(range) ?? [];
    if (!total || body.length !== (first === undefined ? 0 : Number(last) - Number(first) + 1)) {
      return answerWith(400);
    }
    // Ignore parts that were received before.
    if (!upload.isComplete && body.length > 0 && Number(first) >= upload.size) {
      const isLast = Number(last) + 1 === Number(total);
      if (Number(first) > upload.size || (!isLast && body.length % UNIT > 0))
        return answerWith(400);
      if (usage() + upload.size + body.length > limit) return FULL.clone();
      upload.parts.push(body);
      upload.size += body.length;
    }
    if (!upload.isComplete && upload.size === Number(total)) complete(upload);
    const file = files.find(({ id }) => id === upload.id);
    if (upload.isComplete) return ok(file ? metadataOf(file) : {});
    return answerWith(308, upload.size > 0 ? { Range: `bytes=0-${upload.size - 1}` } : {});
  }

  function complete(upload: Upload): void {
    const decoder = new TextDecoder();
    const pieces = upload.parts.map((part) => decoder.decode(part, { stream: true }));
    const text = pieces.join('') + decoder.decode();
    const replaced = files.find(({ id }) => id === upload.id);
    if (replaced) Object.assign(replaced, { text, modifiedAt: touch() });
    else {
      lastId += 1;
      upload.id = `file${lastId}`;
      const { id, name, appProperties } = upload;
      files.push({ id, name, appProperties, text, modifiedAt: touch() });
    }
    upload.parts = [];
    upload.isComplete = true;
  }

  function find({ searchParams }: URL) {
    const query = searchParams.get('q') ?? '';
    const [, how, quoted = ''] = /^name( contains |=)'(.*)'$/.exec(query) ?? [];
    const name = quoted.replaceAll("\\'", "'");
    return files
      .filter((file) => (how === '=' ? file.name === name : file.name.includes(name)))
      .slice(0, Number(searchParams.get('pageSize')))
      .map((file) => ({
        ...metadataOf(file),
        ...(searchParams.get('fields')?.includes('appProperties') && {
          appProperties: file.appProperties,
        }),
        ...(searchParams.get('fields')?.includes('size') && {
          size: String(new TextEncoder().encode(file.text).length),
        }),
      }));
  }

  return {
    answer,
    files: () => files,
    limitTo: (bytes: number) => {
      limit = bytes;
    },
    forget: (id: string) => {
      files = files.filter((file) => file.id !== id);
    },
  };
}

/** The part of an upload that arrives before the connection breaks. */
function cutOff({ headers, body, ...request }: Request): Request {
  const arrived = body.slice(0, Math.floor(body.length / 2 / UNIT) * UNIT) as Uint8Array;
  const [, first = '', total = ''] =
    /^bytes (\d+)-\d+(\/.*)$/.exec(headers['Content-Range'] ?? '') ?? [];
  const range =
    arrived.length > 0
      ? `bytes ${first}-${Number(first) + arrived.length - 1}${total}`
      : `bytes *${total}`;
  return { ...request, headers: { ...headers, 'Content-Range': range }, body: arrived };
}

/** A signed-in account whose access token is its name. */
export const accountOf = (name: string): GoogleAccount => ({
  signIn: async () => name,
  signInSilently: async () => name,
  signOut: async () => {},
  current: async () => name,
  accessToken: async () => name,
});

export function createCloud(now: () => number = Date.now) {
  const drives = new Map<string, ReturnType<typeof createDrive>>();
  const driveOf = (account: string) => {
    const drive = drives.get(account) ?? createDrive(now);
    drives.set(account, drive);
    return drive;
  };
  /** Chooses the fault of each request, if any. */
  let nextFault: (request: string) => Fault | null = () => null;
  const requests: string[] = [];
  /** The number of bytes sent to the drive. */
  const traffic = { up: 0 };

  async function send(address: string, options: RequestInit = {}): Promise<Response> {
    const { method = 'GET', body } = options;
    const headers = (options.headers ?? {}) as Record<string, string>;
    const request = { method, url: new URL(address), headers, body: (body ?? '') as string };
    const { answer } = driveOf((headers.Authorization ?? '').replace('Bearer ', ''));
    const kind = method === 'GET' && request.url.searchParams.has('q') ? 'LIST' : method;
    requests.push(kind);
    traffic.up += request.body.length;
    const fault = nextFault(kind);
    if (fault === 'refuses') return answerWith(503);
    if (fault === 'is full') return FULL.clone();
    if (fault === 'takes a part') {
      if (method === 'PUT') answer(cutOff(request));
      throw new TypeError('fetch failed');
    }
    const response = answer(request);
    response.headers.set('Date', new Date(now()).toUTCString());
    if (fault === 'does it twice') answer(request);
    if (fault === 'loses its answer') throw new TypeError('fetch failed');
    return response;
  }

  return {
    fetch: send as typeof fetch,
    /** The HTTP methods of all requests, with LIST for searches. */
    requests,
    traffic,
    drive: driveOf,
    misbehave: (choose: typeof nextFault) => {
      nextFault = choose;
    },
  };
}

export type Cloud = ReturnType<typeof createCloud>;
