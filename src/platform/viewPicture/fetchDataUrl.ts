import { dataUrl } from '../files/dataUrl';

/** Downloads the file at an address, and resolves to its content as a data URL. */
export const fetchDataUrl = async (address: string) => dataUrl(await (await fetch(address)).blob());
