/*
 * Brings a database file to the current layout each time it is opened for writing. The Database
 * constructor calls Update, which looks at what the file holds, sets aside what stands in the way,
 * creates whatever is missing, carries old rows over, and only then adds the triggers that number
 * changes. Each step asks for the table, column or row it is about, not for the schema number, so
 * it can run on a file of any age and does nothing the second time. The number serves to refuse
 * newer files.
 */
using System.Globalization;

namespace GameLib.LocalServer;

/// <summary>The tables. Data that only its owner reads lies in "note", each as one text; data that is searched or compared has columns.</summary>
internal static class Schema
{
    /// <summary>The number of this schema. Raise it with every change here, and whenever older games would misread the data: they refuse such a file.</summary>
    public const int State = 3;

    /// <summary>The name of the note with a player's wins and losses.</summary>
    public const string DuelRecord = "duel", BattleRecord = "royal";

    /// <summary>Marks the file as written with this schema.</summary>
    public static readonly string Stamp = string.Create(CultureInfo.InvariantCulture, $"PRAGMA user_version = {State}");

    /// <summary>
    /// IF NOT EXISTS leaves an existing table as it is, so a column added here also needs an ALTER
    /// TABLE in Update. An index here may only name columns that older tables already have, as this
    /// script runs before those are added. A new table with a player's sn needs its own line in the
    /// trigger "forget", or its rows outlive the player. Ties are deleted from both sides: if
    /// player 7 goes, the row with sn 5 and other 7 goes too, and tieRemoved then raises the
    /// changes of player 5.
    /// </summary>
    private const string Tables = """
        CREATE TABLE IF NOT EXISTS player (
            sn INTEGER PRIMARY KEY AUTOINCREMENT, nick TEXT NOT NULL UNIQUE COLLATE NOCASE, sex TEXT NOT NULL, grade INTEGER NOT NULL DEFAULT 1,
            look TEXT NOT NULL, comment TEXT NOT NULL DEFAULT '', tutorial INTEGER NOT NULL DEFAULT 0, vip INTEGER NOT NULL DEFAULT 0,
            push INTEGER NOT NULL DEFAULT 0, hearted INTEGER NOT NULL, seen INTEGER NOT NULL, leaves INTEGER NOT NULL DEFAULT 0, resident INTEGER NOT NULL DEFAULT 0,
            changes INTEGER NOT NULL DEFAULT 1);

        CREATE INDEX IF NOT EXISTS playerByKind ON player (resident);
        CREATE INDEX IF NOT EXISTS leaving ON player (leaves) WHERE leaves > 0;

        CREATE TABLE IF NOT EXISTS account (
            type INTEGER, id TEXT, sn INTEGER NOT NULL, PRIMARY KEY (type, id)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS accountOfPlayer ON account (sn);

        -- The host is this machine, as the player's game reaches it. Games that stay open over a restart don't tell it again.
        CREATE TABLE IF NOT EXISTS session (token TEXT PRIMARY KEY, sn INTEGER NOT NULL UNIQUE, host TEXT NOT NULL DEFAULT '') WITHOUT ROWID;

        -- What was answered, for whoever did not hear it.
        CREATE TABLE IF NOT EXISTS answer (
            sn INTEGER, payload INTEGER, path TEXT, body BLOB, answer BLOB NOT NULL, since INTEGER NOT NULL DEFAULT 0, changes INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (sn, payload, path, body)) WITHOUT ROWID;

        -- Everything that is counted, by its EPresentType.
        CREATE TABLE IF NOT EXISTS stock (sn INTEGER, code INTEGER, amount INTEGER NOT NULL, PRIMARY KEY (sn, code)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS stockByAmount ON stock (code, amount);

        -- Parts, motions and blueprints. A rental has an end, the rest has 0.
        CREATE TABLE IF NOT EXISTS belonging (sn INTEGER, id INTEGER, until INTEGER NOT NULL, PRIMARY KEY (sn, id)) WITHOUT ROWID;

        -- The best result of every stage, by the kind of play.
        CREATE TABLE IF NOT EXISTS record (
            sn INTEGER, mode INTEGER, stage INTEGER, star INTEGER NOT NULL, score INTEGER NOT NULL, PRIMARY KEY (sn, mode, stage)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS recordByScore ON record (mode, stage, score);

        -- The play that is open. A new one takes its place.
        CREATE TABLE IF NOT EXISTS play (
            sn INTEGER PRIMARY KEY, key TEXT NOT NULL, mode INTEGER NOT NULL, stage INTEGER NOT NULL, heart INTEGER NOT NULL,
            continues INTEGER NOT NULL DEFAULT 0, offered INTEGER NOT NULL DEFAULT 0, began INTEGER NOT NULL DEFAULT 0);

        -- What was paid for a match that has no result yet.
        CREATE TABLE IF NOT EXISTS stake (sn INTEGER, match INTEGER, fee INTEGER NOT NULL, film INTEGER NOT NULL, PRIMARY KEY (sn, match)) WITHOUT ROWID;

        -- Rewards that are given once.
        CREATE TABLE IF NOT EXISTS claim (sn INTEGER, kind TEXT, id INTEGER, PRIMARY KEY (sn, kind, id)) WITHOUT ROWID;

        CREATE TABLE IF NOT EXISTS mission (
            sn INTEGER, family TEXT, id INTEGER, step INTEGER, kind INTEGER NOT NULL, curr INTEGER NOT NULL, goal INTEGER NOT NULL,
            rewarded INTEGER NOT NULL DEFAULT 0, PRIMARY KEY (sn, family, id, step)) WITHOUT ROWID;

        CREATE TABLE IF NOT EXISTS mail (
            sn INTEGER, category TEXT, num INTEGER, race INTEGER NOT NULL, sender INTEGER NOT NULL, sent INTEGER NOT NULL, titleCode TEXT NOT NULL,
            titleText TEXT NOT NULL, expires INTEGER NOT NULL, attachType INTEGER NOT NULL, attachValue INTEGER NOT NULL, PRIMARY KEY (sn, category, num)) WITHOUT ROWID;

        -- How one player stands to another: 1 friend, 2 asked; and the numbers of the days of the last present and plaza heart.
        CREATE TABLE IF NOT EXISTS tie (
            sn INTEGER, other INTEGER, type INTEGER NOT NULL DEFAULT 0, present INTEGER NOT NULL DEFAULT 0, heart INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (sn, other)) WITHOUT ROWID;

        -- Points of a period: a day, a week or a season, named by its kind and the number of its first date, or of a contest, by its own number.
        CREATE TABLE IF NOT EXISTS score (
            kind TEXT, since INTEGER, sn INTEGER, points INTEGER NOT NULL, PRIMARY KEY (kind, since, sn)) WITHOUT ROWID;
        CREATE INDEX IF NOT EXISTS scoreByPoints ON score (kind, since, points);
        CREATE INDEX IF NOT EXISTS scoreOfPlayer ON score (sn, kind, since, points);

        CREATE TABLE IF NOT EXISTS note (sn INTEGER, name TEXT, value TEXT NOT NULL, PRIMARY KEY (sn, name)) WITHOUT ROWID;

        -- One row, which every action renews.
        CREATE TABLE IF NOT EXISTS changes (id INTEGER PRIMARY KEY, count INTEGER NOT NULL);

        -- Who leaves for good leaves nothing behind.
        CREATE TRIGGER IF NOT EXISTS forget AFTER DELETE ON player BEGIN
            DELETE FROM account WHERE sn = old.sn;
            DELETE FROM session WHERE sn = old.sn;
            DELETE FROM answer WHERE sn = old.sn;
            DELETE FROM stock WHERE sn = old.sn;
            DELETE FROM belonging WHERE sn = old.sn;
            DELETE FROM record WHERE sn = old.sn;
            DELETE FROM play WHERE sn = old.sn;
            DELETE FROM stake WHERE sn = old.sn;
            DELETE FROM claim WHERE sn = old.sn;
            DELETE FROM mission WHERE sn = old.sn;
            DELETE FROM mail WHERE sn = old.sn;
            DELETE FROM tie WHERE sn = old.sn;
            DELETE FROM score WHERE sn = old.sn;
            DELETE FROM note WHERE sn = old.sn;
            DELETE FROM tie WHERE other = old.sn;
        END;
        """;

    /// <summary>
    /// The tables and columns that belong to a player's record, with the condition under which a new value counts as a change. Presents and
    /// hearts between friends don't.
    /// </summary>
    private static readonly (string Table, string Differs)[] record =
    [
        ("stock", "new.amount <> old.amount"), ("belonging", "new.until <> old.until"), ("mission", "new.curr <> old.curr OR new.rewarded <> old.rewarded"),
        ("record", "new.star <> old.star OR new.score <> old.score"), ("claim", "false"), ("tie", "new.type <> old.type"),
    ];

    /// <summary>Triggers that number the changes of every player's record. Games know by the number how old an answer is.</summary>
    private static string Numbering => string.Concat(record.Select(static one => $"""
        CREATE TRIGGER IF NOT EXISTS {one.Table}Added AFTER INSERT ON {one.Table} BEGIN UPDATE player SET changes = changes + 1 WHERE sn = new.sn; END;
        CREATE TRIGGER IF NOT EXISTS {one.Table}Changed AFTER UPDATE ON {one.Table} WHEN {one.Differs} BEGIN UPDATE player SET changes = changes + 1 WHERE sn = new.sn; END;
        CREATE TRIGGER IF NOT EXISTS {one.Table}Removed AFTER DELETE ON {one.Table} BEGIN UPDATE player SET changes = changes + 1 WHERE sn = old.sn; END;
        """)) + $"""
        CREATE TRIGGER IF NOT EXISTS playerChanged AFTER UPDATE OF nick, grade, look, tutorial, vip ON player BEGIN UPDATE player SET changes = changes + 1 WHERE sn = new.sn; END;
        -- What is noted is always put in anew. Of all notes, games keep only the wins and losses.
        CREATE TRIGGER IF NOT EXISTS matchNoted AFTER INSERT ON note WHEN new.name IN ('{DuelRecord}', '{BattleRecord}') BEGIN UPDATE player SET changes = changes + 1 WHERE sn = new.sn; END;
        """;

    /// <summary>
    /// Everything happens in one transaction, so an exception in any step leaves the file as it
    /// was, and the constructor closes it and throws. Transact compares the schema number before
    /// this work begins, which keeps a newer file untouched. It starts with BEGIN IMMEDIATE, so a
    /// second game opening the same file waits its turn and then finds the steps done. Nothing in
    /// here may call Transact again, as SQLite has no BEGIN within a transaction.
    /// </summary>
    public static void Update(Database database) => database.Transact(() =>
    {
        // Both are read before the tables are created, since afterwards every file has a "player".
        // The number alone can't tell a new file from one of the oldest, as both say 0. With State
        // at 3, a new file (0, true) is stamped at the end, and so is one with 2; an old one (0,
        // false) keeps its 0, and one with 3 needs nothing.
        var (state, isNew) = (database.State, !database.Has($"SELECT 1 FROM sqlite_master WHERE name = 'player'"));
        // Older files have one stake per player, whatever the match.
        if (database.Has($"SELECT 1 FROM pragma_table_info('stake') WHERE name = 'sn'") && !database.Has($"SELECT 1 FROM pragma_table_info('stake') WHERE name = 'match'"))
            database.Run($"ALTER TABLE stake RENAME TO formerStake");
        // Older files keep the stakes of players who have left.
        if (database.Has($"SELECT 1 FROM sqlite_master WHERE name = 'forget' AND instr(sql, 'FROM stake') = 0")) database.Run("DROP TRIGGER forget");
        // Must come after the two steps above: only once the old "stake" has another name and an
        // outdated "forget" is dropped does IF NOT EXISTS make the present ones.
        database.Run(Tables);
        // The old rows go under match 0, so a stake of player 7 with fee 100 and film 2 becomes
        // (7, 0, 100, 2). The INSERT names no columns and relies on their order in the table. The
        // former table is dropped in the same transaction, so no later start finds it.
        if (database.Has($"SELECT 1 FROM sqlite_master WHERE name = 'formerStake'"))
            database.Run("INSERT INTO stake SELECT sn, 0, fee, film FROM formerStake; DROP TABLE formerStake");
        // Older files lack the host of a session.
        if (!database.Has($"SELECT 1 FROM pragma_table_info('session') WHERE name = 'host'")) database.Run("ALTER TABLE session ADD COLUMN host TEXT NOT NULL DEFAULT ''");
        // Older files lack the column for a play's beginning.
        if (!database.Has($"SELECT 1 FROM pragma_table_info('play') WHERE name = 'began'")) database.Run("ALTER TABLE play ADD COLUMN began INTEGER NOT NULL DEFAULT 0");
        // Older files don't number the changes of a player's record.
        if (!database.Has($"SELECT 1 FROM pragma_table_info('player') WHERE name = 'changes'"))
        {
            // The one missing column of "player" stands for all three. Players begin at 1 and
            // answers stored earlier get 0, so such an answer counts as older than any change.
            database.Run("""
                ALTER TABLE player ADD COLUMN changes INTEGER NOT NULL DEFAULT 1;
                ALTER TABLE answer ADD COLUMN since INTEGER NOT NULL DEFAULT 0;
                ALTER TABLE answer ADD COLUMN changes INTEGER NOT NULL DEFAULT 0;
                """);
        }
        // Comes after the column "changes" is sure to exist, which these triggers write. An amount
        // set from 5 to 5 counts as no change, from 5 to 6 as one. A trigger that exists is kept,
        // so a new condition reaches older files only if the old trigger is dropped first, as with
        // "forget". The wins and losses count only when inserted; an UPDATE of that note would go
        // unnumbered.
        database.Run(Numbering);
        // Older files hold points for invented players, which are computed today.
        if (database.Has($"SELECT 1 FROM note WHERE sn = 0 AND name LIKE 'residents %'"))
        {
            // Points of contests stay. The note is what the condition looks for, so deleting it
            // keeps this from running again.
            database.Run("""
                DELETE FROM score WHERE kind <> 'contest' AND sn IN (SELECT sn FROM player WHERE resident = 1);
                DELETE FROM note WHERE sn = 0 AND name LIKE 'residents %';
                """);
        }
        // Files from before there were schema numbers get theirs when their periods are renamed.
        if (isNew || state > 0 && state < State) database.Run(Stamp);
        // Transact wants a result, which nobody uses here. It then counts the change in the table
        // "changes", which exists by now even in a new file.
        return true;
    });
}
