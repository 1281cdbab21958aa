-- The parts of the platform's own database that the migrations and the stand-in use.

create role anon nologin;
create role authenticated nologin;
create schema auth;
create schema realtime;
grant usage on schema public, auth, realtime to anon, authenticated;

create table auth.users (
  id uuid primary key default gen_random_uuid(),
  email text unique not null,
  email_confirmed_at timestamptz,
  created_at timestamptz not null default now()
);

create function auth.uid() returns uuid language sql stable as $$
  select nullif(current_setting('request.jwt.claim.sub', true), '')::uuid
$$;

create table realtime.messages (
  topic text not null,
  extension text not null
);
alter table realtime.messages enable row level security;
grant select, insert on realtime.messages to authenticated;

create function realtime.topic() returns text language sql stable as $$
  select nullif(current_setting('realtime.topic', true), '')
$$;

create function realtime.send(payload jsonb, event text, topic text, private boolean) returns void
language sql as $$
  select pg_notify('realtime', json_build_object(
    'topic', topic, 'event', event, 'payload', payload
  )::text)
$$;

-- The stand-in's own tables.
create table stand_in.secret (value text not null);
create table stand_in.sessions (
  token text primary key,
  user_id uuid not null references auth.users on delete cascade
);
