import { useState } from 'react';
import { Row } from '@/ui/sheet/Row';

type TaskRowProps = {
  label: string;
  /** Stands in the label's place while the task runs. */
  busyLabel?: string;
  detail: string;
  /**
   * Gets a callback: call it when the work begins, and again with a text for each step worth
   * showing.
   */
  run: (begin: (step?: string) => void) => Promise<void>;
};

/** Starts a task that takes a while. While it runs, it can't be started again. */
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
