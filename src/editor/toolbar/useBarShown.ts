import { useEffect, useState } from 'react';
import { hasTextFocus } from '@/platform/keyboard';
import { useUI } from '@/state/useUI';

/** How long to wait for a soft keyboard. When none has come, the user types on a real one. */
const WAIT_MS = 450;

/** Whether a note is being written, with whatever keyboard. */
export function useBarShown(): boolean {
  const isOpen = useUI((ui) => ui.editing !== null);
  const keyboard = useUI((ui) => ui.keyboardHeight);
  const hasField = useUI((ui) => ui.focusedKey !== null);
  const isSketching = useUI((ui) => ui.focusedKey?.startsWith('sketch:') ?? false);
  const hasPicker = useUI((ui) => ui.picker !== null);
  const [typesOnKeys, setTypesOnKeys] = useState(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each field that is reached or left counts.
  useEffect(() => {
    if (!isOpen || keyboard > 0) return setTypesOnKeys(false);
    const timer = setTimeout(() => setTypesOnKeys(hasTextFocus()), WAIT_MS);
    return () => clearTimeout(timer);
  }, [isOpen, keyboard, hasField]);

  return isOpen && (keyboard > 0 || typesOnKeys || hasPicker || isSketching);
}
