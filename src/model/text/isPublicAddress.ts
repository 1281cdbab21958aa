/**
 * Endings under which homes and offices name their own machines. The internet has none of them but
 * "box", where routers were first.
 */
const PRIVATE_NAME =
  /(?:^|\.)(?:localhost|local|localdomain|internal|intranet|lan|wlan|home|home\.arpa|corp|private|box|ip|router|gateway|modem|station|cpe|nas|repeater|hotspot|spot|hole)\.?$/;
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
