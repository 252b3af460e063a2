namespace Yorunami.Server;

/// <summary>
/// One change of the store's schema. A migration that any save has been through is never edited: the next change gets a new one.
/// </summary>
/// <param name="Name">The feature and a number, such as "guilds-1".</param>
/// <param name="Sql">The statements that change the schema, or <see cref="NoSql"/>.</param>
/// <param name="Then">Work that SQL alone cannot do. It runs after the SQL, in the same transaction.</param>
internal sealed record Migration(string Name, string Sql, Action? Then = null)
{
    /// <summary>A statement that changes nothing, for a migration that consists only of work.</summary>
    public const string NoSql = "SELECT 1";
}
