import { useImport } from '@/import/entry/useImport';
import { type ImportProposal, previewOf, SEGMENT_LABELS } from '@/import/proposals/proposal';
import { Section } from '@/ui/sheet/Section';
import { NoteRow } from './NoteRow';

type Props = {
  readonly proposal: ImportProposal;
  /** Whether the file has pictures, which aren't imported. */
  readonly hasPictures: boolean;
};

/** The notes of the page under review, and the lines that fit into none. */
export function NoteRows({ proposal, hasPictures }: Props) {
  const { sections, leftover } = proposal;
  const kept = hasPictures ? 'Its pictures stay in the file.' : 'Nothing is dropped.';
  return (
    <Section
      footer={`Anything Vellumary couldn’t place goes into a “From the file” section at the end, word for word. ${kept}`}
    >
      {sections.map(({ id, title, label, count, preview, include }) => (
        <NoteRow
          key={id}
          title={title}
          tag={count ? `${label} · ${count}` : label}
          preview={preview}
          include={include}
          onInclude={(next) => includeNote(id, next)}
        />
      ))}
      {leftover.length > 0 && (
        <NoteRow
          title="From the file"
          tag={`${SEGMENT_LABELS.text} · ${leftover.length}`}
          preview={previewOf(leftover)}
        />
      )}
    </Section>
  );
}

const includeNote = (id: string, include: boolean) =>
  useImport.setState(({ proposal }) => {
    if (!proposal) return {};
    const sections = proposal.sections.map((section) =>
      section.id === id ? { ...section, include } : section,
    );
    return { proposal: { ...proposal, sections } };
  });
