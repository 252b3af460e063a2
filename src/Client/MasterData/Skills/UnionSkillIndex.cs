namespace Yorunami.Client;

/// <summary>
/// Finds the entry of the breakdown table that fits a group of units. An entry says by a key such as "1,1,3" which units it
/// needs. The key has a number for each unit. In an entry of the type <see cref="ByUnit"/> the numbers are the ids of units. In
/// entries of the other types they are elements, unit types or attributes.
/// </summary>
internal sealed class UnionSkillIndex
{
    public const int ByUnit = 1, ByElement = 2, ByUnitType = 3, ByAttribute = 4;

    private const int MostUnits = 4;

    public static readonly int[] Types = [ByUnit, ByElement, ByUnitType, ByAttribute];

    // All groups that four units can form. The numbers are the places of the units, from 0. A team is offered its union skills in
    // the order of this list.
    private static readonly int[][] GroupsOfFour =
        [[0, 1], [0, 2], [0, 3], [1, 2], [1, 3], [2, 3], [0, 1, 2], [0, 1, 3], [0, 2, 3], [1, 2, 3], [0, 1, 2, 3]];

    private readonly Dictionary<string, MUnionSkillBreakdown> unionSkillFormUnitId = [], unionSkillFormUnitElement = [],
        unionSkillFormUnitType = [], unionSkillFormUnitPhyle = [];

    /// <exception cref="TableException">Two rows of one type ask for the same group.</exception>
    public UnionSkillIndex(IEnumerable<MUnionSkillBreakdown> table)
    {
        foreach (var row in table)
        {
            if (Find(row.type, row.mUnitId) is { } first)
            {
                throw new TableException(
                    row.LineInTable, $"breakdown {row.id} repeats the group {row.mUnitId} of breakdown {first.id}");
            }

            // A row of an unknown type is left out, since no group of units could ask for it.
            IndexOf(row.type)?.Add(row.mUnitId, row);
        }
    }

    public MUnionSkillBreakdown? Find(int type, string key) => IndexOf(type)?.GetValueOrDefault(key);

    /// <summary>
    /// All groups of two or more of these values. The values of a group are joined by commas. For more than four values there are
    /// no groups, because no team has so many units.
    /// </summary>
    /// <param name="values">They must be sorted if the groups are to be keys for <see cref="Find"/>.</param>
    public static List<string> Groups(int[] values)
    {
        if (values.Length > MostUnits) return [];

        var groups = GroupsOfFour.Where(places => places.Max() < values.Length);
        return [.. groups.Select(places => string.Join(',', places.Select(place => values[place])))];
    }

    private Dictionary<string, MUnionSkillBreakdown>? IndexOf(int type) => type switch
    {
        ByUnit => unionSkillFormUnitId,
        ByElement => unionSkillFormUnitElement,
        ByUnitType => unionSkillFormUnitType,
        ByAttribute => unionSkillFormUnitPhyle,
        _ => null,
    };
}
