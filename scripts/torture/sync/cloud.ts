// A cloud drive without a network. It speaks the same requests, and can be told to misbehave.
export type Fault = 'refuses' | 'loses its answer' | 'does it twice';

type Stored = { readonly id: string; name: string; text: string; modifiedAt: number };
type Answer = { readonly status: number; readonly text: string };

const MISSING: Answer = { status: 404, text: '{}' };
const ok = (value: unknown): Answer => ({ status: 200, text: JSON.stringify(value) });

/** As `fetch` gives it, but without the time that encoding takes. */
const responseOf = ({ status, text }: Answer) =>
  ({
    ...{ status, ok: status === 200 },
    text: async () => text,
    json: async () => JSON.parse(text),
  }) as Response;

/** What the drive keeps for one account, and how it answers. */
export function createDrive(now: () => number = Date.now) {
  let files: Stored[] = [];
  let lastId = 0;
  let lastTime = 0;

  const touch = () => {
    lastTime = Math.max(lastTime + 1, now());
    return lastTime;
  };

  function answer(method: string, url: URL, body: string): Answer {
    const file = files.find(({ id }) => id === url.pathname.split('/files/')[1]);
    if (method === 'GET' && url.searchParams.get('alt') === 'media') {
      return file ? { status: 200, text: file.text } : MISSING;
    }
    if (method === 'GET') return ok({ files: find(url) });
    if (method === 'PATCH') {
      if (!file) return MISSING;
      Object.assign(file, { text: body, modifiedAt: touch() });
      return ok({ id: file.id });
    }
    if (method === 'DELETE') {
      files = files.filter((other) => other !== file);
      return ok({});
    }
    const [, head = '', text = ''] =
      /\r\n\r\n(.*?)\r\n--[\s\S]*?\r\n\r\n([\s\S]*)\r\n--/.exec(body) ?? [];
    lastId += 1;
    files.push({ id: `file${lastId}`, name: JSON.parse(head).name, text, modifiedAt: touch() });
    return ok({ id: `file${lastId}` });
  }

  function find({ searchParams }: URL) {
    const [, how, name = ''] = /^name( contains |=)'(.*)'$/.exec(searchParams.get('q') ?? '') ?? [];
    return files
      .filter((file) => (how === '=' ? file.name === name : file.name.includes(name)))
      .slice(0, Number(searchParams.get('pageSize')))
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

export function createCloud(now: () => number = Date.now) {
  const drives = new Map<string, ReturnType<typeof createDrive>>();
  const driveOf = (account: string) => {
    const drive = drives.get(account) ?? createDrive(now);
    drives.set(account, drive);
    return drive;
  };
  /** What goes wrong with the next request, if anything. */
  let nextFault: (request: string) => Fault | null = () => null;
  const requests: string[] = [];

  async function send(address: string, options: RequestInit = {}): Promise<Response> {
    const { method = 'GET', headers = {}, body = '' } = options;
    const url = new URL(address);
    const account = (headers as Record<string, string>).Authorization ?? '';
    const { answer } = driveOf(account.replace('Bearer ', ''));
    const kind = method === 'GET' && url.searchParams.has('q') ? 'LIST' : method;
    requests.push(kind);
    const fault = nextFault(kind);
    if (fault === 'refuses') return responseOf({ status: 503, text: '' });
    const response = responseOf(answer(method, url, String(body)));
    if (fault === 'does it twice') answer(method, url, String(body));
    if (fault === 'loses its answer') throw new TypeError('fetch failed');
    return response;
  }

  return {
    fetch: send as typeof fetch,
    /** What was asked, as its methods. */
    requests,
    drive: driveOf,
    misbehave: (choose: typeof nextFault) => {
      nextFault = choose;
    },
  };
}

export type Cloud = ReturnType<typeof createCloud>;
