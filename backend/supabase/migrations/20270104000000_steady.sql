-- Reads the earlier `removedBy` once. The first version of this function read the whole earlier document for each entry,
-- so a member could add so many entries that nobody else's change was saved before the time limit.
create or replace function private.hold_removed() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  if auth.uid() is not null and exists (
    select entry.key, entry.value
    from json_each(case when json_typeof(new.doc) = 'object' then new.doc end) member,
      json_each_text(member.value) entry
    where member.key = 'removedBy' and entry.value is distinct from auth.uid()::text
    except
    select key, value
    from json_each_text(
      case when json_typeof(old.doc -> 'removedBy') = 'object' then old.doc -> 'removedBy' end
    )
  ) then
    raise exception 'removed by somebody else' using errcode = 'check_violation';
  end if;
  return new;
end $$;
