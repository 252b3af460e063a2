using System.Reflection;

namespace Yorunami.Content.Tests;

/// <summary>
/// The client reads most tables by the columns' numbers. So each column has to stand where the member with its name is read.
/// </summary>
public sealed class ColumnLint : ContentLint
{
    private const string SoundTable = "InitLoad/sound";

    private const string Advice = "It reads the columns of this table by their numbers, so new ones go last, and the others keep "
        + "their places. If this is the right column under another name, give that name to the member with [AttName]";

    // The tables whose records are read by the columns' numbers, with the class of these records.
    private static readonly Dictionary<string, Type> Records = MasterAssets.ByPath.Values
        .Where(asset => asset.Record is not null && !asset.Record.IsSubclassOf(typeof(DataBaseAuto)))
        .ToDictionary(asset => asset.Path.Replace("MasterCsvs/", ""), asset => asset.Record!);

    [Fact]
    public void EachColumnStandsWhereItIsRead() =>
        Report(Records.Keys.Append(SoundTable).Select(table => FirstFault(table, HeadersOf(table))).OfType<string>());

    [Theory]
    [InlineData("Arena/m_arena_class", "max_exp", "bonus,max_exp", "bonus stands where the client reads MArenaClass.maxExp")]
    [InlineData("Master/m_gaybar", "amount", "bonus,amount", "bonus stands where the client reads MGaybar.count")]
    [InlineData("CameraWork/m_camera_info", "y,z", "z,y", "y stands where the client reads MCameraInfo.pos")]
    [InlineData("Unit/m_unit", "hp,hp_growth", "hp_growth,hp", "hp_growth stands where the client reads MUnit.minHp")]
    [InlineData("Unit/m_unit_base", "speed,", "", "resistant stands where the client reads MUnitBase.speed")]
    [InlineData("Quest/m_enemy", ",m_active_skill_id_3_rate", "", "nothing stands where the client reads MEnemy.mActiveSkill")]
    [InlineData(SoundTable, "MyLayer", "Key,MyLayer", "Key stands where the client reads SoundData.MyLayer")]
    public void AMisplacedColumnIsNamed(string table, string sound, string broken, string expected)
    {
        var headers = string.Join(',', HeadersOf(table)).Replace(sound, broken).Split(',');
        Assert.StartsWith($"{table}.csv: {expected}", FirstFault(table, headers));
    }

    private static string[] HeadersOf(string table)
    {
        using var reader = new TableReader(TableLint.ReadPacked()[table]);
        return [.. reader.Headers];
    }

    // The first column that stands in a wrong place. It mostly has moved all those after it.
    private static string? FirstFault(string table, string[] headers)
    {
        var trial = new ColumnTrial(text => Decode(table, text));
        List<PropertyInfo> membersBefore = [];
        for (int column = 1; column < ColumnTrial.Width; column++)
        {
            var members = trial.MembersFrom(column);
            var header = headers.ElementAtOrDefault(column);

            // Some members take several columns, such as x, y and z. These stand in the order of their names.
            var goesOn = members.Intersect(membersBefore).Any() && string.CompareOrdinal(headers[column - 1], header) < 0;
            if (members.Count > 0 && !goesOn && !members.Exists(member => IsNameOf(header, member)))
                return $"{table}.csv: {header ?? "nothing"} stands where the client reads {Named(members[0])}. {Advice}";

            membersBefore = members;
        }

        return null;
    }

    private static string Named(PropertyInfo member) => $"{member.DeclaringType!.Name}.{member.Name}";

    private static bool IsNameOf(string? header, PropertyInfo member)
    {
        var name = member.GetCustomAttribute<AttName>()?.FiledName ?? member.Name;
        return name.Replace("_", "").Equals(header?.Replace("_", ""), StringComparison.OrdinalIgnoreCase);
    }

    // Reads a table with a single row.
    private static object Decode(string table, string text)
    {
        if (table == SoundTable)
        {
            SoundDto.GetInstance().Init(text);
            return SoundDto.GetInstance().SoundList!.Values.Single();
        }

        using var row = new TableReader(text);
        row.Read();
        var record = (MDataCache)Activator.CreateInstance(Records[table])!;
        record.Decode(row);
        return record;
    }
}
