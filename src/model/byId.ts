/** Records under their ids, as the notes hold them. */
export const byId = <R extends { readonly id: string }>(
  records: readonly R[],
): Readonly<Record<string, R>> => Object.fromEntries(records.map((record) => [record.id, record]));
