using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Yorunami.Content.Tests;

/// <summary>Finds out which members of a record are read from a column: those that change with the column's cell.</summary>
internal sealed class ColumnTrial
{
    /// <summary>More columns than any table has.</summary>
    public const int Width = 64;

    // Texts for a cell. Whatever a column holds, two of them suit it, and are read as different values.
    private static readonly string[] Samples =
        ["1", "2", "0", "1,1,1", "2,2,2", "1|1|1", "2|2|2", "2001-01-01", "2002-01-01", "1^1", "2^2", "True", "False"];

    private readonly Func<string, object> decode;
    private readonly string[] row = [.. Enumerable.Repeat(Samples[0], Width)];
    private readonly HashSet<Value> values;

    /// <param name="decode">Reads the record of a table with a single row.</param>
    public ColumnTrial(Func<string, object> decode)
    {
        this.decode = decode;
        while (UnsuitedColumn() is { } column) row[column] = Samples[Array.IndexOf(Samples, row[column]) + 1];
        values = [.. Read(row)];
    }

    public List<PropertyInfo> MembersFrom(int column) =>
        Samples.Select(sample => MembersThatChange(column, sample)).FirstOrDefault(members => members.Count > 0) ?? [];

    private List<PropertyInfo> MembersThatChange(int column, string sample)
    {
        string[] changed = [.. row];
        changed[column] = sample;
        try
        {
            return [.. Read(changed).Except(values).Select(value => value.Member).Distinct()];
        }
        catch (TableException)
        {
            return [];
        }
    }

    private int? UnsuitedColumn()
    {
        try
        {
            Read(row);
            return null;
        }
        catch (TableException error)
        {
            return int.Parse(Regex.Match(error.Problem, @"(?<=^column )\d+").Value);
        }
    }

    private IEnumerable<Value> Read(string[] cells) =>
        ValuesOf(decode($"{string.Join(',', Enumerable.Range(0, Width))}\n\"{string.Join("\",\"", cells)}\"\n"));

    // All that a record stores, also in its lists and parts. What it only computes doesn't count.
    private static IEnumerable<Value> ValuesOf(object record) =>
        from member in record.GetType().GetProperties()
        let fieldName = $"<{member.Name}>k__BackingField"
        let field = member.DeclaringType!.GetField(fieldName, BindingFlags.Instance | BindingFlags.NonPublic)
        where field is not null
        let stored = field.GetValue(record)
        from item in stored is IEnumerable items and not string ? items.Cast<object>() : [stored]
        let isPart = item?.GetType() is { IsEnum: false, Namespace: "Yorunami.Client" }
        from value in isPart ? ValuesOf(item) : [new Value(member, $"{item}")]
        select value;

    private readonly record struct Value(PropertyInfo Member, string Text);
}
