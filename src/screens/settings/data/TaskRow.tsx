import { useState } from 'react';
import { Row } from '@/ui/sheet/Row';

type TaskRowProps = {
  label: string;
  /** Stands in the label's place while the task runs. */
  busyLabel?: string;
  detail: string;
  /** Is given what to call when the work begins. */
  run: (begin: () => void) => Promise<void>;
};

/** Starts something that takes its time. While it works, it can't be started again. */
export function TaskRow({ label, busyLabel = label, detail, run }: TaskRowProps) {
  const [isBusy, setBusy] = useState(false);
  const start = () => void run(() => setBusy(true)).finally(() => setBusy(false));
  return (
    <Row label={isBusy ? busyLabel : label} detail={detail} onPress={isBusy ? undefined : start} />
  );
}
