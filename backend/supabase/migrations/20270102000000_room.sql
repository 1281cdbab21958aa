-- Limits how much one account may store. Otherwise any user could fill the server's disk, and nobody else could save
-- anything.

alter table shared_items add column bytes int not null default 0;
update shared_items set bytes = octet_length(doc::text);

create function private.hold_room() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  new.bytes := octet_length(new.doc::text);
  if tg_op = 'UPDATE' and new.bytes <= old.bytes then
    return new;
  end if;
  -- Lock the owner. Otherwise two simultaneous changes could both take the last free space.
  perform pg_advisory_xact_lock(hashtext(new.owner::text));
  if (
    select count(*) >= 1000 or coalesce(sum(bytes), 0) + new.bytes > 100000000
    from public.shared_items where owner = new.owner and id <> new.id
  ) then
    raise exception 'no room left' using errcode = 'program_limit_exceeded';
  end if;
  return new;
end $$;
create trigger hold_room before insert or update of doc on shared_items
  for each row execute function private.hold_room();

revoke execute on function private.hold_room from public, anon, authenticated;
