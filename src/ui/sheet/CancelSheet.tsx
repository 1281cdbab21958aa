import { Stack } from 'expo-router';
import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import { UIFontContext } from '@/theme/useUIFont';
import { GroupedScreen, type GroupedScreenProps } from './GroupedScreen';
import { CloseButton, HeaderAction } from './headerButtons';

type CancelSheetProps = {
  title: string;
  /** What the sheet is for, at the end of its header. */
  action?: { readonly label: string; readonly disabled: boolean; readonly onPress: () => void };
  /** Before the sheet is left through "Cancel". */
  onCancel?: () => void;
  scroll?: GroupedScreenProps['scroll'];
  /** Without any, such as for a page that is gone, the sheet can still be left. */
  children?: ReactNode;
};

/** A sheet that changes nothing until something in it is chosen. */
export function CancelSheet({ scroll, children, ...header }: CancelSheetProps) {
  return (
    <UIFontContext value="system">
      <Stack.Screen options={useHeader(header)} />
      <GroupedScreen scroll={scroll}>{children}</GroupedScreen>
    </UIFontContext>
  );
}

/** The same for as long as it looks the same: a new one draws every navigator again, at each typed letter. */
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
