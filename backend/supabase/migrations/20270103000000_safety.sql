-- Closes ways in which one user could still harm another.

-- An attacker can sign up with another person's address and a password. So this removes the password when the owner of
-- the address confirms it. Accounts created in the platform's dashboard are confirmed in the same transaction, and keep
-- their password: a store reviews the application with such an account.
create function private.drop_unproven_password() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  if tg_op = 'INSERT' then
    perform set_config('private.new_user', new.id::text, true);
  elsif old.email_confirmed_at is null and new.email_confirmed_at is not null
    and current_setting('private.new_user', true) is distinct from new.id::text then
    new.encrypted_password := '';
  end if;
  return new;
end $$;
create trigger drop_unproven_password before insert or update of email_confirmed_at on auth.users
  for each row execute function private.drop_unproven_password();


-- `removedBy` in a page's document has the users who deleted notes from it. The other devices of such a user delete
-- these notes, too. So users may only add entries with their own id. Existing entries may stay.
create function private.hold_removed() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  if auth.uid() is not null and exists (
    select from json_each(case when json_typeof(new.doc) = 'object' then new.doc end) member,
      json_each_text(member.value) entry
    where member.key = 'removedBy' and entry.value is distinct from auth.uid()::text
      and (tg_op = 'INSERT' or (old.doc #>> array['removedBy', entry.key]) is distinct from entry.value)
  ) then
    raise exception 'removed by somebody else' using errcode = 'check_violation';
  end if;
  return new;
end $$;
create trigger hold_removed before insert or update of doc on shared_items
  for each row execute function private.hold_removed();


-- The platform only checks once an hour whether a user may still receive from a channel. So when a member is removed,
-- the item gets a new photo channel, whose id is `line`. Until the first removal, it is the item's id.
alter table shared_items add column line uuid unique;

create function private.change_line() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  update public.shared_items set line = gen_random_uuid() where id = old.item_id;
  return null;
end $$;
-- Deferred to the end of the transaction, because an item that is being deleted can't be updated.
create constraint trigger change_line after delete on shared_members
  deferrable initially deferred for each row
  when (old.status = 'joined') execute function private.change_line();

create or replace function private.photo_item() returns uuid
language sql stable security definer set search_path = '' as $$
  select item.id from public.shared_items item, (
    select case when realtime.topic() ~ '^photo:[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$'
      then substr(realtime.topic(), 7)::uuid end
  ) topic (line)
  where item.line = topic.line or (item.line is null and item.id = topic.line)
$$;


revoke execute on function
  private.drop_unproven_password, private.hold_removed, private.change_line
  from public, anon, authenticated;
