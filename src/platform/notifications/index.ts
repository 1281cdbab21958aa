import {
  AndroidImportance,
  AndroidNotificationVisibility,
  addNotificationResponseReceivedListener,
  cancelScheduledNotificationAsync,
  clearLastNotificationResponse,
  deleteNotificationChannelAsync,
  dismissAllNotificationsAsync,
  dismissNotificationAsync,
  getAllScheduledNotificationsAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  getPresentedNotificationsAsync,
  type NotificationContentInput,
  type NotificationResponse,
  registerTaskAsync,
  requestPermissionsAsync,
  SchedulableTriggerInputTypes,
  scheduleNotificationAsync,
  setNotificationCategoryAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { readRequest, readResponse } from './readResponse';
import type { Buttons, Channel, Notice, Notifications } from './types';
import { CLOSED_TASK } from './workWhileClosed';

const IMPORTANCE = {
  loud: AndroidImportance.HIGH,
  normal: AndroidImportance.DEFAULT,
  quiet: AndroidImportance.DEFAULT,
} as const;

const ignore = () => {};

/** The channels and buttons that were registered since the application started. */
const knownChannels = new Set<Channel>();
const knownButtons = new Map<string, Buttons>();

async function prepare({ channel, buttons }: Notice): Promise<void> {
  if (!knownChannels.has(channel)) {
    if (channel.replaces) await deleteNotificationChannelAsync(channel.replaces).catch(ignore);
    await setNotificationChannelAsync(channel.id, {
      name: channel.name,
      description: channel.description,
      importance: IMPORTANCE[channel.manner],
      ...(channel.manner === 'quiet' && {
        sound: null,
        enableVibrate: false,
        vibrationPattern: [0],
        showBadge: false,
        lockscreenVisibility: AndroidNotificationVisibility.PRIVATE,
      }),
    });
    knownChannels.add(channel);
  }
  if (buttons && knownButtons.get(buttons.id) !== buttons) {
    const actions = buttons.buttons.map(({ id, title }) => ({
      identifier: id,
      buttonTitle: title,
      options: { opensAppToForeground: false },
    }));
    await setNotificationCategoryAsync(buttons.id, actions);
    knownButtons.set(buttons.id, buttons);
  }
}

// The package has no option for `lapses`: `plugins/withNoticeEnds.js` reads it from the data.
const expoContent = ({
  title,
  body,
  data,
  buttons,
  channel,
  lapses,
}: Notice): NotificationContentInput => ({
  title,
  body,
  data: { ...data, ...(lapses && { lapses }) },
  sound: channel.manner !== 'quiet',
  ...(buttons && { categoryIdentifier: buttons.id }),
});

export const notifications: Notifications = {
  permission: async () => {
    const { granted, canAskAgain } = await getPermissionsAsync();
    if (granted) return 'granted';
    return canAskAgain ? 'askable' : 'refused';
  },
  askPermission: async () => (await requestPermissionsAsync()).granted,

  scheduled: async () => (await getAllScheduledNotificationsAsync()).map(readRequest),
  schedule: async (notice, at) => {
    await prepare(notice);
    const { DATE: type } = SchedulableTriggerInputTypes;
    await scheduleNotificationAsync({
      identifier: notice.id,
      content: expoContent(notice),
      trigger: { type, date: at, channelId: notice.channel.id },
    });
  },
  cancel: cancelScheduledNotificationAsync,

  shown: async () =>
    (await getPresentedNotificationsAsync()).map(({ request }) => readRequest(request)),
  keepShown: async (notice, until) => {
    await prepare(notice);
    const data = until === undefined ? notice.data : { ...notice.data, until };
    await scheduleNotificationAsync({
      identifier: notice.id,
      content: { ...expoContent({ ...notice, data }), sticky: true, autoDismiss: false },
      trigger: { channelId: notice.channel.id },
    });
  },
  dismiss: dismissNotificationAsync,
  dismissAll: dismissAllNotificationsAsync,

  listen: (onAnswer, isLoud) => {
    setNotificationHandler({
      handleNotification: async ({ request }) => ({
        shouldShowBanner: isLoud(request.identifier),
        shouldPlaySound: isLoud(request.identifier),
        shouldShowList: true,
        shouldSetBadge: false,
      }),
    });
    registerTaskAsync(CLOSED_TASK).catch(ignore);

    const take = async (response: NotificationResponse, atStart = false) => {
      await onAnswer(readResponse(response, atStart));
      clearLastNotificationResponse();
    };
    const subscription = addNotificationResponseReceivedListener((response) => {
      take(response).catch(ignore);
    });
    const launchedBy = getLastNotificationResponse();
    if (launchedBy) take(launchedBy, true).catch(ignore);
    return () => subscription.remove();
  },

  // The package keeps the last response only in memory, so it can't be from an earlier start.
  openedFromNotice: () => {
    const response = getLastNotificationResponse();
    return response !== null && readResponse(response).button === null;
  },

  onlyWhileOpen: false,
};
