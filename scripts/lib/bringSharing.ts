import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import type { Backend, BackendOptions } from '../../backend/standIn/startBackend.ts';

const IS_SHARING = /^\/(rest|auth|realtime)\/v1\//;

/** Adds a sharing server to a web server. It starts with the first request, because most sessions share nothing. */
export function bringSharing(server: Server, sharing: () => BackendOptions) {
  let started: Promise<Backend> | undefined;
  const backend = () => {
    started ??= import('../../backend/standIn/startBackend.ts')
      .then(({ startBackend }) => startBackend(sharing()))
      .catch((error) => {
        started = undefined; // The next request tries again.
        throw error;
      });
    return started;
  };

  server.on('upgrade', async (request, socket, head) => {
    socket.on('error', () => socket.destroy());
    try {
      (await backend()).connect(request, socket, head);
    } catch {
      socket.destroy();
    }
  });

  return {
    /** Handles a request if it is about sharing. Returns whether it is. */
    take(request: IncomingMessage, response: ServerResponse): boolean {
      if (!IS_SHARING.test(request.url ?? '')) return false;
      backend()
        .then(({ handle }) => handle(request, response))
        .catch((error) => {
          console.error('Sharing doesn’t work:', error);
          if (!response.headersSent) response.writeHead(503).end();
        });
      return true;
    },
    stop: async () => (await started)?.stop(),
  };
}
