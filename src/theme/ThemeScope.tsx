import { type ReactNode, useMemo } from 'react';
import type { ThemeDef } from './catalogue/themeDef';
import { seeThrough } from './palette';
import { scopedContext } from './themeContext';
import { PartyAccent, ThemeValue, useTheme } from './useTheme';

type ThemeScopeProps = { def: ThemeDef; dark?: boolean; children: ReactNode };

/** Shows its children in another theme. */
export function ThemeScope({ def, dark, children }: ThemeScopeProps) {
  const around = useTheme();
  const theme = useMemo(() => scopedContext(around, def, dark ?? around.dark), [around, def, dark]);
  return (
    <ThemeValue value={theme}>
      <PartyAccent value={null}>{children}</PartyAccent>
    </ThemeValue>
  );
}

/** Lets a backdrop shine through the cards among its children. */
export function SeeThroughCards({ on, children }: { on: boolean; children: ReactNode }) {
  const around = useTheme();
  const theme = useMemo(() => {
    if (!on) return around;
    const { colors } = around;
    const thin = (colour: string) => seeThrough(colour, colors.background);
    return {
      ...around,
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
