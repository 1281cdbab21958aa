import { startTransition, useEffect, useState } from 'react';

/**
 * Whether rows are still fields. They become so at once, but when their note is left, nobody waits for
 * them: they look the same when they are read, and change in the pauses that other work leaves. Whoever
 * goes back to one until then goes on writing (`goOnWriting`).
 */
export function useLeftLater(isWritten: boolean): boolean {
  const [areFields, setFields] = useState(isWritten);
  if (isWritten && !areFields) setFields(true);
  useEffect(() => {
    if (!isWritten) startTransition(() => setFields(false));
  }, [isWritten]);
  return isWritten || areFields;
}
