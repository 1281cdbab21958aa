alter table auth.users add column encrypted_password text;
