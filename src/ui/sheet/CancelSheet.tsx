import { Stack } from 'expo-router';
import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import { UIFontContext } from '@/theme/useUIFont';
import { GroupedScreen, type GroupedScreenProps } from './GroupedScreen';
import { CloseButton, HeaderAction } from './headerButtons';

type CancelSheetProps = {
  title: string;
  /** The main button, at the end of the header. */
  action?: { readonly label: string; readonly disabled: boolean; readonly onPress: () => void };
  /** Called before "Cancel" closes the sheet. */
  onCancel?: () => void;
  scroll?: GroupedScreenProps['scroll'];
  /** May be missing, such as when the sheet's page was deleted. */
  children?: ReactNode;
};

/** A sheet that changes nothing until the user chooses something in it. */
export function CancelSheet({ scroll, children, ...header }: CancelSheetProps) {
  return (
    <UIFontContext value="system">
      <Stack.Screen options={useHeader(header)} />
      <GroupedScreen scroll={scroll}>{children}</GroupedScreen>
    </UIFontContext>
  );
}

/**
 * Keeps the same options object while nothing visible changes. New options re-render every navigator, and a sheet
 * with a text field would do that at each typed letter.
 */
function useHeader({ title, action, onCancel }: CancelSheetProps) {
  const latest = useRef({ action, onCancel });
  useEffect(() => {
    latest.current = { action, onCancel };
  });
  const { label, disabled } = action ?? {};
  return useMemo(() => {
    const cancel = () => latest.current.onCancel?.();
    const act = () => latest.current.action?.onPress();
    return {
      title,
      headerLeft: () => <CloseButton label="Cancel" onClose={cancel} />,
      headerRight: label
        ? () => <HeaderAction label={label} disabled={disabled} onPress={act} />
        : undefined,
    };
  }, [title, label, disabled]);
}
