namespace Yorunami.Server;

/// <summary>
/// One thing that the server can do. Every subclass is found and made once; its constructor names the services it needs.
/// Features are called in the order of their names, and must not rely on it.
/// </summary>
internal abstract class Feature
{
    /// <summary>Its tables in the store, in the order in which they came to be.</summary>
    public virtual IEnumerable<Migration> Migrations => [];

    /// <summary>Those of its rows that belong to a period. They are forgotten by themselves, long after its end.</summary>
    public virtual IEnumerable<PeriodRows> RowsByPeriod => [];

    public virtual void AddRoutes(Routes routes) { }

    /// <summary>Its keys of a reply's update block.</summary>
    public virtual void AddSections(Sections sections) { }

    /// <summary>Its keys of "playerMsg".</summary>
    public virtual void Describe(Player player, JsonObject playerMsg) { }

    /// <summary>Its keys of "sysParameter".</summary>
    public virtual void AddParameters(JsonObject parameters) { }

    /// <summary>
    /// What a new player has of it, beyond the defaults of its state. Units, teams and purse are there already.
    /// </summary>
    public virtual void OnNewPlayer(Player player) { }

    /// <param name="isFirstOfDay">The player's first login of this game day.</param>
    public virtual void OnLogin(Call call, bool isFirstOfDay) { }

    /// <summary>
    /// Before the player's first request or login in a new period: once, however many were missed. It ends nothing, for the clock
    /// may be wrong: what belongs to a period is a state that <see cref="LastsAttribute">lasts</see> one.
    /// </summary>
    public virtual void OnTurn(Player player, Period period) { }

    public virtual void OnMerit(Player player, Merit merit) { }

    /// <summary>At each start of the server, in a transaction, before any deed is caught up on.</summary>
    public virtual void OnStart() { }

    /// <summary>The clock has been set back, and every stored time that lay ahead with it; in that transaction.</summary>
    public virtual void OnSetBack() { }

    /// <summary>
    /// The player's last connection of that kind has ended; in a transaction. A server that is killed tells
    /// nobody.
    /// </summary>
    public virtual void OnDisconnect(int playerId, ConnectionKind kind) { }

    /// <summary>
    /// Twenty times a second, for what lives in memory; idle, it neither queries nor allocates. There is no transaction:
    /// what must be stored goes through <see cref="Transactions.Try"/>.
    /// </summary>
    public virtual void OnTick() { }
}
