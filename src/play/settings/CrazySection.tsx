import { useState } from 'react';
import { useNotes } from '@/state/useNotes';
import { useTheme } from '@/theme/useTheme';
import { ToggleRow } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SettingsIcon } from '@/ui/sheet/SettingsIcon';
import { PLAY } from '../playFile';
import { CrazyWarning } from './CrazyWarning';
import { setCrazy } from './setCrazy';
import { TapedTile } from './TapedTile';

/** The settings of Crazy Style. Its switch is behind hazard tape and asks for confirmation. */
export function CrazySection() {
  const on = useNotes(({ settings }) => settings.crazyStyle);
  const isCalm = useNotes(({ settings }) => settings.lowSensory || settings.reduceMotion);
  const { colors, dark, lowSensory } = useTheme();
  const [warns, warn] = useState(false);
  const play = PLAY.use(on);
  return (
    <>
      <Section
        title={on ? '🔥 Crazy Style is on' : '⚠️ KEEP OUT ⚠️'}
        titleColor={colors.destructive}
        footer={isCalm ? CALM_FOOTER : on ? ON_FOOTER : OFF_FOOTER}
      >
        <ToggleRow
          label="Crazy Style"
          detail={on ? 'You pressed it.' : 'Seriously, don’t even think about it.'}
          leading={lowSensory ? <SettingsIcon kind="crazy" /> : <TapedTile on={on} />}
          leadingWidth={30}
          tone={lowSensory ? undefined : dark ? NIGHT_TONE : DAY_TONE}
          on={on}
          onChange={(next) => (next ? warn(true) : void setCrazy(false))}
        />
        {on && play?.CRAZY_ROWS}
      </Section>
      {warns && (
        <CrazyWarning
          onCancel={() => warn(false)}
          onConfirm={() => {
            warn(false);
            void setCrazy(true);
          }}
        />
      )}
    </>
  );
}

const CALM_FOOTER =
  'Crazy Style can’t run with Low Sensory or Reduce Motion on. Turning it on turns them off.';
const ON_FOOTER =
  'Fireworks, hype, buzzing, big hops, moving backgrounds, and silly extras at the end of Today. A streak day counts when you open Vellumary.';
const OFF_FOOTER =
  'Fireworks, hype, a lot of buzzing and some silly extras. Deliberately over the top. High dopamine: turn it off any time.';

const DAY_TONE = {
  bg: '#DC2626',
  text: '#FFFFFF',
  detail: '#FFFFFF',
  track: '#7F1D1D',
};
const NIGHT_TONE = { ...DAY_TONE, bg: '#B91C1C' };
