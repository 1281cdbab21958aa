-- Notes and pages that people share. All access rules are in the migrations, because any signed-in user can send
-- requests to this database without the application.

create schema private;
grant usage on schema private to authenticated;


-- Tables

-- The names and addresses of users, for the people who share with them.
create table profiles (
  id uuid primary key default auth.uid() references auth.users on delete cascade,
  email text not null,
  name text not null default '',
  updated_at timestamptz
);

create table shared_items (
  id uuid primary key default gen_random_uuid(),
  kind text not null check (kind in ('note', 'page')),
  local_id text not null check (length(local_id) <= 64),
  title text not null default '' check (length(title) <= 200),
  -- Not jsonb, which would reorder the keys: devices compare hashes that depend on their order.
  doc json not null check (octet_length(doc::text) <= 4000000),
  version int not null default 1,
  owner uuid not null default auth.uid() references auth.users on delete cascade
);
create index on shared_items (owner);

-- The people an item is shared with, by address: an invited person may have no account yet.
create table shared_members (
  item_id uuid references shared_items on delete cascade,
  email text check (email = lower(btrim(email)) and email like '%_@_%' and length(email) <= 320),
  name text not null default '',
  role text not null check (role in ('edit', 'view')),
  status text not null default 'invited' check (status in ('invited', 'joined')),
  user_id uuid references auth.users on delete cascade,
  created_at timestamptz not null default clock_timestamp(),
  primary key (item_id, email)
);
create index on shared_members (user_id);
create index on shared_members (email);

-- The users whose invites a user has blocked.
create table blocks (
  blocker uuid not null default auth.uid() references auth.users on delete cascade,
  blocked uuid not null references auth.users on delete cascade,
  primary key (blocker, blocked)
);


-- Functions for the policies
--
-- The policies below call these functions instead of querying each other's tables, which would recurse without end. The
-- functions return whole lists, so that the database runs them once for a query and not once for each row.

-- The user's address, only if it is confirmed. Otherwise anybody could claim an address and get its invites.
create function private.email() returns text
language sql stable security definer set search_path = '' as $$
  select lower(email) from auth.users where id = auth.uid() and email_confirmed_at is not null
$$;

create function private.owned_items() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select id from public.shared_items where owner = auth.uid()
$$;

create function private.joined_items() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select item_id from public.shared_members where user_id = auth.uid() and status = 'joined'
$$;

-- The owners and members of all items that the user shares or is invited to.
create function private.known_people() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select owner from public.shared_items where id in (
    select item_id from public.shared_members
    where user_id = auth.uid() or email = private.email()
  )
  union
  select user_id from public.shared_members where item_id in (
    select private.owned_items() union select private.joined_items()
  )
$$;


-- Grants and policies

alter table profiles enable row level security;
alter table shared_items enable row level security;
alter table shared_members enable row level security;
alter table blocks enable row level security;
revoke all on profiles, shared_items, shared_members, blocks from anon, authenticated;

-- Without the policy for select, any user could list all addresses.
grant select, insert, update on profiles to authenticated;
create policy "see those one shares with" on profiles for select to authenticated
  using (id = (select auth.uid()) or id in (select private.known_people()));
create policy "write one's own" on profiles for insert to authenticated
  with check (id = (select auth.uid()));
create policy "change one's own" on profiles for update to authenticated
  using (id = (select auth.uid()));

-- Documents can't be updated directly, only with save_doc.
grant select, delete, insert (kind, local_id, title, doc) on shared_items to authenticated;
create policy "see one's own and what one joined" on shared_items for select to authenticated
  using (owner = (select auth.uid()) or id in (select private.joined_items()));
create policy "share" on shared_items for insert to authenticated
  with check (owner = (select auth.uid()));
create policy "stop sharing" on shared_items for delete to authenticated
  using (owner = (select auth.uid()));

-- Inviting a person again upserts the whole row, so the key must be writable. A trigger prevents that it changes.
grant select, delete, insert (item_id, email, role), update (item_id, email, role)
  on shared_members to authenticated;
create policy "see the others, and one's invites" on shared_members for select to authenticated
  using (
    user_id = (select auth.uid()) or email = (select private.email())
    or item_id in (select private.owned_items()) or item_id in (select private.joined_items())
  );
create policy "invite" on shared_members for insert to authenticated
  with check (item_id in (select private.owned_items()));
create policy "give a role" on shared_members for update to authenticated
  using (item_id in (select private.owned_items()));
create policy "leave, or remove" on shared_members for delete to authenticated
  using (
    user_id = (select auth.uid()) or email = (select private.email())
    or item_id in (select private.owned_items())
  );

grant select, delete, insert (blocked), update (blocked) on blocks to authenticated;
create policy "one's own" on blocks to authenticated
  using (blocker = (select auth.uid())) with check (blocker = (select auth.uid()));


-- Triggers that check rows

-- Sets the address of a profile to the user's own, so that nobody can use another person's.
create function private.hold_profile() returns trigger
language plpgsql set search_path = '' as $$
begin
  if auth.uid() is not null then
    new.email := coalesce(private.email(), '');
  end if;
  new.name := left(btrim(new.name), 80);
  return new;
end $$;
create trigger hold before insert or update on profiles
  for each row execute function private.hold_profile();

create function private.hold_member() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  if tg_op = 'UPDATE' then
    if (new.item_id, new.email) is distinct from (old.item_id, old.email) then
      raise exception 'a member stays who it is' using errcode = 'check_violation';
    end if;
    return new;
  end if;
  -- Lock the item. Otherwise two simultaneous invites could both be the twentieth.
  perform from public.shared_items where id = new.item_id and owner = auth.uid() for update;
  if found and 20 <= (
    select count(*) from public.shared_members where item_id = new.item_id and email <> new.email
  ) then
    raise exception 'shared with 20 people at most' using errcode = 'check_violation';
  end if;
  return new;
end $$;
create trigger hold before insert or update on shared_members
  for each row execute function private.hold_member();


-- Functions for the application

-- Stores a document if `p_base` is still the current version, and returns the new version. Otherwise stores nothing,
-- and returns the current document to merge with.
create function save_doc(p_id uuid, p_doc json, p_title text, p_base int) returns json
language plpgsql security definer set search_path = '' as $$
declare
  item public.shared_items;
begin
  select * into item from public.shared_items where id = p_id
    and (owner = auth.uid() or id in (select private.joined_items())) for update;
  if not found then
    return null;
  end if;
  if item.owner <> auth.uid() and not exists (
    select from public.shared_members
    where item_id = p_id and user_id = auth.uid() and status = 'joined' and role = 'edit'
  ) then
    -- This code tells the device that only this document is refused, so that it continues with the next.
    raise exception 'view only' using errcode = 'check_violation';
  end if;
  if item.version <> p_base then
    return json_build_object('version', item.version, 'doc', item.doc, 'kind', item.kind,
      'local_id', item.local_id, 'owner', item.owner);
  end if;
  update public.shared_items set doc = p_doc, title = left(p_title, 200), version = version + 1
    where id = p_id returning * into item;
  return to_json(item.version);
end $$;

create function accept_invite(p_item uuid, p_name text) returns void
language plpgsql security definer set search_path = '' as $$
begin
  update public.shared_members
    set status = 'joined', user_id = auth.uid(), name = left(btrim(coalesce(p_name, '')), 80)
    where item_id = p_item and email = private.email();
  if not found then
    raise exception 'no such invite' using errcode = 'P0001';
  end if;
end $$;

create function my_invites()
returns table (item_id uuid, kind text, title text, owner uuid, role text)
language sql stable security definer set search_path = '' as $$
  select item.id, item.kind, item.title, item.owner, member.role
  from public.shared_members member join public.shared_items item on item.id = member.item_id
  where member.email = private.email() and member.status = 'invited' and item.owner <> auth.uid()
    and not exists (
      select from public.blocks where blocker = auth.uid() and blocked = item.owner
    )
  order by member.created_at
$$;

create function delete_my_shared_data() returns void
language sql security definer set search_path = '' as $$
  delete from public.shared_items where owner = auth.uid();
  delete from public.shared_members where user_id = auth.uid();
$$;

create function delete_my_account() returns void
language sql security definer set search_path = '' as $$
  delete from auth.users where id = auth.uid()
$$;


-- Notifications of changes

create function private.tell(person uuid, item uuid, version int) returns void
language sql security definer set search_path = '' as $$
  select realtime.send(
    jsonb_build_object('id', item, 'version', version), 'changed', 'user:' || person, true
  )
$$;

create function private.item_changed() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  item public.shared_items := coalesce(new, old);
begin
  perform private.tell(person, item.id, item.version) from (
    select item.owner
    union
    select user_id from public.shared_members where item_id = item.id and status = 'joined'
  ) people (person);
  return null;
end $$;
create trigger tell after insert or update or delete on shared_items
  for each row execute function private.item_changed();

-- Deletes the members of an item first, because member_changed needs the item to find its owner.
create function private.end_item() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  delete from public.shared_members where item_id = old.id;
  return old;
end $$;
create trigger end_members before delete on shared_items
  for each row execute function private.end_item();

-- Notifies a person who was invited, got another role or was removed. Not of invites from users they have blocked.
create function private.member_changed() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  member public.shared_members := coalesce(new, old);
  item public.shared_items;
begin
  select * into item from public.shared_items where id = member.item_id;
  perform private.tell(person, member.item_id, coalesce(item.version, 1)) from (
    select item.owner
    union
    select id from auth.users where id = member.user_id
      or (member.user_id is null and lower(email) = member.email and email_confirmed_at is not null)
  ) people (person)
  where person is not null and (member.status = 'joined' or not exists (
    select from public.blocks where blocker = person and blocked = item.owner
  ));
  return null;
end $$;
create trigger tell after insert or update or delete on shared_members
  for each row execute function private.member_changed();


-- Channels
--
-- On "user:ID" a user's devices are notified of changes. Only this database can send there, so nobody can forge a
-- notification. On "photo:ID" the members of an item send each other its photos.

create function private.photo_item() returns uuid
language sql stable as $$
  select case when realtime.topic() ~ '^photo:[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$'
    then substr(realtime.topic(), 7)::uuid end
$$;

create policy "hear of one's own" on realtime.messages for select to authenticated
  using (
    extension = 'broadcast' and (
      realtime.topic() = 'user:' || auth.uid()
      or private.photo_item() in (select private.owned_items() union select private.joined_items())
    )
  );
create policy "hand over photos" on realtime.messages for insert to authenticated
  with check (
    extension = 'broadcast' and
      private.photo_item() in (select private.owned_items() union select private.joined_items())
  );


-- By default, the platform lets everybody call new functions.
revoke execute on all functions in schema public from public, anon, authenticated;
revoke execute on all functions in schema private from public, anon, authenticated;
grant execute on function
  save_doc, accept_invite, my_invites, delete_my_shared_data, delete_my_account to authenticated;
grant execute on function
  private.email, private.owned_items, private.joined_items, private.known_people, private.photo_item
  to authenticated;
