namespace Yorunami.Client;

/// <summary>The store of all master tables, one for each record class. Tables outlive a soft restart.</summary>
public static partial class MasterDataManage
{
    /// <summary>Files the table of a master asset. A bad text is reported and leaves the earlier table in use.</summary>
    /// <returns>Whether the text was taken; a path that names no master asset is passed over in silence.</returns>
    public static bool AddMasterDAta(string? path, string? text) =>
        path is not null && MasterAssets.ByPath.TryGetValue(path, out var asset) && TryLoad(path, text, asset.Load);

    /// <inheritdoc cref="AddMasterDAta(string?, string?)"/>
    public static bool AddMasterDAta<T>(string? text) where T : MDataCache, new() => TryLoad(typeof(T).Name, text, Load<T>);

    public static void SetHashtable<T>(Dictionary<RecordKey, T> table) where T : MDataCache
    {
        if (!MasterAssets.HasSlot(typeof(T)))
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
        if ((typeof(T) == typeof(MEffect) || typeof(T) == typeof(MEffectList)) && key.ToString() != "0")
            Log.Err($"Effect not found key:{key}");
        return null;
    }

    /// <summary>The record that consistent tables must have; its absence is a fault of the data, and is named as one.</summary>
    public static T Require<T>(RecordKey key) where T : MDataCache =>
        GetMasterData<T>(key) ?? throw new KeyNotFoundException($"master data has no {typeof(T).Name} {key}");

    /// <summary>A new list of all records in row order; none while the table isn't loaded.</summary>
    public static List<T>? GetMasterDataList<T>() where T : MDataCache => GetMasterDataList(LoadedTables.Current.Of<T>());

    public static List<T>? GetMasterDataList<T>(Dictionary<RecordKey, T>? table) where T : MDataCache => table?.Values.ToList();

    /// <summary>All records in row order, without a copy; empty while the table isn't loaded.</summary>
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
