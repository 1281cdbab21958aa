/** Something that happened before a crash, as far as a report may know it. */
export type Breadcrumb = {
  readonly category?: string;
  readonly type?: string;
  readonly level?: 'fatal' | 'error' | 'warning' | 'log' | 'info' | 'debug';
  readonly timestamp?: number;
};

type Values = Readonly<Record<string, unknown>>;

/** What is about to leave the phone, as far as words of the user could be in it. */
export type Report = {
  readonly message?: string | { readonly formatted?: string; readonly message?: string };
  readonly exception?: { readonly values?: readonly { readonly value?: string }[] };
  readonly breadcrumbs?: readonly Breadcrumb[];
  readonly contexts?: Values;
  readonly tags?: Values;
};

type Scrubbers = {
  readonly scrubReport: <T extends Report>(report: T) => T;
  /** Gives null for one that isn't to be kept. */
  readonly scrubBreadcrumb: (crumb: Breadcrumb) => Breadcrumb | null;
};

export type CrashReporter = {
  /** Sends a report of every crash to an address from now on. */
  start(address: string, scrubbers: Scrubbers): Promise<void>;
  stop(): Promise<void>;
  /** Fails where nothing catches it, as a fault would. */
  crash(): void;
};
