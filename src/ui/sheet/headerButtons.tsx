import { type NativeStackNavigationOptions, useRouter } from 'expo-router';
import { Platform, Pressable, StyleSheet, Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { UIFontContext } from '@/theme/useUIFont';
import type { Ionicon } from '../Icon';
import { IconButton } from '../IconButton';
import { useFewWords } from '../window/useNarrow';
import { SheetButton, type SheetButtonProps } from './SheetButton';

type CloseButtonProps = {
  /** Such as "Cancel". */
  label?: string;
  onClose?: () => void;
};

export function CloseButton({ label = 'Close', onClose }: CloseButtonProps) {
  const router = useRouter();
  const close = () => {
    onClose?.();
    router.back();
  };
  return <HeaderIcon icon="close" label={label} onPress={close} />;
}

export function DoneButton() {
  const router = useRouter();
  return <HeaderIcon icon="checkmark" label="Done" onPress={() => router.dismiss()} />;
}

export function BackButton() {
  const router = useRouter();
  return <HeaderIcon icon="arrow-back" label="Back" onPress={() => router.back()} />;
}

type HeaderIconProps = {
  icon: Ionicon;
  label: string;
  disabled?: boolean;
  onPress: () => void;
};

function HeaderIcon(button: HeaderIconProps) {
  const { colors } = useTheme();
  return (
    <IconButton
      size={26}
      color={colors.text}
      reach={8}
      radius={22}
      style={[layout.icon, button.disabled && layout.disabled]}
      {...button}
    />
  );
}

export function DoneTextButton() {
  const router = useRouter();
  const styles = themed(useTheme());
  return (
    <Pressable
      role="button"
      aria-label="Done"
      onPress={() => router.dismiss()}
      hitSlop={8}
      style={({ pressed }) => [layout.text, pressed && layout.dimmed]}
    >
      <Text style={styles.done}>Done</Text>
    </Pressable>
  );
}

type HeaderActionProps = Pick<SheetButtonProps, 'label' | 'disabled' | 'onPress'>;

/** The sheet's main button, in its header. In large type it is an icon, to leave room for the title. */
export function HeaderAction(button: HeaderActionProps) {
  if (useFewWords()) return <HeaderIcon icon="checkmark" {...button} />;
  return (
    <UIFontContext value="system">
      <View style={layout.action}>
        <SheetButton filled {...button} />
      </View>
    </UIFontContext>
  );
}

/** The header of a screen that only "Done" closes. */
export function doneHeaderOptions(): NativeStackNavigationOptions {
  return {
    headerBackVisible: false,
    headerLeft: () => null,
    headerRight: () => <DoneTextButton />,
  };
}

/** Unlike a phone's, the browser's header has no margin around its buttons. */
const fromEdge = Platform.OS === 'web' ? 7 : 0;

const layout = StyleSheet.create({
  icon: { padding: 6, borderRadius: 19, marginHorizontal: fromEdge },
  text: {
    marginHorizontal: fromEdge,
    paddingHorizontal: 6,
    minHeight: 44,
    borderRadius: 12,
    justifyContent: 'center',
  },
  action: { marginHorizontal: fromEdge },
  dimmed: { opacity: 0.5 },
  disabled: { opacity: 0.4 },
});

const themed = makeStyles(({ colors }) => ({
  done: { fontSize: 17, fontWeight: '600', color: colors.accentText },
}));
