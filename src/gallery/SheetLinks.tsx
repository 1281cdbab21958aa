import { useRouter } from 'expo-router';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

const SHEET_NAMES = [
  'controls',
  'brand',
  'squiggle',
  'drawings',
  'play',
  'themes',
  'backdrops',
  'toasts',
  'type',
  'widgets',
  'wardrobe',
] as const;
export type SheetName = (typeof SHEET_NAMES)[number];

/** The way from one sheet of the gallery to the others. */
export function SheetLinks({ current }: { current: SheetName }) {
  const router = useRouter();
  return (
    <Section>
      {SHEET_NAMES.map((sheet) => (
        <Row
          key={sheet}
          label={`Gallery of ${sheet}`}
          checked={sheet === current}
          onPress={() => router.setParams({ sheet })}
        />
      ))}
    </Section>
  );
}
