namespace Yorunami.Client;

/// <summary>The loaded tables. Nobody changes a record, so several games may read one set.</summary>
public sealed class LoadedTables
{
    private static readonly PerHost<LoadedTables> Own = new(() => new LoadedTables());

    private readonly Dictionary<Type, object> byRecord = [];

    /// <summary>The running game's: its own set, unless it was given one.</summary>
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
