namespace Yorunami.Server;

/// <summary>
/// One thing that the server can do. Every subclass is found and made once, and its constructor names the services that it needs.
/// Features are called in the order of their names, but must not rely on that.
/// </summary>
internal abstract class Feature
{
    /// <summary>The steps that make the feature's tables in the store, in the order in which they were written.</summary>
    public virtual IEnumerable<Migration> Migrations => [];

    /// <summary>The feature's rows that belong to a day, week or month, and are deleted long after its end.</summary>
    public virtual IEnumerable<PeriodRows> RowsByPeriod => [];

    public virtual void AddRoutes(Routes routes) { }

    /// <summary>Adds the feature's keys of the update block, the part of a reply that brings changed state.</summary>
    public virtual void AddSections(Sections sections) { }

    /// <summary>Writes the feature's keys of "playerMsg", the record of a player.</summary>
    public virtual void Describe(Player player, JsonObject playerMsg) { }

    /// <summary>Adds the feature's keys of "sysParameter", the numbers that the server tunes.</summary>
    public virtual void AddParameters(JsonObject parameters) { }

    /// <summary>
    /// Called for a new player, to set whatever shall differ from the defaults of the feature's state. The player already has
    /// units, teams and a purse.
    /// </summary>
    public virtual void OnNewPlayer(Player player) { }

    public virtual void OnLogin(Call call, bool isFirstOfDay) { }

    /// <summary>
    /// Called before the player's first request or login in a new day, week or month, and only once if several have passed. It
    /// must not reset anything, because the clock may be wrong. What begins anew with each period is a state with the
    /// attribute <see cref="LastsAttribute">Lasts</see>.
    /// </summary>
    public virtual void OnNewPeriod(Player player, Period period) { }

    public virtual void OnMerit(Player player, Merit merit) { }

    /// <summary>Called at each start of the server, in a transaction, before any overdue deed is run.</summary>
    public virtual void OnStart() { }

    /// <summary>
    /// Called after the clock has been set back. By then, stored times that would lie in the future have been moved back too. All
    /// this happens in one transaction.
    /// </summary>
    public virtual void OnClockSetBack() { }

    /// <summary>
    /// Called in a transaction when the player's last connection of a kind has ended, but not when the server is killed.
    /// </summary>
    public virtual void OnDisconnect(int playerId, ConnectionKind kind) { }

    /// <summary>
    /// Called twenty times a second, for what lives in memory. An idle feature must neither query nor allocate here. There is no
    /// transaction: what must be stored goes through <see cref="Transactions.Try"/>.
    /// </summary>
    public virtual void OnTick() { }
}
