import { getDocumentAsync } from 'expo-document-picker';
import { Directory, File, FileMode, Paths } from 'expo-file-system';
import { now } from '@/platform/clock';
import type { ReadText } from '@/platform/files/types';
import type { FileAt, ForgetPicked, PickFiles, PickTextFile, UserFile } from './types';

const PIECE_BYTES = 1_000_000;
const DAY_MS = 86_400_000;

export const pickFiles: PickFiles = async ({ types = ['*/*'], several = false } = {}) => {
  removeOldCopies();
  const { assets } = await getDocumentAsync({ type: [...types], multiple: several });
  return (assets ?? []).map(({ uri, name, mimeType = '', lastModified }) => ({
    ...userFile(uri),
    name,
    mimeType,
    slice: sliceReader(new File(uri)),
    modifiedAt: lastModified,
  }));
};

export const fileAt: FileAt = async (address) => userFile(address);

export const pickTextFile: PickTextFile = async () => (await pickFiles())[0]?.readText ?? null;

function userFile(address: string): UserFile {
  const file = new File(address);
  return {
    address,
    name: file.name,
    mimeType: file.type ?? '',
    size: file.size,
    bytes: () => file.bytes(),
    readText: textReader(file),
  };
}

const sliceReader = (file: File) => async (from: number, to: number) => {
  const handle = file.open(FileMode.ReadOnly);
  try {
    handle.offset = from;
    return await handle.readBytes(to - from);
  } finally {
    handle.close();
  }
};

const textReader =
  (file: File): ReadText =>
  async (take) => {
    const handle = file.open(FileMode.ReadOnly);
    try {
      const decoder = new TextDecoder();
      let bytes = await handle.readBytes(PIECE_BYTES);
      while (bytes.length > 0) {
        await take(decoder.decode(bytes, { stream: true }));
        bytes = await handle.readBytes(PIECE_BYTES);
      }
      await take(decoder.decode());
    } finally {
      handle.close();
    }
  };

/** The package copies picked files to this folder, as not every source can be read twice. */
const copies = new Directory(Paths.cache, 'DocumentPicker');

export const forgetPicked: ForgetPicked = () => {
  if (copies.exists) copies.delete();
};

function removeOldCopies(): void {
  if (!copies.exists) return;
  for (const copy of copies.list()) {
    const isOld = copy instanceof File && (copy.modificationTime ?? 0) < now() - DAY_MS;
    if (isOld) copy.delete();
  }
}
