import { keys } from '@/platform/keys';
import { Row } from '@/ui/sheet/Row';
import { Section } from '@/ui/sheet/Section';
import { SHORTCUTS } from './shortcuts';

/** The shortcuts of a hardware keyboard, on devices that may have one. */
export function KeyboardKeys() {
  if (!keys.available) return null;
  return (
    <>
      <Section title="Keyboard">
        {SHORTCUTS.map((shortcut) => (
          <Row key={shortcut.id} label={shortcut.title} detail={keys.keyNames(shortcut)} />
        ))}
      </Section>
      {keys.whileWriting.length > 0 && (
        <Section title="While you write">
          {keys.whileWriting.map(({ title, names }) => (
            <Row key={title} label={title} detail={names} />
          ))}
        </Section>
      )}
    </>
  );
}
