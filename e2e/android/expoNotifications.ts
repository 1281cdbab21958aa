// Simulates the parts of expo-notifications and expo-task-manager that the application uses.
import type * as Notifications from 'expo-notifications';
import type { TaskManagerTaskExecutor } from 'expo-task-manager';

type Input = Notifications.NotificationRequestInput;

/** The phone's state: scheduled and visible notifications, and background tasks. */
export const tray = {
  scheduled: new Map<string, Input>(),
  /** The visible notifications. `buttons` has the labels for each category. */
  shown: new Map<string, Input>(),
  buttons: new Map<string, readonly string[]>(),
  dismissed: [] as string[],
  tasks: new Map<string, TaskManagerTaskExecutor>(),
  /** The last answer, which the package also keeps for `listen`. */
  answer: null as object | null,

  /** Runs the background tasks, as when the phone starts the application without a screen. */
  async wake(data: unknown): Promise<void> {
    for (const [taskName, run] of tray.tasks) {
      await run({ data, error: null, executionInfo: { eventId: '1', taskName } });
    }
  },

  /** Presses a button of a notification while the application is closed. Its data is then passed as JSON text. */
  press({ identifier = '', content }: Input, button: string): Promise<void> {
    const { data, ...words } = content;
    const request = { identifier, content: { ...words, dataString: JSON.stringify(data) } };
    tray.answer = { actionIdentifier: button, notification: { date: 1, request } };
    return tray.wake(tray.answer);
  },
};

export const defineTask = (name: string, run: TaskManagerTaskExecutor) =>
  void tray.tasks.set(name, run);

const known = (request: Input) => request as unknown as Notifications.NotificationRequest;

export const notifications = {
  AndroidImportance: { HIGH: 6, DEFAULT: 5 },
  AndroidNotificationVisibility: { PRIVATE: 2 },
  SchedulableTriggerInputTypes: { DATE: 'date' },
  getPermissionsAsync: async () => ({ granted: true, canAskAgain: true }),
  setNotificationChannelAsync: async () => null,
  deleteNotificationChannelAsync: async () => {},
  setNotificationCategoryAsync: async (
    identifier: string,
    actions: readonly Notifications.NotificationAction[],
  ) => {
    tray.buttons.set(
      identifier,
      actions.map(({ buttonTitle }) => buttonTitle),
    );
    return { identifier, actions: [] };
  },
  getAllScheduledNotificationsAsync: async () => [...tray.scheduled.values()].map(known),
  scheduleNotificationAsync: async (request: Input) => {
    const isLater = request.trigger !== null && 'date' in Object(request.trigger);
    (isLater ? tray.scheduled : tray.shown).set(request.identifier ?? '', request);
    return request.identifier ?? '';
  },
  cancelScheduledNotificationAsync: async (id: string) => void tray.scheduled.delete(id),
  getPresentedNotificationsAsync: async () =>
    [...tray.shown.values()].map((request) => ({ request: known(request), date: 1 })),
  dismissNotificationAsync: async (id: string) => {
    tray.shown.delete(id);
    tray.dismissed.push(id);
  },
  dismissAllNotificationsAsync: async () => {},
  setNotificationHandler: () => {},
  registerTaskAsync: async () => null,
  addNotificationResponseReceivedListener: () => ({ remove: () => {} }),
  getLastNotificationResponse: () => tray.answer,
  clearLastNotificationResponse: () => {
    tray.answer = null;
  },
};
