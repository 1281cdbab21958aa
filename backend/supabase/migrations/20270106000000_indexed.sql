-- Lets the database find a user's rows by the indexes. With "in (select …)" beside another condition, it read every row of
-- all users for each sync. An array is known before the rows are read.
alter policy "see those one shares with" on profiles
  using (id = (select auth.uid()) or id = any (array(select private.known_people())));
alter policy "see one's own and what one joined" on shared_items
  using (owner = (select auth.uid()) or id = any (array(select private.joined_items())));
alter policy "see the others, and one's invites" on shared_members
  using (
    user_id = (select auth.uid()) or email = (select private.email())
    or item_id = any (array(select private.owned_items() union select private.joined_items()))
  );
