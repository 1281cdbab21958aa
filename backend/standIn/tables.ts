// Tables and functions over HTTP: the part of PostgREST's language that the application speaks.
import type { Database } from './database.ts';
import { Refusal } from './Refusal.ts';

export type Question = {
  readonly method: string;
  readonly path: string;
  readonly search: URLSearchParams;
  readonly headers: { readonly prefer?: string; readonly accept?: string };
  readonly body: string;
};

type Answer = { readonly status: number; readonly body: string };

/** Words of a question that are no filters. */
const NO_FILTERS = ['select', 'order', 'limit', 'on_conflict', 'columns'];

/** A name that came from outside, so that it can stand in a statement. */
function nameOf(name: string): string {
  if (!/^[a-z_]+$/.test(name)) throw new Refusal(400, '42703', `There is no ${name}`);
  return `"${name}"`;
}

/** The values of "in": ("a b",c) */
const listOf = (text: string): readonly string[] =>
  [...text.slice(1, -1).matchAll(/"((?:[^"\\]|\\.)*)"|([^,]+)/g)].map(
    ([, quoted, plain]) => quoted?.replace(/\\(.)/g, '$1') ?? plain ?? '',
  );

export function answerTables(database: Database, userId: string | null, question: Question) {
  const call = /^rpc\/(.+)$/.exec(question.path)?.[1];
  return call
    ? callFunction(database, userId, call, question.body || '{}')
    : askTable(database, userId, question);
}

async function callFunction(
  database: Database,
  userId: string | null,
  name: string,
  body: string,
): Promise<Answer> {
  const { rows } = await database.query<{ names: string[] | null; types: string[]; set: boolean }>(
    `select proargnames as names, proretset as set,
      array(select format_type(type, null) from unnest(proargtypes) type) as types
    from pg_proc where proname = $1 and pronamespace = 'public'::regnamespace`,
    [name],
  );
  const [known] = rows;
  if (!known) throw new Refusal(404, 'PGRST202', `Could not find the function public.${name}`);
  const given = known.types.map((type, index) => {
    const argument = known.names?.[index] ?? '';
    // A document keeps its text as it came.
    const value = type === 'json' ? `$1::json->'${argument}'` : `$1::json->>'${argument}'`;
    return `${argument} => (${value})::${type}`;
  });
  const asked = `public.${nameOf(name)}(${given.join(', ')})`;
  const statement = known.set
    ? `select coalesce(json_agg(r), '[]')::text as answer from ${asked} r`
    : `select to_json(${asked})::text as answer`;
  return database.as(userId, async (transaction) => {
    const answer = await transaction.query<{ answer: string | null }>(
      statement,
      given.length > 0 ? [body] : [],
    );
    return { status: 200, body: answer.rows[0]?.answer ?? 'null' };
  });
}

async function askTable(
  database: Database,
  userId: string | null,
  { method, path, search, headers, body }: Question,
): Promise<Answer> {
  const values: string[] = [];
  const value = (text: string) => `$${values.push(text)}`;

  const filters = [...search]
    .filter(([name]) => !NO_FILTERS.includes(name))
    .map(([name, filter]) => {
      const [, how, wanted = ''] = /^(eq|in)\.(.*)$/s.exec(filter) ?? [];
      if (!how) throw new Refusal(400, 'PGRST100', `Unknown filter ${filter}`);
      const list = how === 'eq' ? [wanted] : listOf(wanted);
      return `t.${nameOf(name)}::text in (select json_array_elements_text(${value(JSON.stringify(list))}::json))`;
    });
  const where = filters.length > 0 ? `where ${filters.join(' and ')}` : '';
  const table = `public.${nameOf(path)}`;
  const columns = (search.get('select') ?? '*')
    .split(',')
    .map((name) => `t.${name === '*' ? name : nameOf(name)}`)
    .join(', ');

  const { prefer = '', accept = '' } = headers;
  const isShown = method === 'GET' || prefer.includes('return=representation');
  const returning = isShown ? `returning ${columns}` : '';

  function insertion(): string {
    const rows = [JSON.parse(body)].flat();
    const names = Object.keys(rows[0] ?? {}).map(nameOf);
    const given = `json_populate_recordset(null::${table}, ${value(JSON.stringify(rows))}::json)`;
    const columns = search.get('on_conflict')?.split(',').map(nameOf).join(', ');
    const key = columns ? `(${columns})` : `on constraint ${nameOf(`${path}_pkey`)}`;
    const changes = names.map((name) => `${name} = excluded.${name}`).join(', ');
    const conflict = prefer.includes('resolution=merge')
      ? `on conflict ${key} do update set ${changes}`
      : prefer.includes('resolution=ignore')
        ? 'on conflict do nothing'
        : '';
    return `insert into ${table} as t (${names}) select ${names} from ${given} ${conflict} ${returning}`;
  }

  function change(): string {
    const names = Object.keys(JSON.parse(body)).map(nameOf);
    const given = `json_populate_record(null::${table}, ${value(body)}::json)`;
    const changes = names.map((name) => `${name} = given.${name}`).join(', ');
    return `update ${table} t set ${changes} from ${given} given ${where} ${returning}`;
  }

  const order = (search.get('order') ?? '')
    .split(',')
    .filter(Boolean)
    .map((part) => `t.${nameOf(part.replace(/\..*/, ''))} ${part.includes('.desc') ? 'desc' : ''}`);
  const sorted = order.length > 0 ? `order by ${order.join(', ')}` : '';
  const statements: Readonly<Record<string, () => string>> = {
    GET: () => `select ${columns} from ${table} t ${where} ${sorted}`,
    POST: insertion,
    PATCH: change,
    DELETE: () => `delete from ${table} t ${where} ${returning}`,
  };
  const statement = statements[method]?.();
  if (!statement) throw new Refusal(405, 'PGRST117', method);
  if (!where && (method === 'PATCH' || method === 'DELETE')) {
    throw new Refusal(400, '21000', `${method} requires a WHERE clause`);
  }

  return database.as(userId, async (transaction) => {
    if (!isShown) {
      await transaction.query(statement, values);
      return { status: method === 'POST' ? 201 : 204, body: '' };
    }
    const { rows } = await transaction.query<{ answer: string; count: number }>(
      `with r as (${statement})
        select coalesce(json_agg(r), '[]')::text as answer, count(*)::int as count from r`,
      values,
    );
    const { answer = '[]', count = 0 } = rows[0] ?? {};
    const status = method === 'POST' ? 201 : 200;
    if (!accept.includes('pgrst.object')) return { status, body: answer };
    if (count !== 1) throw new Refusal(406, 'PGRST116', `The result contains ${count} rows`);
    return { status, body: answer.slice(1, -1) };
  });
}
