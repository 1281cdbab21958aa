import { startTransition, useEffect, useState } from 'react';

/**
 * Whether rows render as fields. They become fields at once, but turn back in a transition: read or
 * written, they look the same, so all other work comes first. A tap on such a field reopens the
 * note (`goOnWriting`).
 */
export function useLeftLater(isWritten: boolean): boolean {
  const [areFields, setFields] = useState(isWritten);
  if (isWritten && !areFields) setFields(true);
  useEffect(() => {
    if (!isWritten) startTransition(() => setFields(false));
  }, [isWritten]);
  return isWritten || areFields;
}
