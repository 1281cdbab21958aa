import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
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
  '.ttf': 'font/ttf',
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

function answer(folder: string, request: IncomingMessage, response: ServerResponse): void {
  let file: string;
  try {
    file = fileFor(folder, request.url ?? '/');
  } catch {
    response.writeHead(400).end();
    return;
  }
  const named = file.includes('/_expo/') || file.includes('/assets/');
  response.writeHead(200, {
    ...PAGE_HEADERS,
    'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream',
    // Built files carry their content's hash in their name, so they never change.
    'Cache-Control': named ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  createReadStream(file).pipe(response);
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

export type Served = { address: string; close(): void };

/**
 * Serves a built application to this machine only, on the port or the next free one; 0 takes any.
 * Without a folder it is the one that was built last for this run.
 */
export async function serveWeb(port = 0, folder = process.env.VELLUMARY_WEB): Promise<Served> {
  if (!folder) throw new Error('Nothing has been built to serve.');
  const server = createServer((request, response) => answer(folder, request, response));
  for (let next = port; !(await listen(server, next)); ) next += 1;
  const { port: got } = server.address() as AddressInfo;
  return {
    address: `http://127.0.0.1:${got}`,
    close: () => {
      server.close();
      server.closeAllConnections();
    },
  };
}
