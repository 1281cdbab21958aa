import { createReadStream, existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import type { BackendOptions } from '../../backend/standIn/startBackend.ts';
import { bringSharing } from './bringSharing.ts';
import { COMPRESSED } from './compressFiles.ts';
// The headers forbid other pages to show this one in a frame, and browsers to guess the type of a file.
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

/** The file at an address, or index.html for all others: the application's router handles these. */
function fileFor(folder: string, address: string): string {
  const path = normalize(decodeURIComponent(new URL(address, 'http://localhost').pathname));
  const file = join(folder, path);
  return file.startsWith(folder) && existsSync(file) && statSync(file).isFile()
    ? file
    : join(folder, 'index.html');
}

const takesCompressed = ({ headers }: IncomingMessage) =>
  /\bbr\b/.test(String(headers['accept-encoding']));

/** Tells the application that this server also handles sharing. */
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
  const isCompressed = takesCompressed(request) && existsSync(file + COMPRESSED);
  response.writeHead(200, {
    ...PAGE_HEADERS,
    ...(isCompressed && { 'Content-Encoding': 'br' }),
    Vary: 'Accept-Encoding',
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    // These files have a hash of their content in their name, so they never change.
    'Cache-Control': named ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  if (sharing && file === join(folder, 'index.html')) {
    response.end(readFileSync(file, 'utf8').replace('<head>', SHARING));
  } else {
    createReadStream(isCompressed ? file + COMPRESSED : file).pipe(response);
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
  /** Also serves sharing, with these options for the port in use. */
  readonly sharing?: (port: number) => BackendOptions;
};

export type Served = { address: string; close(): void };

/**
 * Serves a build to this machine only, on the given port or the next free one. Port 0 means any. Without a folder it
 * serves the build that `buildWeb` made for this run.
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
