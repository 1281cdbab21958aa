/** An event before a crash, with only what a report may contain. */
export type Breadcrumb = {
  readonly category?: string;
  readonly type?: string;
  readonly level?: 'fatal' | 'error' | 'warning' | 'log' | 'info' | 'debug';
  readonly timestamp?: number;
};

type Values = Readonly<Record<string, unknown>>;

/** The parts of a report that could contain the user's text. */
export type Report = {
  readonly message?: string | { readonly formatted?: string; readonly message?: string };
  readonly exception?: { readonly values?: readonly { readonly value?: string }[] };
  readonly breadcrumbs?: readonly Breadcrumb[];
  readonly contexts?: Values;
  readonly tags?: Values;
};

type Scrubbers = {
  readonly scrubReport: <T extends Report>(report: T) => T;
  /** Returns null to drop it. */
  readonly scrubBreadcrumb: (crumb: Breadcrumb) => Breadcrumb | null;
};

export type CrashReporter = {
  /** From now on sends a report of every crash to this address. */
  start(address: string, scrubbers: Scrubbers): Promise<void>;
  stop(): Promise<void>;
  /** Throws an uncaught error, to test the reports. */
  crash(): void;
};
