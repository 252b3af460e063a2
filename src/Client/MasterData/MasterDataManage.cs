namespace Yorunami.Client;

/// <summary>
/// Loads the master tables and finds their records. There is a table for each class of records. If the game restarts without
/// ending the program, the tables stay.
/// </summary>
public static partial class MasterDataManage
{
    /// <summary>
    /// Loads a master table from its text, and returns whether that has worked. If the text is bad, the earlier table stays in
    /// use.
    /// </summary>
    public static bool AddMasterDAta(string? path, string? text)
    {
        if (path is null || !MasterAssets.ByPath.TryGetValue(path, out var asset)) return false;
        return TryLoad(path, text, asset.Load);
    }

    /// <inheritdoc cref="AddMasterDAta(string?, string?)"/>
    public static bool AddMasterDAta<T>(string? text) where T : MDataCache, new() => TryLoad(typeof(T).Name, text, Load<T>);

    public static void SetHashtable<T>(Dictionary<RecordKey, T> table) where T : MDataCache
    {
        if (!MasterAssets.Accepts(typeof(T)))
        {
            Log.Err($"not find type {typeof(T).Name}");
            return;
        }

        LoadedTables.Current.Set(table);
    }

    public static Dictionary<RecordKey, T>? GetHashtable<T>() where T : MDataCache => LoadedTables.Current.Of<T>();

    public static T? GetMasterData<T>(RecordKey key) where T : MDataCache => GetMasterData(key, LoadedTables.Current.Of<T>());

    public static T? GetMasterData<T>(RecordKey key, Dictionary<RecordKey, T>? table) where T : MDataCache
    {
        if (table is null) return null;
        if (table.TryGetValue(key, out var record)) return record;

        // A missing effect is just not shown, so only the log tells of it. The key 0 stands for no effect.
        bool isEffect = typeof(T) == typeof(MEffect) || typeof(T) == typeof(MEffectList);
        if (isEffect && key.ToString() != "0") Log.Err($"Effect not found key:{key}");
        return null;
    }

    /// <summary>
    /// The record with a key that another table names. If it is missing, the data is faulty, and an exception says so.
    /// </summary>
    public static T Require<T>(RecordKey key) where T : MDataCache =>
        GetMasterData<T>(key) ?? throw new KeyNotFoundException($"master data has no {typeof(T).Name} {key}");

    /// <summary>A new list of all records in the order of their rows, or null while the table isn't loaded.</summary>
    public static List<T>? GetMasterDataList<T>() where T : MDataCache => GetMasterDataList(LoadedTables.Current.Of<T>());

    public static List<T>? GetMasterDataList<T>(Dictionary<RecordKey, T>? table) where T : MDataCache => table?.Values.ToList();

    /// <summary>All records in the order of their rows, without a copy of the table. There are none until it is loaded.</summary>
    public static IEnumerable<T> All<T>() where T : MDataCache => LoadedTables.Current.Of<T>()?.Values ?? Enumerable.Empty<T>();

    public static List<MRewardDetail> getRewardDetailListByRewardId(int rewardId) =>
        [.. All<MRewardDetail>().Where(line => line.mRewardId == rewardId)];

    internal static void Load<T>(string text) where T : MDataCache, new() => SetHashtable(MDataCache.GetHashtable<T>(text));

    private static bool TryLoad(string table, string? text, Action<string> load)
    {
        try
        {
            load(text ?? throw new FormatException("it has no text"));
            return true;
        }
        catch (FormatException error)
        {
            Log.Err($"master table {table} was not loaded, {error.Message}");
            return false;
        }
    }
}
