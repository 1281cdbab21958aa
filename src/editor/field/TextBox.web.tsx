import { useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { flushSync } from 'react-dom';
import type { KeyboardTypeOptions, TextStyle } from 'react-native';
import { unstable_createElement } from 'react-native-web';
import { type InlineStyle, type Span, visibleOf, visibleText } from '@/model/text/inlineMarks';
import { dropHalfCharacters } from '@/model/text/wholeCharacters';
import { commitAfterFrame } from './commitAfterFrame';
import { readSelection, readText, select } from './domText';
import { type Paint, showPieces, withStyles } from './editableText';
import { deleteNextRow, leaveByArrow } from './leaveByArrow';
import { listenToTyping } from './listenToTyping';
import { renderNextFields } from './nextFields';
import { piecesOf } from './pieces';
import type { TextBoxProps } from './types';
import { undoKey } from './undoKey';
import '../editor.css';

/**
 * An editable element that owns its content: React renders only its frame, so that no render
 * disturbs an input method, a correction or a dictated sentence.
 */
export function TextBox(props: TextBoxProps) {
  const root = useRef<HTMLElement>(null);
  const composing = useRef(false);
  const stopListening = useRef(() => {});
  /**
   * Whether the content was redrawn since the last key. Words without a key, such as dictated ones,
   * may come while the note makes a row of the '- ' before them. The browser would put them where
   * that stood, and lose its caret.
   */
  const redrawn = useRef(false);
  const { spans, looks } = props;

  const show = useEffectEvent(() => {
    if (!root.current || composing.current || awaitsHalf(root.current, spans)) return;
    const pieces = piecesOf(spans);
    const paintPiece: Paint = (element, style) => paint(element, looks[style]);
    if (showPieces(root.current, pieces, paintPiece)) redrawn.current = true;
    markEmpty(root.current, pieces.length === 0);
  });

  const typed = useEffectEvent(() => {
    if (root.current) markEmpty(root.current, root.current.textContent === '');
    commitAfterFrame(edited);
  });

  const edited = useEffectEvent(() => {
    if (!root.current) return;
    const text = readText(root.current);
    const before = visibleOf(spans);
    // Some keyboards type a line break where Return was pressed.
    if (props.returnSubmits && text.length > before.length && text.replace('\n', '') === before) {
      const end = text.indexOf('\n');
      show();
      props.onReturn({ start: end, end });
      return;
    }
    if (text !== before) props.onEdit(text);
    // The note may have made something else of the text, or refused it: show what it holds now.
    queueMicrotask(show);
  });

  /**
   * Reports the selection now: the browser does so only later, when the next key may already have
   * come.
   */
  const tellSelection = useEffectEvent(() => {
    const selection = root.current && readSelection(root.current);
    if (selection) props.onSelect(selection);
    return selection;
  });

  /**
   * Replaces the selection by text. The caret then stands before what followed the selection. `styled` is the same text
   * with its styles, and is only used where its markers are read as such.
   */
  const insert = useEffectEvent((words: string, styled = words) => {
    const element = root.current;
    const selection = tellSelection();
    if (!element || !selection) return;
    const text = readText(element);
    const before = text.slice(0, selection.start);
    const after = text.slice(selection.end);
    const plain = before + words + after;
    const edited = before + styled + after;
    props.onEdit(visibleText(edited) === plain ? edited : plain);
    queueMicrotask(() => {
      show();
      const caret = readText(element).length - after.length;
      if (element !== document.activeElement) return;
      select(element, { start: caret, end: caret });
      tellSelection();
    });
  });

  const beforeInput = useEffectEvent((event: InputEvent) => {
    // While an input method composes, it alone changes the text.
    if (event.isComposing || !root.current) return;
    const type = event.inputType;
    if (type === 'insertParagraph' || type === 'insertLineBreak') {
      event.preventDefault();
      if (!props.returnSubmits) return insert('\n');
      const selection = tellSelection();
      if (selection) props.onReturn(selection);
    } else if (type === 'insertText' && event.data && redrawn.current) {
      event.preventDefault();
      insert(event.data);
    } else if (type.startsWith('delete') && type.endsWith('Backward')) {
      if (tellSelection()?.end !== 0) return;
      event.preventDefault();
      props.onBackspaceAtStart();
    } else if (type.startsWith('delete') && type.endsWith('Forward')) {
      if (deleteNextRow(root.current)) event.preventDefault();
    } else if (type === 'historyUndo' || type === 'historyRedo') {
      event.preventDefault();
      tellSelection();
      if (type === 'historyUndo') props.onUndo();
      else props.onRedo();
    }
  });

  const keyDown = useEffectEvent((event: KeyboardEvent) => {
    redrawn.current = false;
    if (event.isComposing || !root.current) return;
    if (MAY_LEAVE_FIELD.test(event.key)) flushSync(renderNextFields);
    if (isPlainTab(event)) {
      // Report the selection even if Tab moves the focus to the writing bar, whose buttons work on it.
      const selection = tellSelection();
      if (!props.tabSubmits) return;
      event.preventDefault();
      if (selection) props.onReturn(selection);
      return;
    }
    const act = shortcut(event, props);
    if (act) {
      event.preventDefault();
      tellSelection();
      act();
    } else if (isHeldReturn(event, props) || leaveByArrow(root.current, event)) {
      event.preventDefault();
    }
  });

  const pasted = useEffectEvent((event: ClipboardEvent) => {
    event.preventDefault();
    const copied = (type: string) => event.clipboardData?.getData(type) ?? '';
    const text = copied('text/plain').replace(/\r\n?/g, '\n');
    if (text) insert(text, props.rich ? withStyles(text, copied('text/html')) : text);
  });

  const composed = useEffectEvent((isComposing: boolean) => {
    composing.current = isComposing;
    if (!isComposing) edited();
  });

  // In a layout effect, before the field can get the focus: it would miss what is typed first.
  useLayoutEffect(() => {
    if (!root.current) return;
    stopListening.current = listenToTyping(root.current, {
      keyDown,
      beforeInput,
      typed,
      pasted,
      composed,
      selected: () => commitAfterFrame(tellSelection),
    });
  }, []);
  // In a passive effect: hundreds of fields can unmount at once, and the next frame mustn't wait
  // for them.
  useEffect(() => () => stopListening.current(), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `show` draws these two.
  useLayoutEffect(show, [spans, looks]);

  useImperativeHandle(props.ref, () => ({
    focus: (selection) => {
      const element = root.current;
      if (!element) return;
      element.focus();
      const end = readText(element).length;
      select(element, selection ?? { start: end, end });
      // The first key may come before the browser reports the selection.
      tellSelection();
    },
    measureInWindow: (report) => {
      const box = root.current?.getBoundingClientRect();
      if (box) report(box.x, box.y, box.width, box.height);
    },
  }));

  const { keyboardType = 'default' } = props;
  return unstable_createElement('div', {
    ref: root,
    role: 'textbox',
    dir: 'auto',
    'aria-label': props.accessibilityLabel,
    'aria-multiline': !props.returnSubmits,
    'aria-placeholder': props.placeholder,
    'aria-keyshortcuts': props.actions?.map(({ key }) => `Alt+${key}`).join(' '),
    dataSet: { field: props.focusKey },
    contentEditable: EDITABLE,
    suppressContentEditableWarning: true,
    autoCapitalize: props.autoCapitalize ?? 'sentences',
    autoCorrect: props.autoCorrect === false ? 'off' : 'on',
    enterKeyHint: props.returnSubmits ? 'next' : 'enter',
    inputMode: INPUT_MODES[keyboardType],
    spellCheck: props.spellCheck ?? true,
    onFocus: props.onFocus,
    onBlur: props.onBlur,
    style: [
      BOX,
      props.style,
      { caretColor: props.accentColor, '--placeholder': props.placeholderColor },
    ],
  });
}

/**
 * Whether the field differs from its note by half an emoji only. A program that types sends the other half by
 * itself, perhaps a frame later.
 */
function awaitsHalf(element: HTMLElement, spans: readonly Span[]): boolean {
  if (element !== document.activeElement) return false;
  const text = element.textContent ?? '';
  return /\p{Surrogate}/u.test(text) && dropHalfCharacters(readText(element)) === visibleOf(spans);
}

/**
 * Older browsers don't know "plaintext-only". The formats that they add are replaced by plain text
 * with the next render.
 */
const EDITABLE = (() => {
  const probe = document.createElement('div');
  probe.setAttribute('contenteditable', 'plaintext-only');
  return probe.contentEditable === 'plaintext-only' ? 'plaintext-only' : 'true';
})();

const BOX = {
  position: 'relative',
  outlineStyle: 'none',
  overflowWrap: 'anywhere',
  whiteSpace: 'pre-wrap',
};

const INPUT_MODES: Partial<Record<KeyboardTypeOptions, string>> = {
  'decimal-pad': 'decimal',
  'email-address': 'email',
  'number-pad': 'numeric',
  numeric: 'decimal',
  'phone-pad': 'tel',
  url: 'url',
};

function paint(element: HTMLElement, look: TextStyle): void {
  for (const [name, value] of Object.entries(look)) {
    const measure = typeof value === 'number' ? `${value}px` : value;
    Object.assign(element.style, { [name]: measure });
  }
}

const MAY_LEAVE_FIELD = /^(Arrow|Tab|Delete)/;

const markEmpty = (element: HTMLElement, isEmpty: boolean) =>
  element.toggleAttribute('data-empty', isEmpty);

const isPlainTab = ({ key, shiftKey, ctrlKey, altKey, metaKey }: KeyboardEvent) =>
  key === 'Tab' && !shiftKey && !ctrlKey && !altKey && !metaKey;

/** A second Return from a key that is held too long would add a row and leave the list again. */
const isHeldReturn = ({ key, repeat }: KeyboardEvent, { returnSubmits }: TextBoxProps) =>
  returnSubmits && repeat && key === 'Enter';

/** What a key does in a text together with Control, Command or Alt. */
function shortcut(event: KeyboardEvent, props: TextBoxProps): (() => void) | null {
  // Browsers can't offer a field's actions to assistive technology, so keys stand for them.
  if (event.altKey) return props.actions?.find(({ key }) => key === event.key)?.run ?? null;
  if (!(event.ctrlKey || event.metaKey)) return null;
  const style: Record<string, InlineStyle> = { b: 'bold', i: 'italic' };
  const key = event.key.toLowerCase();
  const chosen = style[key];
  if (chosen) return () => props.onStyle(chosen);
  // Pressed by habit to save or underline: the browser would save the page as a file, or show its source.
  if (/^[su]$/.test(key)) return () => {};
  const asked = undoKey(event);
  return asked && (asked === 'undo' ? props.onUndo : props.onRedo);
}
