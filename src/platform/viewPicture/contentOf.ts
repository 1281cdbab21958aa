import { dataUrl } from '../files/dataUrl';

/** What is found at an address, as an address that holds it. */
export const contentOf = async (address: string) => dataUrl(await (await fetch(address)).blob());
