const copies = new Map<string, Promise<string>>();

/**
 * An address in memory for one of the application's own files. A phone has them inside the application,
 * from where no worker starts and `fetch` reads nothing.
 */
export function copyOf(address: string, type = ''): Promise<string> {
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
      // Only servers give a status.
      if (request.status >= 400) fail();
      else resolve(URL.createObjectURL(new Blob([request.response], { type })));
    };
    request.send();
  });
}
