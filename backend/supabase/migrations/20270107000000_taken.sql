-- Once somebody has accepted an invite, it belongs to their account and no longer to its address. Otherwise the next owner
-- of an address could read what its previous owner has joined, and take their place.
create or replace function private.known_people() returns setof uuid
language sql stable security definer set search_path = '' as $$
  select owner from public.shared_items where id in (
    select item_id from public.shared_members
    where user_id = auth.uid() or (email = private.email() and user_id is null)
  )
  union
  select user_id from public.shared_members where item_id in (
    select private.owned_items() union select private.joined_items()
  )
$$;

create or replace function accept_invite(p_item uuid, p_name text) returns void
language plpgsql security definer set search_path = '' as $$
begin
  update public.shared_members
    set status = 'joined', user_id = auth.uid(), name = left(btrim(coalesce(p_name, '')), 80)
    where item_id = p_item and email = private.email() and coalesce(user_id, auth.uid()) = auth.uid();
  if not found then
    raise exception 'no such invite' using errcode = 'P0001';
  end if;
end $$;

alter policy "see the others, and one's invites" on shared_members
  using (
    user_id = (select auth.uid()) or (email = (select private.email()) and user_id is null)
    or item_id = any (array(select private.owned_items() union select private.joined_items()))
  );
alter policy "leave, or remove" on shared_members
  using (
    user_id = (select auth.uid()) or (email = (select private.email()) and user_id is null)
    or item_id in (select private.owned_items())
  );
