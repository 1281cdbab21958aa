import Svg, { Path } from 'react-native-svg';
import type { ThemePlus } from '@/theme/catalogue/themeDef';
import { THEMES } from '@/theme/catalogue/themes';
import { Glyph } from '@/theme/marks/Glyph';
import { GLYPHS, type GlyphKind } from '@/theme/marks/glyphs';
import { type CheckStyle, PlusCheck } from '@/theme/marks/PlusCheck';
import { ringPath } from '@/theme/marks/ringPath';
import { type StrikeStyle, strikeShape } from '@/theme/marks/strikeShape';
import { useTheme } from '@/theme/useTheme';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { SETTINGS_GLYPHS, type SettingsIconKind } from '@/ui/sheet/settingsGlyphs';
import { Figure, Group } from './figures';
import { SheetLinks } from './SheetLinks';

const keysOf = <Name extends string>(table: Readonly<Record<Name, unknown>>) =>
  Object.keys(table) as Name[];
const GLYPH_KINDS = keysOf<GlyphKind>(GLYPHS);
const ICON_KINDS = keysOf<SettingsIconKind>(SETTINGS_GLYPHS);

/** All styles that themes use for a part, each once. */
const styleNames = <Part extends 'check' | 'strike' | 'ring'>(part: Part) => [
  ...new Set(THEMES.flatMap(({ plus }): ThemePlus[Part][] => (plus ? [plus[part]] : []))),
];

/** Everything drawn by hand, as large and as small as it is used. */
export function DrawingsSheet() {
  const { colors } = useTheme();
  return (
    <GroupedScreen title="Drawings">
      <SheetLinks current="drawings" />
      <Group title="Glyphs">
        {GLYPH_KINDS.map((kind) => (
          <Figure key={kind} name={kind}>
            {[64, 24, 12].map((size) => (
              <Svg key={size} width={size} height={size} viewBox="0 0 24 24">
                <Glyph kind={kind} ink={colors.accent} paper={colors.cell} />
              </Svg>
            ))}
          </Figure>
        ))}
      </Group>
      <Group title="Check marks">
        {styleNames('check').map((style) => (
          <Figure key={style} name={style}>
            <Check style={style} done size={44} />
            <Check style={style} done={false} size={22} />
            <Check style={style} done size={15} />
          </Figure>
        ))}
      </Group>
      <Group title="Strike lines">
        {styleNames('strike').map((style) => (
          <Figure key={style} name={style}>
            <Strike style={style} />
          </Figure>
        ))}
      </Group>
      <Group title="Day rings">
        {styleNames('ring').map((style) => (
          <Figure key={style} name={style}>
            <Svg width={40} height={36} viewBox="0 0 40 36">
              <Path
                d={ringPath(style)}
                fill="none"
                stroke={colors.accent}
                strokeWidth={2}
                strokeLinecap="round"
                strokeLinejoin="round"
              />
            </Svg>
          </Figure>
        ))}
      </Group>
      <Group title="Settings">
        {ICON_KINDS.map((kind) => (
          <Figure key={kind} name={kind}>
            <SettingsIcon kind={kind} />
          </Figure>
        ))}
      </Group>
    </GroupedScreen>
  );
}

function Check(props: { style: CheckStyle; done: boolean; size: number }) {
  const { colors } = useTheme();
  return <PlusCheck {...props} fill={colors.accent} ink={colors.onAccent} ring={colors.outline} />;
}

function Strike({ style }: { style: StrikeStyle }) {
  const { colors } = useTheme();
  const shape = strikeShape(style, 96);
  return (
    <Svg width={96} height={12}>
      <Path
        d={shape.d}
        fill="none"
        stroke={colors.accent}
        strokeOpacity={shape.opacity}
        strokeWidth={shape.width}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
