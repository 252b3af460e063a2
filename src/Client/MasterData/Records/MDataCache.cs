using System.Globalization;

namespace Yorunami.Client;

/// <summary>
/// The base class of all master records. A record is a row of a CSV table, together with the rows that continue it.
/// </summary>
public abstract class MDataCache
{
    public RecordKey cacheKey { get; protected set; }

    /// <summary>Reads the current row and sets <see cref="cacheKey"/>.</summary>
    public abstract void Decode(TableReader row);

    /// <summary>
    /// Enters the record in what is kept outside the tables, such as the shop's tabs. This is called for each record, but only
    /// after the whole table was read without a fault, so that a bad table leaves no traces.
    /// </summary>
    protected virtual void OnAccepted()
    {
    }

    /// <summary>Turns a CSV text into a table, in row order. One bad cell fails the whole table.</summary>
    /// <exception cref="TableException"/>
    public static Dictionary<RecordKey, T> GetHashtable<T>(string text) where T : MDataCache, new()
    {
        var records = new List<T>();
        using var row = new TableReader(text);
        while (row.Read())
        {
            var record = new T();
            record.Decode(row);
            records.Add(record);
        }

        var table = new Dictionary<RecordKey, T>(records.Count);
        foreach (var record in records)
        {
            record.OnAccepted();

            if (!table.TryAdd(record.cacheKey, record))
                Log.Warning($"当前CSV表有重复key :{typeof(T).Name} : {record.cacheKey}");
        }

        return table;
    }

    public static int formatInt(string? text) => string.IsNullOrEmpty(text) ? 0 : int.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Reads a date. For an empty text it is the zero date, which stands for "not set".</summary>
    public static DateTime formatDateTime(string text) =>
        text.Length == 0 ? default : DateTime.Parse(text, CultureInfo.InvariantCulture);

    protected static string? SoundOrNull(string cell) => cell is "" or "0" ? null : cell;
}
