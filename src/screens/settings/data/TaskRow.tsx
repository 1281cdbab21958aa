import { useState } from 'react';
import { Row } from '@/ui/sheet/Row';

type TaskRowProps = {
  label: string;
  /** Stands in the label's place while the task runs. */
  busyLabel?: string;
  detail: string;
  /** Is given what to call when the work begins, and again with every step that is worth a word. */
  run: (begin: (step?: string) => void) => Promise<void>;
};

/** Starts something that takes its time. While it works, it can't be started again. */
export function TaskRow({ label, busyLabel = label, detail, run }: TaskRowProps) {
  const [step, setStep] = useState<string | null>(null);
  const start = () => void run((next = detail) => setStep(next)).finally(() => setStep(null));
  const isBusy = step !== null;
  return (
    <Row
      label={isBusy ? busyLabel : label}
      detail={step ?? detail}
      onPress={isBusy ? undefined : start}
    />
  );
}
