namespace Yorunami.Server;

/// <summary>
/// Stores all handovers, each with its take-over code. None is ever deleted, so that a player who enters an old code is told why
/// it doesn't work.
/// </summary>
internal sealed class Handovers(Database database) : Feature
{
    // Earlier saves have one take-over code for each account, with a copy in the column lead_code. The code gets a row of the new
    // table, and the copy is deleted.
    //
    // The last UPDATE concerns account codes, with which clients log in. Earlier versions kept the digest of a new account code
    // in OfferedDigest until the code was first used. Now an account code works only if its digest is in CodeDigests.
    public override IEnumerable<Migration> Migrations =>
    [
        new("handovers-1", """
            CREATE TABLE handovers (
                code TEXT PRIMARY KEY, player INTEGER NOT NULL, password_hash TEXT NOT NULL, sealed_password TEXT NOT NULL,
                valid_until INTEGER NOT NULL, taker TEXT, is_over INTEGER NOT NULL DEFAULT 0) WITHOUT ROWID;
            INSERT INTO handovers (code, player, password_hash, sealed_password, valid_until, taker)
                SELECT old ->> 'Code', id, old ->> 'PasswordHash', old ->> 'SealedPassword', old ->> 'ValidUntil',
                    CASE WHEN old ->> 'IsTaken' THEN device END
                FROM (SELECT id, state -> '$.Account.Handover' AS old, state ->> '$.Account.DeviceToken' AS device FROM players)
                WHERE old ->> 'Code' IS NOT NULL;
            UPDATE players SET lead_code = NULL WHERE lead_code IS NOT NULL;
            UPDATE players SET state = json_insert(state, '$.Account.CodeDigests[#]', state ->> '$.Account.OfferedDigest')
                WHERE state ->> '$.Account.OfferedDigest' IS NOT NULL;
            """),
    ];

    // After the account has moved, only the new device can log in. Once it has, it doesn't need the take-over code any more.
    public override void OnLogin(Call call, bool isFirstOfDay) => database.Execute(
        "UPDATE handovers SET is_over = 1 WHERE player = $1 AND taker IS NOT NULL AND NOT is_over", call.PlayerId);

    public void Add(Handover issued) => database.Execute(
        "INSERT INTO handovers (code, player, password_hash, sealed_password, valid_until) VALUES ($1, $2, $3, $4, $5)",
        issued.Code, issued.PlayerId, issued.PasswordHash, issued.SealedPassword, issued.ValidUntil);

    public Handover? Find(string code) => database.First<Handover>("SELECT * FROM handovers WHERE code = $1", code);

    /// <summary>A player's take-over codes that no device has used yet and that are still valid, the latest last.</summary>
    public List<Handover> UsableOf(int playerId, long now) => database.Rows<Handover>(
        "SELECT * FROM handovers WHERE player = $1 AND valid_until > $2 AND taker IS NULL AND NOT is_over ORDER BY valid_until",
        playerId, now);

    /// <summary>Notes that a device has taken the account with a code. The account's other codes stop working.</summary>
    public void NoteMove(Handover used, string taker)
    {
        // The used code itself isn't over yet, because the device may have to use it again.
        database.Execute("UPDATE handovers SET is_over = code <> $2 WHERE player = $1", used.PlayerId, used.Code);
        database.Execute("UPDATE handovers SET taker = $2 WHERE code = $1", used.Code, taker);
    }
}
