import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import type { BackendOptions } from '../../backend/standIn/startBackend.ts';
import { bringSharing } from './bringSharing.ts';
import { COMPRESSED } from './compressFiles.ts';
// No other page may show this one in a frame of its own, and no file is taken for what it isn't.
import PAGE_HEADERS from './pageHeaders.json' with { type: 'json' };

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.woff2': 'font/woff2',
};

/** The file behind an address, or the application itself, which finds its own way from there. */
function fileFor(folder: string, address: string): string {
  const path = normalize(decodeURIComponent(new URL(address, 'http://localhost').pathname));
  const file = join(folder, path);
  return file.startsWith(folder) && existsSync(file) && statSync(file).isFile()
    ? file
    : join(folder, 'index.html');
}

const takesCompressed = ({ headers }: IncomingMessage) =>
  /\bbr\b/.test(String(headers['accept-encoding']));

/** Tells the application that whoever serves it brings sharing along. */
const SHARING = '<head><meta name="share-key" content="local">';

function answer(
  { folder, sharing }: { folder: string; sharing: boolean },
  request: IncomingMessage,
  response: ServerResponse,
): void {
  let file: string;
  try {
    file = fileFor(folder, request.url ?? '/');
  } catch {
    response.writeHead(400).end();
    return;
  }
  const named = file.includes('/_expo/') || file.includes('/assets/');
  const isSmall = takesCompressed(request) && existsSync(file + COMPRESSED);
  response.writeHead(200, {
    ...PAGE_HEADERS,
    ...(isSmall && { 'Content-Encoding': 'br' }),
    Vary: 'Accept-Encoding',
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    // Built files carry their content's hash in their name, so they never change.
    'Cache-Control': named ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  if (sharing && file === join(folder, 'index.html')) {
    response.end(readFileSync(file, 'utf8').replace('<head>', SHARING));
  } else {
    createReadStream(isSmall ? file + COMPRESSED : file).pipe(response);
  }
}

function listen(server: Server, port: number): Promise<boolean> {
  return new Promise((resolve, reject) => {
    const taken = (error: NodeJS.ErrnoException) =>
      error.code === 'EADDRINUSE' ? resolve(false) : reject(error);
    server.once('error', taken);
    server.listen(port, '127.0.0.1', () => {
      server.off('error', taken);
      resolve(true);
    });
  });
}

type Options = {
  readonly port?: number;
  readonly folder?: string;
  /** Brings sharing along, as the port that was taken wants it. */
  readonly sharing?: (port: number) => BackendOptions;
};

export type Served = { address: string; close(): void };

/**
 * Serves a built application to this machine only, on the port or the next free one; 0 takes any.
 * Without a folder it is the one that was built last for this run.
 */
export async function serveWeb({ port = 0, folder, sharing }: Options = {}): Promise<Served> {
  const built = folder ?? process.env.VELLUMARY_WEB;
  if (!built) throw new Error('Nothing has been built to serve.');
  const page = { folder: built, sharing: sharing !== undefined };
  const server = createServer((request, response) => {
    if (!shared?.take(request, response)) answer(page, request, response);
  });
  const gotPort = () => (server.address() as AddressInfo).port;
  const shared = sharing && bringSharing(server, () => sharing(gotPort()));
  for (let next = port; !(await listen(server, next)); ) next += 1;
  return {
    address: `http://127.0.0.1:${gotPort()}`,
    close: () => {
      server.close();
      server.closeAllConnections();
      void shared?.stop();
    },
  };
}
