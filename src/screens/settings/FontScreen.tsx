import { device } from '@/platform/device';
import { useNotes } from '@/state/useNotes';
import { loadFont } from '@/theme/fontAssets';
import { BRAND_FONT, FONTS, type FontDef } from '@/theme/fonts';
import { useAllFonts } from '@/theme/useAllFonts';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

/** The font in which notes are written and read. */
export function FontScreen() {
  const chosen = useNotes(({ settings }) => settings.font);
  const ready = useAllFonts();
  return (
    <GroupedScreen title="Writing Font">
      <Section
        label="Writing Font"
        footer={`Fonts change your notes only. The Vellumary name, icon and dates stay in Geist Mono. System Font is ${device.itself}’s own; Atkinson Hyperlegible is made to be easy to read, including with dyslexia or low vision.`}
      >
        {FONTS.map((font) => (
          <Row
            key={font.id}
            label={font.name}
            labelStyle={
              ready || font === BRAND_FONT
                ? { fontFamily: font.regular, letterSpacing: 0 }
                : undefined
            }
            checked={font.id === chosen}
            accessibilityLabel={font.name}
            onPress={() => void writeIn(font)}
          />
        ))}
      </Section>
    </GroupedScreen>
  );
}

/** The font that the user chose last. */
let chosenLast: FontDef | undefined;

/** Loads the font before notes change to it, so that they never show another in between. */
async function writeIn(font: FontDef): Promise<void> {
  chosenLast = font;
  await loadFont(font);
  if (chosenLast === font) useNotes.getState().updateSettings({ font: font.id });
}
