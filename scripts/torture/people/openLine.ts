import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Backend } from '../../../backend/standIn/startBackend.ts';

/** The way of one device to the server, on which everything goes wrong at times. */
export async function openLine(backend: Backend, random: () => number) {
  const line = { isGone: false, isBad: true };
  const server = createServer(async (request, response) => {
    const chance = line.isBad ? random() : 1;
    if (line.isGone) return void request.destroy();
    if (chance < 0.04) return void response.writeHead(503).end();
    if (chance < 0.08) return void response.writeHead(200).end('<h1>Welcome to the hotel</h1>');
    // What was sent has arrived, but nobody hears of it.
    if (chance < 0.16) response.end = (() => response.destroy()) as typeof response.end;
    await backend.handle(request, response);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  return {
    line,
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}
