// Simulates the native part of a text field, as React Native's sources for Android implement it: which events it sends,
// and when it runs commands. The JavaScript part is the real one.
import { Children, Component, createElement, isValidElement, type ReactNode } from 'react';

type Props = {
  readonly autoFocus?: boolean;
  readonly children?: ReactNode;
  readonly mostRecentEventCount: number;
  readonly submitBehavior?: string;
  readonly [event: `on${string}`]: ((event: object) => void) | undefined;
};

/** The state that all text fields share: the focus, the keyboard and the rendering. */
export const phone = {
  focused: null as EditText | null,
  /** Whether the keyboard opened or closed, each time it did. */
  keyboard: [] as ('up' | 'down')[],
  asked: [] as { readonly field: EditText; readonly run: () => void; readonly isLate?: boolean }[],
  drawn: [] as (() => void)[],
  waiting: new Map<number, FrameRequestCallback>(),

  showKeyboard(state: 'up' | 'down') {
    if ((phone.keyboard.at(-1) ?? 'down') !== state) phone.keyboard.push(state);
  },

  /**
   * Renders a frame: runs the commands for fields, then updates the views, then calls the animation frame callbacks. A
   * command for a field that isn't mounted yet is tried once more in the next frame.
   */
  frame() {
    const { asked, drawn, waiting } = phone;
    Object.assign(phone, { asked: [], drawn: [], waiting: new Map() });
    for (const { field, run, isLate } of asked) {
      if (field.isThere) run();
      else if (!isLate) phone.asked.push({ field, run, isLate: true });
    }
    for (const draw of drawn) draw();
    for (const callback of waiting.values()) callback(performance.now());
  },

  /** Resets everything. From then on, `frame` renders each frame. */
  start() {
    const fresh = { focused: null, keyboard: [], asked: [], drawn: [], waiting: new Map() };
    Object.assign(phone, fresh);
    let lastId = 0;
    globalThis.requestAnimationFrame = (callback) => {
      phone.waiting.set(++lastId, callback);
      return lastId;
    };
    globalThis.cancelAnimationFrame = (id) => void (id && phone.waiting.delete(id));
  },
};

const textOf = (node: ReactNode): string =>
  Children.toArray(node)
    .map((child) =>
      isValidElement<{ children?: ReactNode }>(child)
        ? textOf(child.props.children)
        : String(child),
    )
    .join('');

/** Loaded when it is needed, because React Native's text field imports this file. */
const fieldState = () => jest.requireActual('react-native').TextInput.State;

export class EditText extends Component<Props> {
  text = '';
  caret = { start: 0, end: 0 };
  isThere = false;
  /** False once React has unmounted the field. The phone removes it later, but its events are ignored. */
  private isKnown = true;
  private toldCaret = this.caret;
  private changes = 0;
  private drawnText = '';

  override render() {
    return createElement('TextInput', this.props, this.props.children);
  }

  override componentDidMount() {
    phone.drawn.push(() => {
      this.isThere = true;
      if (this.props.autoFocus) this.takeFocus();
    });
    this.draw();
  }

  override componentDidUpdate() {
    this.draw();
  }

  override componentWillUnmount() {
    this.isKnown = false;
    phone.drawn.push(() => {
      this.isThere = false;
      if (phone.focused !== this) return;
      phone.focused = null;
      phone.showKeyboard('down');
    });
  }

  /** Shows React's text, unless the user has typed since. The caret keeps its distance to the end. */
  private draw() {
    const { children, mostRecentEventCount } = this.props;
    const text = textOf(children);
    if (text === this.drawnText || mostRecentEventCount < this.changes) return;
    this.drawnText = text;
    phone.drawn.push(() => {
      if (mostRecentEventCount < this.changes) return;
      const { start, end } = this.caret;
      const place = text.length - (this.text.length - start);
      this.text = text;
      if (start === end) this.select(place, place);
    });
  }

  private select(start: number, end: number) {
    const within = (place: number) => Math.max(0, Math.min(place, this.text.length));
    this.caret = { start: within(start), end: within(end) };
    this.tellCaret();
  }

  private tellCaret() {
    const { start, end } = this.caret;
    if (phone.focused !== this) return;
    if (start === this.toldCaret.start && end === this.toldCaret.end) return;
    this.toldCaret = this.caret;
    this.tell('onSelectionChange', { selection: this.caret });
  }

  tell(event: `on${string}`, nativeEvent: object = {}) {
    if (this.isThere && this.isKnown) this.props[event]?.({ nativeEvent });
  }

  /** Replaces the selection, and `deleted` characters before it, with a text. */
  edit(text: string, deleted = 0) {
    const { start, end } = this.caret;
    const from = Math.max(0, start - deleted);
    this.text = this.text.slice(0, from) + text + this.text.slice(end);
    this.changes += 2;
    this.tell('onChange', { text: this.text, eventCount: this.changes });
    this.select(from + text.length, from + text.length);
  }

  takeFocus() {
    const before = phone.focused;
    phone.focused = this;
    phone.showKeyboard('up');
    if (before === this) return;
    before?.tell('onBlur');
    this.tell('onFocus');
    this.tellCaret();
  }

  loseFocus() {
    phone.showKeyboard('down');
    if (phone.focused !== this) return;
    phone.focused = null;
    this.tell('onBlur');
  }

  selectFor(changes: number, start: number, end: number) {
    if (changes >= this.changes) this.select(start, end);
  }

  // React Native adds these methods to every element.
  focus = () => fieldState().focusTextInput(this);
  blur = () => fieldState().blurTextInput(this);
  measureInWindow = () => {};
}

const ask = (field: EditText, run: () => void) => void phone.asked.push({ field, run });

/** The commands that React Native sends to a field. */
export const fieldCommands = {
  focus: (field: EditText) => ask(field, () => field.takeFocus()),
  blur: (field: EditText) => ask(field, () => field.loseFocus()),
  setTextAndSelection: (
    field: EditText,
    changes: number,
    _text: null,
    start: number,
    end: number,
  ) => ask(field, () => field.selectFor(changes, start, end)),
};
