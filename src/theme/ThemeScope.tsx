import { type ReactNode, useDeferredValue, useMemo } from 'react';
import type { ThemeDef } from './catalogue/themeDef';
import { seeThrough } from './palette';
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

/** Lets a backdrop shine through the notes and cards among its children. */
export function SeeThroughCards({ on, children }: { on: boolean; children: ReactNode }) {
  const around = useTheme();
  const theme = useMemo(() => {
    if (!on) return around;
    const { colors } = around;
    const thin = (colour: string) => seeThrough(colour, colors.background);
    return {
      ...around,
      seeThrough: true,
      colors: {
        ...colors,
        subtle: thin(colors.subtle),
        accentSoft: thin(colors.accentSoft),
        cell: thin(colors.cell),
      },
    };
  }, [around, on]);
  return <ThemeValue value={theme}>{children}</ThemeValue>;
}
