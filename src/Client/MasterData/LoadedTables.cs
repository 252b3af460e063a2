namespace Yorunami.Client;

/// <summary>The master tables that have been loaded. Several games can share them, since nobody changes a record.</summary>
public sealed class LoadedTables
{
    private static readonly PerHost<LoadedTables> Own = new(() => new LoadedTables());

    private readonly Dictionary<Type, object> byRecord = [];

    /// <summary>The tables of the running game. It has its own, unless it was given those of another game.</summary>
    public static ref LoadedTables Current => ref Own.Value;

    internal UnionSkillIndex UnionSkills { get; private set; } = new([]);

    internal Dictionary<RecordKey, T>? Of<T>() where T : MDataCache =>
        (Dictionary<RecordKey, T>?)byRecord.GetValueOrDefault(typeof(T));

    internal void Set<T>(Dictionary<RecordKey, T> table) where T : MDataCache
    {
        if (table is Dictionary<RecordKey, MUnionSkillBreakdown> breakdowns)
            UnionSkills = new UnionSkillIndex(breakdowns.Values);
        byRecord[typeof(T)] = table;
    }
}
