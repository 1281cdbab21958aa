const copies = new Map<string, Promise<string>>();

/**
 * Copies one of the application's own files into memory, and resolves to the copy's address. On a phone these
 * files are inside the application, where workers can't start from them and `fetch` can't read them.
 */
export function copyToMemory(address: string, type = ''): Promise<string> {
  const copy = copies.get(address) ?? load(address, type);
  copies.set(address, copy);
  copy.catch(() => copies.delete(address));
  return copy;
}

function load(address: string, type: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    const fail = () => reject(new Error(`${address} can’t be loaded.`));
    request.open('GET', address);
    request.responseType = 'arraybuffer';
    request.onerror = fail;
    request.onload = () => {
      // Only a server sends a status. For local files it is 0.
      if (request.status >= 400) fail();
      else resolve(URL.createObjectURL(new Blob([request.response], { type })));
    };
    request.send();
  });
}
