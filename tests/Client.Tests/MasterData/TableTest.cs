namespace Yorunami.Client.Tests;

/// <summary>The base of tests that load small master tables of their own.</summary>
public abstract class TableTest : ClientTest
{
    protected TableTest()
    {
        Log.isDebug = true;
        MessageBoxManage.GetInstance().SetEnabled(false);
        Listen(EngineEventType.SHOW_MESSAGE_BOX, box => Boxes.Add((MessageBoxData)box!));
    }

    protected List<MessageBoxData> Boxes { get; } = [];

    protected static long Now => GlobalManager.GetInstance().NowTotaMilillisecond;

    /// <summary>
    /// Makes the text of a table from rows that name only the cells that matter, as in "0=101 5=fire". The other cells hold 0, or
    /// nothing in a row that begins with "+".
    /// </summary>
    protected static string Csv(int columns, params string[] rows) =>
        string.Join('\n', rows.Select(row => Row(columns, row)).Prepend(new string(',', columns - 1) + "last"));

    protected static T Get<T>(RecordKey key) where T : MDataCache => MasterDataManage.Require<T>(key);

    protected static void Listen(string name, Action<object?> listener) =>
        EngineEventManager.GetInstance().AddEventListener(name, e => listener(e.eventParams));

    protected void Load<T>(int columns, params string[] rows) where T : MDataCache, new() => Load<T>(Csv(columns, rows));

    protected void Load<T>(string csv) where T : MDataCache, new() =>
        Assert.True(TryLoad<T>(csv), string.Join('\n', Host.Errors));

    protected bool TryLoad<T>(string? csv) where T : MDataCache, new() => MasterDataManage.AddMasterDAta<T>(csv);

    /// <summary>
    /// Checks that exactly one error is in the log and that it contains all these texts. Then the log's errors are cleared.
    /// </summary>
    protected void AssertComplaint(params string[] parts)
    {
        string complaint = Assert.Single(Host.Errors).Text;
        Assert.All(parts, part => Assert.Contains(part, complaint));
        Host.Errors.Clear();
    }

    protected void SetServerClock(string time) => GlobalManager.GetInstance().SynchronousTime(
        (long)(DateTime.Parse(time) - DateTimeExtension.STD_TIME).TotalMilliseconds);

    private static string Row(int columns, string row)
    {
        var cells = Enumerable.Repeat(row.StartsWith('+') ? "" : "0", columns).ToArray();
        foreach (var cell in row.TrimStart('+').Split(' ').Select(cell => cell.Split('=', 2)))
            cells[int.Parse(cell[0])] = $"\"{cell[1]}\"";
        return string.Join(',', cells);
    }
}
