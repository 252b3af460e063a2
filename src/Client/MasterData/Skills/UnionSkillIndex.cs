namespace Yorunami.Client;

/// <summary>
/// Finds the entry of the breakdown table for a group of units. Entries of one type name the units themselves, and those of
/// other types the elements, unit types or attributes that they must have. The key is a list of these values, such as "1,1,3".
/// </summary>
internal sealed class UnionSkillIndex
{
    public const int ByUnit = 1, ByElement = 2, ByUnitType = 3, ByAttribute = 4;

    public static readonly int[] Types = [ByUnit, ByElement, ByUnitType, ByAttribute];

    // All groups that four units can form, by their places in ascending order. A team is offered its union skills in this order.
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
                throw new TableException(row.Line, $"breakdown {row.id} repeats the group {row.mUnitId} of breakdown {first.id}");
            IndexOf(row.type)?.Add(row.mUnitId, row);
        }
    }

    /// <param name="type">One of <see cref="Types"/>.</param>
    /// <param name="key">The units' values of this type, sorted and joined by commas.</param>
    public MUnionSkillBreakdown? Find(int type, string key) => IndexOf(type)?.GetValueOrDefault(key);

    /// <summary>
    /// All groups of two or more of these values, each joined by commas. For more than four values there are none, because no
    /// team has so many units.
    /// </summary>
    public static List<string> Groups(int[] values) =>
    [
        .. from places in GroupsOfFour
           where values.Length <= 4 && places[^1] < values.Length
           select string.Join(',', places.Select(place => values[place])),
    ];

    private Dictionary<string, MUnionSkillBreakdown>? IndexOf(int type) => type switch
    {
        ByUnit => unionSkillFormUnitId,
        ByElement => unionSkillFormUnitElement,
        ByUnitType => unionSkillFormUnitType,
        ByAttribute => unionSkillFormUnitPhyle,
        _ => null,
    };
}
