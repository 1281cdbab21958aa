-- Gives members the name in their profile whenever they change it. Before, the others saw the name with which somebody had
-- joined, and forever an address if they had none then.
create function private.name_member() returns trigger
language plpgsql security definer set search_path = '' as $$
begin
  update public.shared_members set name = new.name
    where user_id = new.id and name is distinct from new.name;
  return null;
end $$;
create trigger name_member after update of name on profiles
  for each row execute function private.name_member();

update shared_members member set name = profile.name
  from profiles profile where profile.id = member.user_id and member.name <> profile.name;

revoke execute on function private.name_member from public, anon, authenticated;
