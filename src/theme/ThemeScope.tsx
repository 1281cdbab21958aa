import { type ReactNode, useDeferredValue, useMemo } from 'react';
import type { ThemeDef } from './catalogue/themeDef';
import { type Behind, onBackdrop } from './palette';
import { scopedContext } from './themeContext';
import { PassingAccent, ThemeValue, useTheme } from './useTheme';

type ThemeScopeProps = { def: ThemeDef; dark?: boolean; children: ReactNode };

/** Shows its children in another theme. They aren't drawn again when only the one around changes. */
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

/** Dresses its children after what lies above them: that is what the user sees change. */
export function DressedLater({ children }: { children: ReactNode }) {
  return <ThemeValue value={useDeferredValue(useTheme())}>{children}</ThemeValue>;
}

type SeeThroughCardsProps = {
  /** What is drawn behind, if anything is. */
  behind: Behind | null;
  children: ReactNode;
};

/** Lets a backdrop show between the notes among its children, and keeps all words on it readable. */
export function SeeThroughCards({ behind, children }: SeeThroughCardsProps) {
  const around = useTheme();
  const theme = useMemo(
    () =>
      behind ? { ...around, seeThrough: true, colors: onBackdrop(around.colors, behind) } : around,
    [around, behind],
  );
  return <ThemeValue value={theme}>{children}</ThemeValue>;
}
