import { useLocalSearchParams, useRouter } from 'expo-router';
import { View } from 'react-native';
import { offerRemoval } from '@/editor/edits/offerRemoval';
import { own } from '@/model/own';
import type { Preset } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { dismissKeyboard } from '@/platform/keyboard';
import { useNotes } from '@/state/useNotes';
import { PageSheet } from '@/surfaces/pageLock/PageSheet';
import { useTheme } from '@/theme/useTheme';
import { ask } from '@/ui/dialog/dialog';
import { selectionAsync } from '@/ui/haptics';
import { Icon } from '@/ui/Icon';
import { IconButton } from '@/ui/IconButton';
import { CancelSheet } from '@/ui/sheet/CancelSheet';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';

/** The user's own templates, to be added to a page. */
export function TemplatesSheet() {
  const { id } = useLocalSearchParams<{ id: string }>();
  return (
    <PageSheet about={{ pageId: id }}>
      <Templates pageId={id} />
    </PageSheet>
  );
}

function Templates({ pageId }: { pageId: string }) {
  const { colors } = useTheme();
  const router = useRouter();
  const exists = useNotes(({ data }) => own(data.pages, pageId) !== undefined);
  const presets = useNotes(({ settings }) => settings.userPresets);
  if (!exists) return <CancelSheet title="Custom Templates" />;
  const add = (preset: Preset) => {
    if (addTemplate(pageId, preset)) router.back();
  };
  return (
    <CancelSheet title="Custom Templates">
      {presets.length > 0 ? (
        <Section footer="Tap one to add it to this page. Hold one to delete it.">
          {presets.map((preset) => (
            <View key={preset.id} style={{ flexDirection: 'row', alignItems: 'center' }}>
              <View style={{ flex: 1 }}>
                <Row
                  label={preset.name}
                  detail={howMany(preset.blocks.length, 'block')}
                  accessibilityHint="Adds it to this page. Hold to delete it."
                  leading={<Icon fallback="star" size={20} color={colors.accentText} />}
                  onPress={() => add(preset)}
                  onLongPress={() => void confirmDelete(preset)}
                />
              </View>
              <IconButton
                label={`Delete ${preset.name}`}
                icon="trash-outline"
                size={18}
                color={colors.secondary}
                reach={4}
                radius={22}
                style={TRASH}
                onPress={() => void confirmDelete(preset)}
              />
            </View>
          ))}
        </Section>
      ) : (
        <Section footer="Make any page a template from its Page options › Save as Template. Keep the words, or just the layout.">
          <Row
            label="No templates yet"
            leading={<Icon fallback="star" size={20} color={colors.outline} />}
          />
        </Section>
      )}
    </CancelSheet>
  );
}

const TRASH = { marginRight: 8, padding: 13, borderRadius: 22 } as const;

function addTemplate(pageId: string, { name, blocks }: Preset): boolean {
  const notesOnPage = () => own(useNotes.getState().data.pages, pageId)?.blockIds ?? [];
  const before = new Set(notesOnPage());
  if (!useNotes.getState().applyPreset(pageId, blocks)) return false;
  dismissKeyboard();
  void selectionAsync();
  offerRemoval(
    `Added “${name}”`,
    notesOnPage().filter((id) => !before.has(id)),
  );
  return true;
}

async function confirmDelete({ id, name }: Preset): Promise<void> {
  const answer = await ask(`Delete “${name}”?`, 'Pages made from it stay as they are.', [
    { label: 'Cancel', kind: 'cancel' },
    { label: 'Delete', kind: 'destructive' },
  ]);
  if (answer === 'Delete') useNotes.getState().deletePreset(id);
}
