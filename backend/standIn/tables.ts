// Tables and functions over HTTP: the part of PostgREST's API that the application uses.
import type { Database } from './database.ts';
import { Refusal } from './Refusal.ts';
import { type Question, quotedName, statementFor } from './statementFor.ts';

type Answer = { readonly status: number; readonly body: string };

export function answerTables(
  database: Database,
  userId: string | null,
  question: Question,
): Promise<Answer> {
  const name = /^rpc\/(.+)$/.exec(question.path)?.[1];
  return name
    ? callFunction(database, userId, name, question.body)
    : askTable(database, userId, question);
}

async function askTable(database: Database, userId: string | null, question: Question) {
  const { text, values, isShown } = statementFor(question);
  const status = question.method === 'POST' ? 201 : 200;
  return database.as(userId, async (transaction) => {
    if (!isShown) {
      await transaction.query(text, [...values]);
      return { status, body: '' };
    }
    // As text, because parsing the JSON here could change the order of its keys.
    const { rows } = await transaction.query<{ answer: string; count: number }>(
      `with r as (${text})
        select coalesce(json_agg(r), '[]')::text as answer, count(*)::int as count from r`,
      [...values],
    );
    const { answer = '[]', count = 0 } = rows[0] ?? {};
    if (!question.headers.accept.includes('pgrst.object')) return { status, body: answer };
    if (count !== 1) throw new Refusal(406, 'PGRST116', `The result contains ${count} rows`);
    return { status, body: answer.slice(1, -1) };
  });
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
    // `->` keeps the text of a JSON argument as it is.
    const value = type === 'json' ? `$1::json->'${argument}'` : `$1::json->>'${argument}'`;
    return `${argument} => (${value})::${type}`;
  });
  const asked = `public.${quotedName(name)}(${given})`;
  const text = known.set
    ? `select coalesce(json_agg(r), '[]')::text as answer from ${asked} r`
    : `select to_json(${asked})::text as answer`;
  return database.as(userId, async (transaction) => {
    const values = given.length > 0 ? [body] : [];
    const answer = await transaction.query<{ answer: string | null }>(text, values);
    return { status: 200, body: answer.rows[0]?.answer ?? 'null' };
  });
}
