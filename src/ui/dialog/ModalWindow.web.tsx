import {
  type CSSProperties,
  type KeyboardEvent,
  type SyntheticEvent,
  useLayoutEffect,
  useRef,
} from 'react';
import { flushSync } from 'react-dom';
import { useBack } from '../useBack';
import type { ModalWindowProps } from './modalWindowProps';

/** Uses the browser's `dialog` element, which keeps the focus inside and restores it afterwards. */
export function ModalWindow({ label, whole = false, onLeave, children }: ModalWindowProps) {
  const dialog = useRef<HTMLDialogElement>(null);
  useLayoutEffect(() => {
    const window = dialog.current;
    const putBackCaret = rememberCaret();
    window?.showModal();
    window?.querySelector('button')?.focus();
    return () => {
      window?.close();
      putBackCaret();
    };
  }, []);

  useBack(onLeave);

  // On a phone, the back gesture sends a cancel event to the dialog.
  const leaveByAsking = (event: SyntheticEvent) => {
    event.preventDefault();
    onLeave();
  };

  // A second back gesture closes the dialog without a cancel event. If it must be answered, open it again.
  const comeBack = () => {
    flushSync(onLeave);
    if (dialog.current?.open === false) dialog.current.showModal();
  };

  // Handle Escape here: by default a second one would close even a dialog that must be answered.
  const leaveByKey = (event: KeyboardEvent) => {
    if (event.key !== 'Escape') return;
    event.preventDefault();
    event.stopPropagation();
    onLeave();
  };

  return (
    <dialog
      ref={dialog}
      role={whole ? 'dialog' : 'alertdialog'}
      aria-label={label}
      style={whole ? WHOLE : BEHIND}
      onKeyDown={leaveByKey}
      onCancel={leaveByAsking}
      onClose={comeBack}
    >
      {children}
    </dialog>
  );
}

/** Returns a function that restores the caret in a text field, which a tap on a button moves. */
function rememberCaret(): () => void {
  const selection = document.getSelection();
  const range = selection?.rangeCount ? selection.getRangeAt(0).cloneRange() : null;
  return () => {
    if (!range || !document.activeElement?.contains(range.startContainer)) return;
    selection?.removeAllRanges();
    selection?.addRange(range);
  };
}

const BEHIND: CSSProperties = {
  boxSizing: 'border-box',
  width: '100vw',
  maxWidth: 'none',
  height: '100dvh',
  maxHeight: 'none',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  margin: 0,
  padding: 24,
  border: 0,
  background: 'rgba(0, 0, 0, 0.45)',
};

const WHOLE: CSSProperties = { ...BEHIND, alignItems: 'stretch', padding: 0, background: 'black' };
