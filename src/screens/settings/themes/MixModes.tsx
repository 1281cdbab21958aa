import { useRouter } from 'expo-router';
import { howMany } from '@/model/text/howMany';
import { useNotes } from '@/state/useNotes';
import { THEME_MIXES } from '@/theme/themeMixes';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

/** Whether, and among which themes, the application changes its theme at each start. */
export function MixModes() {
  const router = useRouter();
  const mode = useNotes(({ settings }) => settings.randomTheme);
  const count = useNotes(({ settings }) => settings.themeMix.length);
  const choose = (id: string) => {
    useNotes.getState().updateSettings({ randomTheme: id });
    if (id === 'mine') router.push('/settings/theme-mix');
  };
  return (
    <Section
      title="Theme Mix"
      footer="A different theme each time you open Vellumary. Picking a theme below still works; the mix picks again next time."
    >
      {THEME_MIXES.map(({ id, label, ...mix }) => {
        const detail = id === 'mine' && count > 0 ? howMany(count, 'theme') : mix.detail;
        return (
          <Row
            key={id}
            label={label}
            detail={detail}
            // Older settings call the plus shuffle "all".
            checked={id === mode || (id === 'plus' && mode === 'all')}
            accessibilityLabel={`${label}, ${detail}`}
            onPress={() => choose(id)}
          />
        );
      })}
    </Section>
  );
}
