-- A data file as the first server left it.
CREATE TABLE accounts (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    nickname TEXT NOT NULL UNIQUE COLLATE NOCASE,
    password TEXT NOT NULL,
    joined INTEGER NOT NULL,
    badges TEXT NOT NULL DEFAULT '[]'
  );
CREATE TABLE sessions (
    token TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    used INTEGER NOT NULL
  );
CREATE INDEX sessions_of_account ON sessions (account);
CREATE TABLE wrongPasswords (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    times INTEGER NOT NULL,          -- in a row
    last INTEGER NOT NULL
  );
CREATE TABLE characters (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    name TEXT NOT NULL,
    revision INTEGER NOT NULL DEFAULT 1,
    record TEXT NOT NULL,            -- as the client sent it, without what stands in the columns below
    inventoryTime INTEGER,           -- of the client's clock; none before the first sync
    nonces TEXT NOT NULL DEFAULT '[]', -- of the last accepted request, after those that it has overtaken
    battlesAck INTEGER,              -- the end of the newest battle taken in
    battles INTEGER NOT NULL DEFAULT 0,
    profile TEXT,
    lat REAL,
    lon REAL
  );
CREATE TABLE corrections (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    guard TEXT NOT NULL,             -- what the client is told to take back
    outcome TEXT NOT NULL            -- the fields of the character as they are afterwards
  );
CREATE TABLE messages (
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    type TEXT NOT NULL,
    title TEXT NOT NULL,
    body TEXT NOT NULL,
    at INTEGER NOT NULL
  );
CREATE INDEX messages_of_account ON messages (account);
CREATE TABLE raids (
    id TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    site TEXT NOT NULL,              -- what stands on the map
    hp INTEGER NOT NULL,             -- the fallen stay, so that nobody can summon them again
    exp INTEGER NOT NULL             -- when the raid leaves
  );
CREATE TABLE seats (
    settlement TEXT NOT NULL,
    bracket TEXT NOT NULL,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    slot TEXT NOT NULL,
    PRIMARY KEY (settlement, bracket)
  );
CREATE TABLE versions (info TEXT NOT NULL);
INSERT INTO accounts VALUES ('c1ec656b-7c3a-4deb-a17e-333216f71ddf', 'Ariston@example.org', 'Ariston', '24f0b795d6649de99fe5c82341a61d41:bc7da259863080f6442a2850b38111539e143c3124e593a273c5490d1145820a', 1798811786539, '[]');
INSERT INTO sessions VALUES ('acc33d06498ecfbef7134098369fca8ae82df7a7ae2aa26c546b73204a420910', 'c1ec656b-7c3a-4deb-a17e-333216f71ddf', 1798811786539);
INSERT INTO wrongPasswords VALUES ('c1ec656b-7c3a-4deb-a17e-333216f71ddf', 1, 1798811786884);
INSERT INTO characters VALUES ('c1ec656b-7c3a-4deb-a17e-333216f71ddf', 'Ariston', 2, '{"name":"Ariston","classId":"mage","level":7,"exp":40,"_sync_rev":1,"inventory":[{"uid":"bow"}]}', 1234, '["n1"]', NULL, 0, '{"t":1234}', 50, 20);
INSERT INTO raids VALUES ('pub:raid:1', 'c1ec656b-7c3a-4deb-a17e-333216f71ddf', '{"type":"raid","mid":"hydra","level":40,"tier":3,"rank":"raid","maxHp":500,"pos":[50,20],"summonerName":"Ariston","public":true,"visibility":"public"}', 500, 1801490186855);
