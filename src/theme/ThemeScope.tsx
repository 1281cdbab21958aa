import { type ReactNode, useDeferredValue, useMemo } from 'react';
import type { ThemeDef } from './catalogue/themeDef';
import { type Behind, onBackdrop } from './palette';
import { scopedContext } from './themeContext';
import { PassingAccent, ThemeValue, useTheme } from './useTheme';

type ThemeScopeProps = { def: ThemeDef; dark?: boolean; children: ReactNode };

/** Shows its children in another theme. They don't re-render when only the user's own theme changes. */
export function ThemeScope({ def, dark: asked, children }: ThemeScopeProps) {
  const around = useTheme();
  const { font } = around;
  const dark = asked ?? around.dark;
  const theme = useMemo(() => scopedContext(def, dark, font), [def, dark, font]);
  return (
    <ThemeValue value={theme}>
      <PassingAccent value={null}>{children}</PassingAccent>
    </ThemeValue>
  );
}

/** Updates its children in a deferred render after a change of theme, as something else covers them. */
export function DressedLater({ children }: { children: ReactNode }) {
  return <ThemeValue value={useDeferredValue(useTheme())}>{children}</ThemeValue>;
}

type SeeThroughCardsProps = {
  /** Describes the backdrop, if there is one. */
  behind: Behind | null;
  children: ReactNode;
};

/** Lets a backdrop show between and through the notes below it, and keeps all text readable. */
export function SeeThroughCards({ behind, children }: SeeThroughCardsProps) {
  const around = useTheme();
  const theme = useMemo(
    () =>
      behind ? { ...around, seeThrough: true, colors: onBackdrop(around.colors, behind) } : around,
    [around, behind],
  );
  return <ThemeValue value={theme}>{children}</ThemeValue>;
}
