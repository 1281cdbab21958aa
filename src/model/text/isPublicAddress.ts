/** Names that a home or office network gives to its own machines. */
const PRIVATE_NAME =
  /(?:^|\.)(?:localhost|local|localdomain|internal|intranet|lan|home|home\.arpa|corp|private)\.?$/;
/** Two names or more, of which the last begins with a letter: no number, in whichever way it is written. */
const PUBLIC_NAME = /^(?:[\w-]+\.)+[a-z][\w-]+\.?$/;

/**
 * Whether an address leads to a page that anyone on the internet can open. Notes come from other
 * people too: theirs must not make this phone ask its owner's router or printer for something.
 *
 *     isPublicAddress('http://192.168.0.1/reboot') // false
 */
export function isPublicAddress(address: string): boolean {
  if (!URL.canParse(address)) return false;
  // Parsed, a host reads one way only: "0x7f.1" has become 127.0.0.1.
  const { protocol, hostname, username, password } = new URL(address);
  const isWeb = protocol === 'https:' || protocol === 'http:';
  return (
    isWeb && !username && !password && PUBLIC_NAME.test(hostname) && !PRIVATE_NAME.test(hostname)
  );
}
