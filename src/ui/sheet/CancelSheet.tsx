import { Stack } from 'expo-router';
import type { ReactNode } from 'react';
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
export function CancelSheet({ title, action, onCancel, scroll, children }: CancelSheetProps) {
  return (
    <UIFontContext value="system">
      <Stack.Screen
        options={{
          title,
          headerLeft: () => <CloseButton label="Cancel" onClose={onCancel} />,
          headerRight: action && (() => <HeaderAction {...action} />),
        }}
      />
      <GroupedScreen scroll={scroll}>{children}</GroupedScreen>
    </UIFontContext>
  );
}
