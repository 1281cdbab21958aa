import type { Ref } from 'react';
import type {
  GestureResponderEvent,
  StyleProp,
  TextInputProps,
  TextLayoutEvent,
  TextStyle,
} from 'react-native';
import type { TextSelection } from '@/model/text/inlineEdits';
import type { InlineStyle, Span } from '@/model/text/inlineMarks';

/** Something that can be done from a field besides typing. Phones offer it to assistive technology, browsers by key. */
export type FieldAction = {
  readonly name: string;
  readonly label: string;
  /** The key that does it while Alt is held, as `KeyboardEvent.key` names it. */
  readonly key: string;
  run(): void;
};

/** What a field may say about its keyboard and its names, on phones and in browsers. */
export type FieldOptions = Pick<
  TextInputProps,
  | 'accessibilityLabel'
  | 'autoCapitalize'
  | 'autoCorrect'
  | 'keyboardType'
  | 'placeholder'
  | 'spellCheck'
> & { readonly actions?: readonly FieldAction[] };

/** How each inline style looks while it is edited. */
export type Looks = Readonly<Record<InlineStyle, TextStyle>>;

/**
 * The surface that is typed on. It shows the spans it is given and reports what the user makes of
 * them; all offsets count the characters that the user sees.
 */
export type TextBoxProps = FieldOptions & {
  readonly ref: Ref<TextBoxHandle>;
  readonly focusKey: string;
  readonly spans: readonly Span[];
  /** Whether the text can have inline styles. */
  readonly rich: boolean;
  readonly looks: Looks;
  readonly style: StyleProp<TextStyle>;
  readonly placeholderColor: string;
  readonly accentColor: string;
  readonly selectionColor: string;
  /** This field was requested to take the keyboard, perhaps before it mounted. */
  readonly isAwaited: boolean;
  /** Return is reported and not typed. */
  readonly returnSubmits: boolean;
  /** The Tab key does what Return does. */
  readonly tabSubmits: boolean;
  onEdit(text: string): void;
  onReturn(selection: TextSelection): void;
  /** Backspace where nothing is left to delete before the caret. */
  onBackspaceAtStart(): void;
  onSelect(selection: TextSelection): void;
  onFocus(): void;
  onBlur(): void;
  /** A keyboard shortcut for an inline style. */
  onStyle(style: InlineStyle): void;
  onUndo(): void;
  onRedo(): void;
};

export type TextBoxHandle = {
  /** Takes the keyboard, with the caret at the end when no selection is given. */
  focus(selection?: TextSelection): void;
  /** Where the box stands in the window. */
  measureInWindow(report: (x: number, y: number, width: number, height: number) => void): void;
};

/** Finds the character that a tap on a text fell on, so that the caret can go there. */
export type UseTapOffset = () => {
  /** Set it on the text: on a phone, its lines are needed to find the character. */
  onTextLayout?(event: TextLayoutEvent): void;
  /** The offset in the text as it is shown; undefined when a key was pressed. */
  offsetOf(event: GestureResponderEvent): number | undefined;
};
