import { useState } from 'react';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { exportBook } from './exportBook';

const INVITATION = 'A month or a year, and your pages if you like';

/** Makes a book of the notes of many days. A year with its photos takes a while, and shows how far it is. */
export function BookSection() {
  const [step, setStep] = useState<string | null>(null);
  const start = () =>
    void exportBook(
      () => setStep('Collecting your notes'),
      (done, all) => setStep(`Photo ${done} of ${all}`),
    ).finally(() => setStep(null));
  return (
    <Section footer="A month or a year of notes, day by day, ready to print or keep. Made on this phone.">
      {step === null ? (
        <Row label="Export as PDF Book" detail={INVITATION} onPress={start} />
      ) : (
        <Row label="Making the Book…" detail={step} />
      )}
    </Section>
  );
}
