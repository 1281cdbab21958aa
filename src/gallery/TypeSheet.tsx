import { Text } from 'react-native';
import { FONTS } from '@/theme/fonts';
import { contentType } from '@/theme/typeStyles';
import { useAllFonts } from '@/theme/useAllFonts';
import { useTheme } from '@/theme/useTheme';
import { GroupedScreen } from '@/ui/sheet/GroupedScreen';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SheetLinks } from './SheetLinks';

/** The writing fonts and the styles of the interface. */
export function TypeSheet() {
  const { brand, colors, dark } = useTheme();
  const ready = useAllFonts();
  return (
    <GroupedScreen title="Type">
      <SheetLinks current="type" />
      <Section title="Writing fonts">
        {ready &&
          FONTS.map((font) => {
            const { body, bodyBold } = contentType(font, dark);
            return (
              <Row
                key={font.id}
                label={font.name}
                right={
                  <Text style={[body, { color: colors.text }]}>
                    Tea at <Text style={bodyBold}>9:30</Text>
                  </Text>
                }
              />
            );
          })}
      </Section>
      <Section title="Interface">
        {Object.entries(brand).map(([name, style]) => (
          <Row key={name} label={name} labelStyle={style} />
        ))}
      </Section>
    </GroupedScreen>
  );
}
