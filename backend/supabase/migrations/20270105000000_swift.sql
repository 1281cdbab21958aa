-- Finds the account of an invited person in the profiles, which have an index for it. The platform's own table of users
-- was read whole for each invite. With many users, nobody could end a share with many invites before the time limit.
create index on profiles (email);

create or replace function private.member_changed() returns trigger
language plpgsql security definer set search_path = '' as $$
declare
  member public.shared_members := coalesce(new, old);
  item public.shared_items;
begin
  select * into item from public.shared_items where id = member.item_id;
  perform private.tell(person, member.item_id, coalesce(item.version, 1)) from (
    select item.owner
    union
    select member.user_id
    union
    -- A profile only has an address that is confirmed.
    select id from public.profiles where member.user_id is null and email = member.email
  ) people (person)
  where person is not null and (member.status = 'joined' or not exists (
    select from public.blocks where blocker = person and blocked = item.owner
  ));
  return null;
end $$;
