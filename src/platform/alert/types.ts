export type AlertButton = {
  readonly label: string;
  /** `cancel` is also what leaving the question means. */
  readonly kind?: 'cancel' | 'destructive';
  readonly onPress?: () => void;
};

/**
 * Asks or tells the user something, above everything else. Without buttons there is one, "OK". Three
 * are the most a phone shows.
 *
 *     showAlert('Delete this page?', 'Its notes go with it.', [
 *       { label: 'Cancel', kind: 'cancel' },
 *       { label: 'Delete', kind: 'destructive', onPress: remove },
 *     ]);
 */
export type ShowAlert = (title: string, message?: string, buttons?: readonly AlertButton[]) => void;
