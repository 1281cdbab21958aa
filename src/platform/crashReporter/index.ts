import { APP_VERSION, BUILD_NUMBER } from '@/platform/build';
import { after } from '@/platform/clock';
import { device } from '@/platform/device';
import type { CrashReporter } from './types';

/** Loads the package only for users who turned on crash reports. */
const sentry = () => import('@sentry/react-native');

export const crashReporter: CrashReporter = {
  start: async (address, { scrubReport, scrubBreadcrumb }) => {
    const { init } = await sentry();
    init({
      dsn: address,
      environment: 'production',
      release: `vellumary@${APP_VERSION}`,
      dist: BUILD_NUMBER ?? undefined,
      // Reports from the native part wouldn't pass through the scrubbers.
      enableNative: false,
      enableNativeNagger: false,
      patchGlobalPromise: false,
      sendDefaultPii: false,
      sendClientReports: false,
      tracesSampleRate: 0,
      enableAutoSessionTracking: false,
      enableAutoPerformanceTracing: false,
      enableUserInteractionTracing: false,
      enableStallTracking: false,
      enableCaptureFailedRequests: false,
      attachScreenshot: false,
      attachViewHierarchy: false,
      maxBreadcrumbs: 30,
      initialScope: {
        contexts: { device: { model: device.name }, os: { name: device.system } },
      },
      beforeSend: scrubReport,
      beforeBreadcrumb: scrubBreadcrumb,
    });
  },
  stop: async () => (await sentry()).close(),
  crash: () => {
    after(0, () => {
      throw new Error('This crash was asked for.');
    });
  },
};
