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

/** The browser's own dialog keeps the focus inside and gives it back afterwards. */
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

  // A phone's way back asks the dialog itself to close.
  const leaveByAsking = (event: SyntheticEvent) => {
    event.preventDefault();
    onLeave();
  };

  // Asked twice, the browser closes it without a word. A question that has to be answered comes back.
  const comeBack = () => {
    flushSync(onLeave);
    if (dialog.current?.open === false) dialog.current.showModal();
  };

  // Left to the browser, a second Escape would close a question that has to be answered.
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

/** Whoever was asked while writing goes on where they were. A tap on an answer has moved the caret. */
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
