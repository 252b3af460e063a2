using Yorunami.Protocol;

namespace Yorunami.Client;

/// <summary>Finds the breakdown that a group of units fulfils, by the sorted list of the group's traits.</summary>
internal sealed class UnionSkillIndex
{
    public const int ByUnit = 1, ByElement = 2, ByUnitType = 3, ByAttribute = 4;

    public static readonly int[] Types = [ByUnit, ByElement, ByUnitType, ByAttribute];

    // The order is the order in which a team is offered its union skills.
    private static readonly int[][] GroupsOfFour =
        [[0, 1], [0, 2], [0, 3], [1, 2], [1, 3], [2, 3], [0, 1, 2], [0, 1, 3], [0, 2, 3], [1, 2, 3], [0, 1, 2, 3]];

    private readonly Dictionary<(int Type, string Key), MUnionSkillBreakdown> breakdowns = [];

    /// <exception cref="TableException">Two rows of one type ask for the same group.</exception>
    public UnionSkillIndex(IEnumerable<MUnionSkillBreakdown> table)
    {
        foreach (var row in table.Where(row => Types.Contains(row.type)))
        {
            if (Find(row.type, row.mUnitId) is { } first)
                throw new TableException(row.Line, $"breakdown {row.id} repeats the group {row.mUnitId} of breakdown {first.id}");
            breakdowns.Add((row.type, row.mUnitId), row);
        }
    }

    public MUnionSkillBreakdown? Find(int type, string key) => breakdowns.GetValueOrDefault((type, key));

    /// <summary>Every choice of two or more of up to four values, each joined by commas.</summary>
    public static List<string> Groups(int[] values) =>
    [
        .. from places in GroupsOfFour
           where values.Length <= 4 && places[^1] < values.Length
           select string.Join(',', places.Select(place => values[place])),
    ];
}
