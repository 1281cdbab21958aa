import { newId } from '@/model/newId';
import { asFile } from '../asFile';
import type { DecodeBytes } from './types';

// Hermes decodes only UTF-8. Android knows all other encodings, but only decodes files.
export const decodeBytes: DecodeBytes = (bytes, charset) =>
  asFile(bytes, `text-${newId()}`, async (address) => readAs(await blobAt(address), charset));

function blobAt(address: string): Promise<Blob> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open('GET', address);
    request.responseType = 'blob';
    request.onload = () => resolve(request.response);
    request.onerror = () => reject(new Error(`${address} can’t be read.`));
    request.send();
  });
}

function readAs(blob: Blob, charset: string): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsText(blob, charset);
  });
}
