import { Refusal } from './Refusal.ts';

/** An HTTP request to a table or a function. */
export type Question = {
  readonly method: string;
  readonly path: string;
  readonly search: URLSearchParams;
  readonly headers: { readonly prefer: string; readonly accept: string };
  readonly body: string;
};

export type Statement = {
  readonly text: string;
  readonly values: readonly string[];
  /** Whether the response must contain the rows. */
  readonly isShown: boolean;
};

/** Query parameters that aren't filters. */
const NO_FILTERS = ['select', 'order', 'on_conflict', 'columns'];

/** Checks and quotes a name from a request, so that it is safe in a statement. */
export function quotedName(name: string): string {
  if (!/^[a-z_]+$/.test(name)) throw new Refusal(400, '42703', `There is no ${name}`);
  return `"${name}"`;
}

/** The values of an "in" filter: ("a b",c) */
const parseList = (text: string): readonly string[] =>
  [...text.slice(1, -1).matchAll(/"((?:[^"\\]|\\.)*)"|([^,]+)/g)].map(
    ([, quoted, plain]) => quoted?.replace(/\\(.)/g, '$1') ?? plain ?? '',
  );

/**
 * The SQL statement for a request to a table.
 *
 *     GET shared_items?select=id&kind=eq.note  // select t."id" from public."shared_items" t where …
 */
export function statementFor({ method, path, search, headers, body }: Question): Statement {
  const { prefer } = headers;
  const isShown = method === 'GET' || prefer.includes('return=representation');
  const values: string[] = [];
  const value = (text: string) => `$${values.push(text)}`;

  const table = `public.${quotedName(path)}`;
  const columns = (search.get('select') ?? '*')
    .split(',')
    .map((name) => `t.${name === '*' ? name : quotedName(name)}`);
  const returning = isShown ? `returning ${columns}` : '';

  function where(): string {
    const filters = [...search].filter(([name]) => !NO_FILTERS.includes(name));
    const conditions = filters.map(([name, filter]) => {
      const [, how, wanted = ''] = /^(eq|in)\.(.*)$/s.exec(filter) ?? [];
      if (!how) throw new Refusal(400, 'PGRST100', `Unknown filter ${filter}`);
      const list = value(JSON.stringify(how === 'eq' ? [wanted] : parseList(wanted)));
      return `t.${quotedName(name)}::text in (select json_array_elements_text(${list}::json))`;
    });
    if (conditions.length > 0) return `where ${conditions.join(' and ')}`;
    if (method !== 'GET') throw new Refusal(400, '21000', `${method} requires a WHERE clause`);
    return '';
  }

  function order(): string {
    const asked = search.get('order')?.split(',') ?? [];
    const terms = asked.map((term) => {
      const [name = '', direction] = term.split('.');
      return `t.${quotedName(name)} ${direction === 'desc' ? 'desc' : 'asc'}`;
    });
    return terms.length > 0 ? `order by ${terms}` : '';
  }

  function insertion(): string {
    const rows = [JSON.parse(body)].flat();
    const names = Object.keys(rows[0] ?? {}).map(quotedName);
    const given = `json_populate_recordset(null::${table}, ${value(JSON.stringify(rows))}::json)`;
    return `insert into ${table} as t (${names}) select ${names} from ${given} ${conflict(names)} ${returning}`;
  }

  function conflict(names: readonly string[]): string {
    if (prefer.includes('resolution=ignore')) return 'on conflict do nothing';
    if (!prefer.includes('resolution=merge')) return '';
    const key = search.get('on_conflict')?.split(',').map(quotedName);
    const which = key ? `(${key})` : `on constraint ${quotedName(`${path}_pkey`)}`;
    return `on conflict ${which} do update set ${names.map((name) => `${name} = excluded.${name}`)}`;
  }

  function change(): string {
    const changes = Object.keys(JSON.parse(body)).map(
      (name) => `${quotedName(name)} = given.${name}`,
    );
    const given = `json_populate_record(null::${table}, ${value(body)}::json)`;
    return `update ${table} t set ${changes} from ${given} given ${where()} ${returning}`;
  }

  const texts: Readonly<Record<string, () => string>> = {
    GET: () => `select ${columns} from ${table} t ${where()} ${order()}`,
    POST: insertion,
    PATCH: change,
    DELETE: () => `delete from ${table} t ${where()} ${returning}`,
  };
  const text = texts[method]?.();
  if (!text) throw new Refusal(405, 'PGRST117', method);
  return { text, values, isShown };
}
